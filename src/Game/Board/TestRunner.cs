/*
 * Plays a level's scripted moves at its caller's pace and judges the board afterwards. ManualStart
 * sorts the expectations into those on pieces and those on squares; RunNextTest then starts one
 * move per call, WaitAfter reports the pause after it, and CheckFinishTest compares the board once
 * no move is left. Failures are collected and counted without stopping the test. OnFrame ends it
 * early when time runs out. Both ways lead to FinishTest, which writes the verdict and has the
 * level won or lost.
 */
using System.Collections;
using System.Text;

namespace Mirelglow;

/// <summary>Plays the moves that a level's test lists, and checks what became of the board.</summary>
public sealed class TestRunner : Component
{
    const double SecondsBeforeEnd = 1.5;

    readonly StringBuilder messages = new();
    /// <summary>Those on pieces follow them wherever they fall.</summary>
    readonly List<(CandyObject Candy, TestCell Expected)> expectedResults = [];
    readonly List<(Cell Cell, TestCell Expected)> expectedCellResults = [];
    /// <summary>
    /// testMove is the index of the next move: with three moves it runs from 0 to 3, and 3 means
    /// that all have been started.
    /// </summary>
    int testMove, failedTests;
    double startedTime;
    float waitAfter;
    Timer? waitAfterTimer;

    public bool Finished { get; private set; }
    /// <summary>All messages, one to a line, once the test has ended.</summary>
    public string? Results { get; private set; }

    static GameLogic Board => The.gameLogic!;
    static Test Script => The.level!.test!;

    /// <summary>The board is filled.</summary>
    public void ManualStart()
    {
        startedTime = Clock.Real;
        foreach (var cell in Board.cells)
        {
            var expected = The.level!.GetTestCell(cell.column, cell.row);
            if (expected.result == TestCellResult.None) continue;
            // Square tests are sorted out first because they may stand on an empty square; the
            // others need a piece to follow, and its absence is a failure already.
            if (IsCellTest(expected)) expectedCellResults.Add((cell, expected));
            else if (cell.candy is { } candy) expectedResults.Add((candy, expected));
            else FailTest($"{expected.result} ({cell}): there is no piece");
        }
    }

    /// <summary>
    /// Results outside these four are judged on a piece, where the last arm of Check takes whatever
    /// is left for a tornado test. A new kind of result must be fitted in at both places.
    /// </summary>
    public static bool IsCellTest(TestCell cell) => cell.result is TestCellResult.AssertFieldObject or TestCellResult.AssertCellContent
        or TestCellResult.AssertCage or TestCellResult.AssertMovingJelly;

    /// <summary>The pause after the last move still runs. It begins when the board has come to rest.</summary>
    public bool WaitAfter()
    {
        if (waitAfter <= 0) return false;
        // Created by the first call after a move, so the pause counts from that call and not from
        // the swap.
        waitAfterTimer ??= new Timer(waitAfter);
        return !waitAfterTimer.IsEnded;
    }

    /// <summary>Plays the next move; false when none is left.</summary>
    public bool RunNextTest()
    {
        if (testMove >= Script.moves.Count) return false;
        // True without playing anything: the move is kept for a later call.
        if (!Board.AreAllReady()) return true;
        var move = Script.moves[testMove++];
        (waitAfter, waitAfterTimer) = (move.waitAfter, null);
        // A missing piece or a refused swap counts as one failure. The move is not tried again,
        // and the next ones still follow.
        if (PieceAt(move.combo1) is not { } first || PieceAt(move.combo2) is not { } second || !Board.Swap(first, second))
            FailTest($"Unable to move {move.combo1} and {move.combo2}");
        return true;
    }

    static CandyObject? PieceAt(Coords? place) => place == null ? null : Board.GetCandy(place.x, place.y);

