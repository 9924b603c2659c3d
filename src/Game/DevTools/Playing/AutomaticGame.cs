namespace Mirelglow;

/// <summary>
/// One game of an automatic player, who has only what a person has: it waits for the board, thinks, and follows the lessons.
/// </summary>
sealed class AutomaticGame
{
    /// <summary>An hour of play: a game that takes longer will never end.</summary>
    const int MostFrames = 60 * 3600;
    /// <summary>A board that has not moved for so long has to be in order, and the player moves.</summary>
    const int FramesUntilRest = 12;
    /// <summary>Where gravity leads round, a cascade may last over a minute, but it scores all the while.</summary>
    const int MostFramesWithoutScore = 60 * 60;
    readonly Host host;
    readonly GameLogic board;
    readonly GameOutcome outcome;
    readonly Random whim;
    readonly StandingRuns runs;
    readonly RestingRoots roots;
    /// <summary>Clocks run meanwhile, and the score's multiplier falls back.</summary>
    readonly float thinkingSeconds;
    int followedSteps;

    AutomaticGame(Host host, GameLogic board, GameOutcome outcome, int seed, float thinkingSeconds)
    {
        this.host = host;
        this.board = board;
        this.outcome = outcome;
        this.thinkingSeconds = thinkingSeconds;
        whim = new Random(seed);
        runs = new StandingRuns(board);
        roots = new RestingRoots(board);
    }

    /// <summary>For a move, where nothing else is asked for.</summary>
    public static float GetThinkingSeconds(PlayerKind player) => player == PlayerKind.Casual ? 3 : 2;

    public static GameOutcome Play(string levelFile, PlayerKind player, int seed, float? thinkingSeconds = null)
    {
        using var host = Host.Headless(seed: seed);
        host.FailsOnErrors = false;
        var outcome = new GameOutcome(player);
        try
        {
            The.gameKind = GameKind.Editor;
            var level = LevelFiles.ReadAlone(levelFile) ?? throw new InvalidOperationException("the level cannot be read");
            var board = BareBoard.Open(level, isForSpeed: true);
            new AutomaticGame(host, board, outcome, seed, thinkingSeconds ?? GetThinkingSeconds(player)).PlayToEnd();
            return outcome;
        }
        catch (Exception error)
        {
            return new GameOutcome(player) { Fault = $"{player}, seed {seed}: {error.Message}" };
        }
    }

    void PlayToEnd()
    {
        RunFrame();
        var level = The.level!;
        if (level.tutorial.Count > 0)
        {
            // A bare board has no screen, finger or buttons; the lessons mask its squares all the same.
            host.Log.AllowError("TutorialScreen in gamePrefabs is missing");
            host.Log.AllowError("Tutorial finger is null");
            host.Log.AllowError("No button found for tutorial");
            while (!board.gameStarted) RunFrame();
            board.StartTutorial(shouldGiveFreeBoosters: true);
        }
        while (WaitForTurn())
        {
            if (BoardOrder.FindFault() is { } fault) throw new InvalidOperationException(fault);
            roots.Look();
            Act();
        }
        if (followedSteps < level.tutorial.Count) throw new InvalidOperationException($"lesson {followedSteps + 1} offers no move");
        outcome.IsWon = board.IsWin();
        outcome.Moves = board.moves;
        outcome.MovesLeft = board.movesLeftBeforeWin;
        outcome.ScoreAtGoal = board.score;
        outcome.Seconds = (int)board.passedTime;
        outcome.LongestRun = runs.Longest;
        outcome.LongestJam = roots.Longest;
        while (!board.gameFinished) RunFrame();
        outcome.Score = board.score;
        outcome.Stars = outcome.IsWon ? ProgressLogic.CalculateStars(level, board.score) : 0;
        foreach (var kind in level.collectables ?? []) outcome.Yield[kind] = The.progress!.GetCollectiblesCount(kind);
    }

    void RunFrame()
    {
        bool wasShuffling = board.shuffling;
        host.Run();
        if (host.Log.UnexpectedErrors is [var error, ..]) throw new InvalidOperationException(error.Text);
        if (Clock.Frame > MostFrames) throw new TimeoutException("the game never ends");
        if (board.shuffling && !wasShuffling && !board.gameEnded) outcome.Shuffles++;
        if (board.gameStarted && !board.gameEnded && !board.shuffling) runs.Look();
    }

    bool CanAct => GameLogic.IsBoosterTutorialActive() || board.CanMove() && !board.NoMovesFound();

    /// <summary>False when the game is decided instead.</summary>
    bool WaitForTurn()
    {
        int frames = 0, busyFrames = 0, scoredAt = 0;
        bool hasThought = false;
        for (int resting = 0; resting < FramesUntilRest || !CanAct; frames++)
        {
            int score = board.score;
            RunFrame();
            if (board.gameStarted) outcome.Duration += 1f / 60;
            if (board.gameEnded) return false;
            if (board.score != score) scoredAt = frames;
            if (frames - scoredAt == MostFramesWithoutScore) throw new TimeoutException($"the board is stuck after move {board.moves}");
            resting = board.IsAtRest ? resting + 1 : 0;
            if (resting == 0) busyFrames = frames;
            if (resting < FramesUntilRest - 1 || hasThought) continue;
            // One more frame follows, in which the board answers to its clocks.
            hasThought = true;
            board.PassTime(thinkingSeconds);
            outcome.Duration += thinkingSeconds;
        }
        if (board.moves > 0) outcome.SettlingSeconds += busyFrames / 60f;
        return true;
    }

    void Act()
    {
        if (board.tutorial!.tutorialStep is { } index) followedSteps = index + 1;
        if (GameLogic.IsBoosterTutorialActive()) UseBooster(board.tutorial.currentStep!.spellTutorial);
        else if (!TapCracker() && Choose(outcome.Player, board, whim) is { } move) board.Swap(move.First, move.Second);
    }

    void UseBooster(SpellKind spell)
    {
        if (!board.AnyBoostersActivated())
        {
            if (GlobalLogic.GetBoosterCount(spell) < 1) throw new InvalidOperationException($"the lesson has no {spell} to use");
            board.CastBooster(spell);
            return;
        }
        foreach (var cell in board.visibleCells)
            if (cell.canMove && board.CustomTouch(cell)) return;
        throw new InvalidOperationException($"the lesson has no square for {spell}");
    }

    // A tap costs no move. The careless player rarely thinks of it.
    bool TapCracker() =>
        FindCracker(board) is { } cell && (outcome.Player != PlayerKind.Careless || whim.Next(8) == 0) && board.ExplodeOnSpot(cell);

    public static Cell? FindCracker(GameLogic board)
    {
        foreach (var cell in board.visibleCells)
            if (cell.candy is { } candy && candy.CanExplodeOnSpot() && candy.CanMoveUser()) return cell;
        return null;
    }

    public static PossibleMove? Choose(PlayerKind player, GameLogic board, Random whim) =>
        board.GetPossibleMoves(checkReady: true) is not { Count: > 0 } moves ? null : player switch
        {
            PlayerKind.Bot => board.GetBestMove(moves),
            PlayerKind.Hasty => moves.MaxBy(move => GoalGain.Of(board, move) + whim.NextDouble()),
            PlayerKind.Casual => CasualEye.Choose(board, moves, whim),
            _ => moves[whim.Next(moves.Count)],
        };
}
