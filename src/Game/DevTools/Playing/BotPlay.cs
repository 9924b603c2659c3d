using System.Diagnostics;

namespace Mirelglow;

/// <summary>
/// Automatic players try levels, without drawing them. A process has room for one running game, so a long run is shared among
/// copies of this program: each plays some of the seeds, of every level.
/// </summary>
static class BotPlay
{
    /// <summary>Starting a copy costs about as much as these games.</summary>
    const int FewestGamesOfCopy = 150;

    /// <exception cref="OptionException"/>
    public static int Run(StartOptions options)
    {
        string[] files = FindFiles(options);
        int copies = Math.Min(files.Length * options.Players.Length * options.Games / FewestGamesOfCopy, Environment.ProcessorCount);
        var outcomes = options.ListsEachGame || copies < 2
            ? PlayHere(files, options)
            : PlayInCopies(options, Math.Min(copies, options.Games), files.Length);
        bool isSound = true;
        var table = new PlayTable(options.Players);
        if (!options.ListsEachGame) Console.WriteLine(table.Head);
        int number = options.FirstLevel;
        foreach (var games in outcomes)
        {
            Console.WriteLine(options.ListsEachGame ? string.Join('\n', games) : table.Row(number++, games));
            isSound &= games.TrueForAll(static game => game.Fault == "");
        }
        return isSound ? 0 : 1;
    }

    static string[] FindFiles(StartOptions options) => options.LevelFile is { } file ? [Opening.Checked(file)] :
        [.. Enumerable.Range(options.FirstLevel, options.LastLevel - options.FirstLevel + 1)
            .Select(static number => LevelFiles.Find(number) ?? throw new OptionException($"There is no level {number}."))];

    /// <summary>The games of one level after another.</summary>
    static IEnumerable<List<GameOutcome>> PlayHere(string[] files, StartOptions options)
    {
        var content = GameContent.Read();
        Host.Prepare = host => GameContent.Bring(host, content);       // read once for all games
        var errors = Console.Error;
        foreach (string file in files)
        {
            Console.SetError(TextWriter.Null);                         // the table names what went wrong
            List<GameOutcome> games = [.. options.Players.SelectMany(_ => Enumerable.Range(options.Seed, options.Games),
                (player, seed) => AutomaticGame.Play(file, player, seed, options.ThinkingSeconds))];
            Console.SetError(errors);
            yield return games;
        }
    }

    static IEnumerable<List<GameOutcome>> PlayInCopies(StartOptions options, int count, int levels)
    {
        int FirstGame(int copy) => options.Games * copy / count;
        var copies = Enumerable.Range(0, count)
            .Select(copy => StartCopy(options.Seed + FirstGame(copy), FirstGame(copy + 1) - FirstGame(copy))).ToList();
        try
        {
            for (int level = 0; level < levels; level++)
            {
                var games = new List<GameOutcome>();
                for (int copy = 0; copy < count; copy++)
                    for (int i = (FirstGame(copy + 1) - FirstGame(copy)) * options.Players.Length; i > 0; i--)
                        games.Add(GameOutcome.Parse(copies[copy].StandardOutput.ReadLine())
                            ?? new GameOutcome(options.Players[0]) { Fault = "its process has ended" });
                yield return games;
            }
        }
        finally
        {
            foreach (var copy in copies)
            {
                copy.Kill();
                copy.Dispose();
            }
        }
    }

    // Of an option that stands twice the last counts.
    static Process StartCopy(int seed, int games)
    {
        string program = Environment.ProcessPath!;
        string[] own = Environment.GetCommandLineArgs();
        bool needsAssembly = Path.GetFileNameWithoutExtension(program) != Path.GetFileNameWithoutExtension(own[0]);
        var start = new ProcessStartInfo(program, [.. own[(needsAssembly ? 0 : 1)..], "--each", "--seed", $"{seed}", "--games", $"{games}"])
        {
            RedirectStandardOutput = true,
        };
        start.Environment["DOTNET_gcConcurrent"] = "0";                // no core is free to collect beside the game
        return Process.Start(start)!;
    }
}
