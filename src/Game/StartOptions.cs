/*
 * Turns the program's arguments into a StartOptions record. TryRead walks them once, uses
 * TakesValue to decide whether the next argument belongs to the current one, and lets Set store
 * the result in a property. Number and Seconds turn bad text into a value that the range checks in
 * Set can refuse, so parsing throws nothing for a malformed number. Rules that concern two options
 * are checked after the walk, which lets them come in either order.
 */
using System.Globalization;

namespace Mirelglow;

public enum StartCommand { Play, Shot, Film, Measure, MeasureScreens, TryLevels, PlayStory, TryPopups, Wander, Help }

/// <summary>What the game's program was asked to do.</summary>
public sealed record StartOptions
{
    /// <summary>
    /// The defaults named in this text are written by hand and repeat the initial values of the
    /// properties below and the two sizes in Size, so a change to one needs the other.
    /// </summary>
    public const string Help = """
        Mirelglow                     plays the game in its window. No option touches the player's saves.
        Where a run begins; nothing of such a run is kept:
          --scene NAME | --level N
          --popup NAME                a popup of that scene or level, else by itself
          --reached N                 with a made-up progress in which all levels before N are won
          --village STAGE             with --reached: all buildings as Ruins, Sites or Standing
          --language NAME             one that the game has texts in, such as Russian
        In place of playing:
          --shot FILE.png             draws a moment to a file, without a window:
              --after SECONDS         how long it has run by then (default 2)
              --size WIDTHxHEIGHT     default 720x1280
          --film FILE.png             draws what comes after that moment as a sheet of 48 pictures:
              --frames N              how long it lasts
              --touch "0 3,4 4,4"     in frame 0 a drag between two squares; "0 3,4; 15 4,4" taps them; 300x200 is a place in the window
              --part X,Y,WIDTH,HEIGHT of the window
          --measure                   prints how fast the game starts and runs:
              --frames N              default 600
              --in-a-row N            then plays so many levels with the map between them, and tells the memory of each
          --measure-screens           the time and the garbage of a resting frame, for every map, level and popup
          --play FIRST-LAST           an automatic player tries these levels and prints what came of it:
              --player NAME           bot (default), hasty, casual, careless, or all of them side by side
              --thinking SECONDS      for each move; the casual player's own are 3, the others' 2
              --each                  a line of JSON for each game instead of the table
              --games N               of each level, default 10
              --seed S                of the first game, default 1
          --play story                an automatic player follows the whole story from a fresh save, with taps, drags and time alone:
              --player NAME, --seed S, --size WIDTHxHEIGHT
              --pictures FOLDER       of every line, guided step, find and recipe
              --meddle                kills, restarts, hidden windows, wrong clocks, letters and server's saves come at any moment
          --popups FOLDER             draws every popup; fails where one logs an error, cannot be closed, or has a text that does not fit:
              --popup NAME            only that one
              --size WIDTHxHEIGHT     default 1366x768
              --after SECONDS
          --check-popups              the same without drawing
          --wander FRAMES             a player without a plan taps, drags, resizes and restarts, and fails where the game does:
              --seed S                of its whims, default 1
              --shot FILE.png         shows where it failed
        In place of the numbers, --level and --play take FILE.level: that file as it is now, without a build.
        With saves of their own, in "developer" inside the data folder:
          --developer                 the level editor's modes and developer keys; prints the whole log
          --test-ads                  with advertisements between levels
          --skip-ads                  every advertisement counts as watched at once
        """;

