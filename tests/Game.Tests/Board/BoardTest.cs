using System.Text;

namespace Mirelglow.Tests;

/// <summary>
/// A board written as text, in the signs of the level files. Squares of the test's own pieces need no colours of chance,
/// so one board always plays alike.
/// <code>
/// using var board = new BoardTest("r r g r", "b v r b");
/// board.Swap(2, 0, 2, 1);
/// Assert.That(board.Text, Is.EqualTo("..."));
/// </code>
/// </summary>
sealed class BoardTest : IDisposable
{
    public Host Host { get; }
    public GameLogic Board { get; }
    public LevelConfig Level => The.level!;

    public BoardTest(params string[] rows) : this(rows, "") { }

    /// <param name="rules">More lines of the level file. Without a goal the level can't be won, without a limit there are 50 moves.</param>
    public BoardTest(string[] rows, string rules, int seed = 1, bool refill = false, bool shuffles = false,
        string? allowed = null, Action<Test>? script = null)
    {
        Host = Host.Headless(seed: seed);
        if (allowed != null) Host.Log.AllowError(allowed);
        var level = Write(rows, rules, refill);
        if (script != null)
        {
            level.CreateTest();
            script(level.test!);
        }
        The.gameKind = GameKind.Editor;
        Board = BareBoard.Open(level);
        if (!shuffles) Board.IncProcessing();                          // small boards often have no move, and stay as they are
        try
        {
            Host.Until(() => Board.gameStarted);
            if (script == null) Settle();
        }
        catch
        {
            Host.Dispose();                                            // or no later test could start one
            throw;
        }
    }

    /// <summary>Rows between " / ", with a floor under every square, so that nothing falls.</summary>
    public static string[] OnFloors(string rows) =>
        [.. rows.Split(" / ").Select(row => string.Join(' ', row.Split(' ').Select(square => square + "_")))];

    /// <summary>A level of these rows.</summary>
    public static LevelConfig Write(string[] rows, string rules, bool refill)
    {
        var text = new StringBuilder(rules).AppendLine().AppendLine("board");
        foreach (string row in rows) text.Append("  ").AppendLine(row);
        if (!rules.Contains("goal")) text.AppendLine("goal Scores").AppendLine("score 100000000");
        if (!rules.Contains("moves") && !rules.Contains("time")) text.AppendLine("moves 50");
        if (!refill) text.AppendLine("no-refill");
        var level = new SceneObject("Level").Add<LevelConfig>();
        var place = new LevelParameters { levelConfig = level, campaign = Campaign.FirstCampaign, index = 2 };
        level.SetLevelParameters(place);
        LevelReader.Read("test", text.ToString(), level, place, (_, line, message) => throw new FormatException($"{line}: {message}"));
        return level;
    }

    public void Dispose() => Host.Dispose();

    public Cell this[int column, int row] => Board.cells[row, column];

    /// <summary>Swaps two pieces as a player would, and waits until the board stands still again.</summary>
    public BoardTest Swap(int column, int row, int otherColumn, int otherRow)
    {
        Assert.That(TrySwap(column, row, otherColumn, otherRow), "The swap was refused.");
        return Settle();
    }

    /// <summary>Only begins the swap, and answers whether the board took it.</summary>
    public bool TrySwap(int column, int row, int otherColumn, int otherRow) =>
        Board.Swap(this[column, row].candy!, this[otherColumn, otherRow].candy!);

    /// <summary>Runs until nothing moves, burns or waits any more.</summary>
    public BoardTest Settle(int frames = 3600)
    {
        int quiet = 0;
        Host.Until(() => (quiet = IsQuiet ? quiet + 1 : 0) > 20, frames);
        return this;
    }

    bool IsQuiet => Board.afterMoveCalled && !Board.Matches.Any && !Board.Falls.Any && Board.killedNeighbours.Count == 0
        && !Board.WrappedsPendingDestroy() && (Board.gameFinished || Board.IsReady());

    /// <summary>The board in signs of one letter; upper case for what is no plain candy.</summary>
    public string Text => string.Join(" / ", Enumerable.Range(0, Board.cells.GetLength(0)).Select(row =>
        string.Join(' ', Enumerable.Range(0, Board.cells.GetLength(1)).Select(column => Sign(this[column, row])))));

    static string Sign(Cell cell) => (cell.candy?.GetPreciseKind(), cell.candy?.GetColor()) switch
    {
        (null, _) => cell.cellConfig.isAvalable ? "_" : "-",
        (ItemKind.Normal, var colour) => Letter(colour!.Value),
        (ItemKind.LineHorizontal, var colour) => Letter(colour!.Value) + "-",
        (ItemKind.LineVertical, var colour) => Letter(colour!.Value) + "|",
        (ItemKind.Wrapped, var colour) => Letter(colour!.Value) + "*",
        (ItemKind.Mega, _) => "M",
        (ItemKind.Joker, _) => "J",
        (ItemKind.WrappedBomb, _) => "W",
        var (kind, _) => kind.ToString()!,
    };

    static string Letter(ColorKind colour) => colour == ColorKind.None ? "." : colour.ToString()[..1].ToLowerInvariant();
}