    /// <summary>All moves are played and the board is checked, or the time is over.</summary>
    public bool CheckFinishTest()
    {
        // This already holds when the last move has only just been started, so the caller must let
        // the board settle and the pause run out before asking.
        if (!Finished && testMove == Script.moves.Count) CheckResults();
        return Finished;
    }

    void CheckResults()
    {
        foreach (var (candy, expected) in expectedResults) Check(candy, expected);
        foreach (var (cell, expected) in expectedCellResults) Check(cell, expected);
        FinishTest();
    }

    void Check(CandyObject candy, TestCell expected)
    {
        bool isAlive = candy != null && !candy.killed;
        // Other pieces give 0 here, which is why the arms below also test the type: a plain candy
        // would otherwise pass for a cake with 0 lives expected.
        int cakeLives = (candy as CakeCandy)?.lives ?? 0, skipMoves = (candy as TornadoCandy)?.skipMovesLeft ?? 0;
        (bool passed, object wanted, object? actual) = expected.result switch
        {
            TestCellResult.Killed => (!isAlive, "Candy killed", candy),
            TestCellResult.Alive => (isAlive, "Candy alive", candy),
            TestCellResult.CakeLives => (candy is CakeCandy && cakeLives == expected.lives, "Cake lives is " + expected.lives, cakeLives),
            _ => ((bool, object, object?))(candy is TornadoCandy && skipMoves == expected.lives,
                "Tornado skip moves is " + expected.lives, skipMoves),
        };
        Assert(passed, expected.result, candy, wanted, actual, isAlive ? candy!.Cell : null);
    }

    void Check(Cell cell, TestCell expected)
    {
        switch (expected.result)
        {
            case TestCellResult.AssertFieldObject:
                var kind = cell.candy?.GetPreciseKind();
                Assert(kind == expected.itemKind, expected.result, cell.candy, "Candy is " + EnumText.Name(expected.itemKind),
                    kind?.ToString() ?? "null", cell);
                break;
            case TestCellResult.AssertCellContent:
                // A square without content counts as Normal.
                Assert((cell.content?.GetCellKind() ?? CellKind.Normal) == expected.cellKind, expected.result, cell,
                    "Cell content is " + EnumText.Name(expected.cellKind), cell.content, cell);
                break;
            case TestCellResult.AssertCage:
                Assert(cell.cage == expected.boolean, expected.result, cell.candy, expected.boolean, cell.cage, cell);
                break;
            default:
                Assert(cell.HasMovingJelly == expected.boolean, expected.result, cell.candy, expected.boolean, cell.HasMovingJelly, cell);
                break;
        }
    }

    void Assert(bool passed, TestCellResult check, object? subject, object expected, object? actual, Cell? cell)
    {
        if (!passed) FailTest($"{check} ({cell}): Expected {expected}, but got {actual} ({subject})");
    }

    void FailTest(string message)
    {
        Message(message);
        failedTests++;
    }

    void Message(string message)
    {
        messages.AppendLine(message);
        Log.Info("TEST: " + message);
    }

    void FinishTest()
    {
        Message(failedTests == 0
            ? "***************** TEST PASSED ********************"
            : $"***************** TEST FAILED ({failedTests}) ********************");
        Finished = true;
        Results = messages.ToString();
        StartRoutine(EndRoutine());
    }

    IEnumerator EndRoutine()
    {
        // On success the hold lasts until LevelComplete has returned; on failure it is released
        // before Lose, and the using disposes it a second time when the routine ends.
        using var held = Board.Matches.Hold(this);
        yield return Wait.For(SecondsBeforeEnd);
        if (failedTests == 0)
        {
            Board.LevelComplete();
            yield break;
        }
        held.Dispose();
        Board.Lose(LostCondition.ManualLost, null);
    }

    protected override void OnFrame()
    {
        if (Finished || Clock.Real - startedTime <= Script.timeLimit) return;
        // The expectations are not checked in this case; the verdict rests on this failure and
        // those counted before.
        FailTest($"Time limit exeeded ({Script.timeLimit} seconds)");
        FinishTest();
    }
}