    /// <summary>
    /// Play unless an option sets it, as that is the enum's zero value. Where several options set a
    /// command the last one wins, except that --shot leaves Wander in place.
    /// </summary>
    public StartCommand Command { get; private set; }
    /// <summary>
    /// Shared by --shot and --film; in a Wander run it names the picture of the failure.
    /// </summary>
    public string? ShotFile { get; private set; }
    /// <summary>What the player does in a film.</summary>
    public string Touches { get; private set; } = "";
    /// <summary>Of the window, for a film.</summary>
    public (int X, int Y, int Width, int Height)? Part { get; private set; }
    /// <summary>
    /// Set by --popups and by --pictures. It stays null with --check-popups, which shares the
    /// command of --popups but draws nothing.
    /// </summary>
    public string? PictureFolder { get; private set; }
    public string? Scene { get; private set; }
    /// <summary>
    /// Holds 0 when --level names a file. That still counts as not null, so IsTrial and the check
    /// against --scene treat a file like a numbered level.
    /// </summary>
    public int? Level { get; private set; }
    public int? Reached { get; private set; }
    public string? Popup { get; private set; }
    public string? Language { get; private set; }
    public double After { get; private set; } = 2;
    /// <summary>None was named: popups show their wide form.</summary>
    public (int Width, int Height) Size => size ?? (Command == StartCommand.TryPopups ? (1366, 768) : (720, 1280));
    /// <summary>
    /// Shared by --film, --measure and --wander. As --wander writes its own value here, a later
    /// --frames replaces it.
    /// </summary>
    public int Frames { get; private set; } = 600;
    public int LevelsInARow { get; private set; }
    /// <summary>
    /// Both ends are included. They stay 0 when --play is given a file or the story.
    /// </summary>
    public int FirstLevel { get; private set; }
    public int LastLevel { get; private set; }
    /// <summary>Stands in for <see cref="Level"/>, or for the levels to try.</summary>
    public string? LevelFile { get; private set; }
    public PlayerKind[] Players { get; private set; } = [PlayerKind.Bot];
    /// <summary>
    /// Null means that no time was given, so each kind of player keeps its own.
    /// </summary>
    public float? ThinkingSeconds { get; private set; }
    public bool ListsEachGame { get; private set; }
    public int Games { get; private set; } = 10;
    public int Seed { get; private set; } = 1;
    public VillageStage? Village { get; private set; }
    public bool IsMeddledWith { get; private set; }
    public bool IsDeveloper { get; private set; }
    public bool HasTestAds { get; private set; }
    public bool SkipsAds { get; private set; }

    (int Width, int Height)? size;

    /// <summary>
    /// Counts 60 frames to the second: 2 seconds give 120. With --after 0 the result is still 1, so
    /// at least one frame runs.
    /// </summary>
    public int FramesAfter => Math.Max(1, (int)Math.Round(After * 60));

    /// <summary>The run begins somewhere else than a player's would.</summary>
    public bool IsTrial => Scene != null || Level != null || Reached != null || Popup != null || Language != null;
    /// <summary>The run has helps that a player has not, so its saves are not the player's.</summary>
    public bool HasOwnSaves => IsDeveloper || HasTestAds || SkipsAds;

    /// <summary>False, and why, for an option that is unknown or lacks its value.</summary>
    public static bool TryRead(string[] arguments, out StartOptions options, out string fault)
    {
        // Handed out even when reading fails. It then holds what was read before the fault, and
        // perhaps the refused value as well, so callers must look at the result first.
        options = new StartOptions();
        fault = "";
        // Stops at the first fault, so that one is reported and not overwritten by a later one.
        for (int i = 0; i < arguments.Length && fault == ""; i++)
        {
            string name = arguments[i];
            // Moves i past the value, so the loop does not read it as an option. The next argument
            // is taken whatever it looks like: after --scene, even one that starts with dashes is
            // the scene's name.
            string? value = TakesValue(name) && i + 1 < arguments.Length ? arguments[++i] : null;
            // A null value here means that the arguments ended too early. For options without a
            // value null is normal, and Set gets it under the null-forgiving mark.
            if (TakesValue(name) && value == null) fault = $"{name} needs a value.";
            else if (!options.Set(name, value!))
                fault = value == null ? $"Unknown option {name}." : $"{name} does not understand \"{value}\".";
        }
        // Checked after the loop because either option may come first.
        if (fault == "" && options.Scene != null && options.Level != null) fault = "Give --scene or --level, not both.";
        if (fault == "" && options.Village != null && options.Reached == null) fault = "--village needs --reached.";
        return fault == "";
    }

    /// <summary>
    /// Must name each option whose case in Set reads its value. One left out would reach Set with
    /// null, and its value would be read as an option of its own.
    /// </summary>
    static bool TakesValue(string name) =>
        name is "--scene" or "--level" or "--reached" or "--village" or "--popup" or "--language" or "--pictures" or "--popups"
            or "--shot" or "--film" or "--touch" or "--part" or "--after" or "--size" or "--frames" or "--in-a-row" or "--play"
            or "--player" or "--thinking" or "--games" or "--seed" or "--wander";

