using System.Globalization;

namespace Mirelglow;

/// <summary>
/// The automatic player tries levels, without drawing them: how often they are won, with how many moves left and how many
/// stars, and whether anything goes wrong.
/// </summary>
static class BotPlay
{
    /// <summary>An hour of play: a game that takes longer will never end.</summary>
    const int MostFrames = 60 * 3600;
    /// <summary>A board that has not moved for so long has to be in order.</summary>
    const int FramesUntilRest = 20;
    /// <summary>No cascade lasts a minute.</summary>
    const int MostBusyFrames = 60 * 60;

    sealed record Game(bool IsWon, int MovesLeft, int Stars, string Fault);

    public static int Run(StartOptions options)
    {
        Console.WriteLine($"{"level",6}{"games",7}{"wins",6}{"moves left",12}{"stars",7}  error");
        var errors = Console.Error;
        var content = GameContent.Read();
        Host.Prepare = host => GameContent.Bring(host, content);       // read once for all games
        bool isSound = true;
        for (int level = options.FirstLevel; level <= options.LastLevel; level++)
        {
            var games = new List<Game>();
            Console.SetError(TextWriter.Null);                         // a game writes hundreds of lines
            for (int i = 0; i < options.Games; i++) games.Add(Play(level, options.Seed + i));
            Console.SetError(errors);
            Print(level, games);
            isSound &= games.TrueForAll(static game => game.Fault == "");
        }
        return isSound ? 0 : 1;
    }

    static void Print(int level, List<Game> games)
    {
        var wins = games.FindAll(static game => game.IsWon);
        double Mean(Func<Game, int> value) => wins.Count == 0 ? 0 : wins.Average(value);
        var faulty = games.FindAll(static game => game.Fault != "");
        string faults = faulty.Count == 0 ? "" : $"{faulty.Count} games failed, the first with {faulty[0].Fault}";
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{level,6}{games.Count,7}{wins.Count,6}{Mean(static game => game.MovesLeft),12:0.0}{Mean(static game => game.Stars),7:0.0}  {faults}"));
    }

    static Game Play(int number, int seed)
    {
        using var host = Host.Headless(seed: seed);
        host.FailsOnErrors = false;
        try
        {
            AllLevels.InitializeLevels();
            if (AllLevels.FindLevel(number) is not { } level) return new(false, 0, 0, "there is no such level");
            The.gameKind = GameKind.Editor;
            GlobalSetup.bot = true;
            GlobalSetup.botTimeScale = 1;
            var board = BareBoard.Open(level);
            for (int frame = 0, busy = 0, resting = 0; !board.gameFinished; frame++)
            {
                host.Run();
                if (host.Log.UnexpectedErrors is [var error, ..]) return new(false, 0, 0, $"seed {seed}: {error.Text}");
                bool isAtRest = board.IsReady() && board.IsUnlocked() && !board.IsFallLocked();
                (busy, resting) = isAtRest ? (0, resting + 1) : (busy + 1, 0);
                if (busy == MostBusyFrames || frame == MostFrames) return new(false, 0, 0, $"seed {seed} never ends");
                if (resting == FramesUntilRest && BoardOrder.FindFault() is { } fault) return new(false, 0, 0, $"seed {seed}: {fault}");
            }
            bool isWon = board.IsWin();
            return new(isWon, board.movesLeftBeforeWin, isWon ? ProgressLogic.CalculateStars(level, board.score) : 0, "");
        }
        catch (Exception error)
        {
            return new(false, 0, 0, $"seed {seed}: {error.Message}");
        }
    }
}