    /// <summary>
    /// False means an unknown name or a refused value. Many cases store first and check afterwards,
    /// relying on TryRead to report the fault. The order of cases matters for --level and --play:
    /// the guarded ones for files and the story must stand before the plain ones, which expect
    /// numbers.
    /// </summary>
    bool Set(string name, string value)
    {
        switch (name)
        {
            // Keeps Wander if it was asked for earlier; if --wander comes later it sets the
            // command itself. Both orders thus give a wandering run with a file for its failure.
            case "--shot": (Command, ShotFile) = (Command == StartCommand.Wander ? Command : StartCommand.Shot, value); return true;
            case "--film": (Command, ShotFile) = (StartCommand.Film, value); return true;
            case "--touch": Touches = value; return true;
            case "--part":
                int[] area = Array.ConvertAll(value.Split(','), Number);
                // Anything but four pieces gives null, which fails the check below. Width and
                // height must be above 0, while x and y may be 0, as in "0,0,300,200".
                Part = area is [var x, var y, var width, var height] ? (x, y, width, height) : null;
                return Part is { Width: > 0, Height: > 0 };
            case "--wander": (Command, Frames) = (StartCommand.Wander, Number(value)); return Frames > 0;
            case "--popups": (Command, PictureFolder) = (StartCommand.TryPopups, value); return true;
            case "--check-popups": Command = StartCommand.TryPopups; return true;
            case "--measure": Command = StartCommand.Measure; return true;
            case "--measure-screens": Command = StartCommand.MeasureScreens; return true;
            case "--help" or "-h": Command = StartCommand.Help; return true;
            // The assignment is also the result, so the flag is set and the option accepted in one
            // step.
            case "--developer": return IsDeveloper = true;
            case "--test-ads": return HasTestAds = true;
            case "--skip-ads": return SkipsAds = true;
            case "--scene": Scene = value; return true;
            case "--popup": Popup = value; return true;
            case "--language": Language = value; return true;
            // The 0 marks the level as chosen, while LevelFile says which one it is.
            case "--level" when LevelFiles.IsLevel(value): (Level, LevelFile) = (0, value); return true;
            case "--play" when value == "story": Command = StartCommand.PlayStory; return true;
            case "--pictures": PictureFolder = value; return true;
            case "--meddle": return IsMeddledWith = true;
            case "--play" when LevelFiles.IsLevel(value): (Command, LevelFile) = (StartCommand.TryLevels, value); return true;
            case "--level": Level = Number(value); return Level > 0;
            case "--village": return (Village = Enum.TryParse(value, ignoreCase: true, out VillageStage stage) ? stage : null) != null;
            case "--reached": Reached = Number(value); return Reached > 0;
            case "--play":
                Command = StartCommand.TryLevels;
                // A single number is both first and last piece, so "5" means 5 to 5 and "3-7"
                // means 3 to 7. "7-3" is refused for its order and "1-2-3" for its three pieces.
                string[] range = value.Split('-');
                (FirstLevel, LastLevel) = (Number(range[0]), Number(range[^1]));
                return range.Length <= 2 && FirstLevel > 0 && LastLevel >= FirstLevel;
            case "--player":
                // Filters all kinds at once: "all" keeps every one, a name keeps its own in any
                // case of letters, and an unfamiliar name keeps none and is refused.
                Players = Array.FindAll(Enum.GetValues<PlayerKind>(),
                    kind => value == "all" || value.Equals($"{kind}", StringComparison.OrdinalIgnoreCase));
                return Players.Length > 0;
            // Zero is refused here, unlike for --after, where it is a valid moment.
            case "--thinking": ThinkingSeconds = (float)Seconds(value); return ThinkingSeconds > 0;
            case "--each": return ListsEachGame = true;
            case "--games": Games = Number(value); return Games > 0;
            case "--seed": Seed = Number(value); return Seed > 0;
            case "--frames": Frames = Number(value); return Frames > 0;
            case "--in-a-row": LevelsInARow = Number(value); return LevelsInARow > 0;
            case "--after": After = Seconds(value); return After >= 0;
            case "--size":
                string[] sides = value.Split('x');
                // A wrong number of sides becomes (0, 0), which the range check refuses just like
                // a side that is no number. Each side must lie between 1 and 8192.
                size = sides.Length == 2 ? (Number(sides[0]), Number(sides[1])) : (0, 0);
                return size is (> 0 and <= 8192, > 0 and <= 8192);
            default: return false;
        }
    }

    /// <summary>
    /// Gives -1 for text that is no number, is negative or reaches 3600, which both callers refuse.
    /// It can't be 0, since --after accepts that. The invariant culture keeps "0.5" the same on
    /// every system.
    /// </summary>
    static double Seconds(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double seconds) && seconds is >= 0 and < 3600
            ? seconds : -1;

    /// <summary>
    /// Accepts digits alone, without sign, spaces or separators. Anything else, also a number too
    /// large for an int, becomes 0, which callers refuse wherever they demand a value above 0.
    /// </summary>
    static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
