/*
 * Splits the arguments into options and plain words, and picks a command by the first word. The
 * commands share the words and options, and find their folders through Content and Output, which
 * fall back on a search upward from the current folder. The exit code is 0 for success, 1 for
 * faults or an unknown place, and 2 when no command fits and the help is shown.
 */
using System.Reflection;
using ContentTool;
using ContentTool.Art;
using ContentTool.Places;
using Glow;

const string Help = $"""
    build  [--content FOLDER] [--output FOLDER] [--game MIRELGLOW.DLL]   builds what has changed
    build pictures | build sounds                                        only those, and tells no faults
    check  [--content FOLDER] [--output FOLDER] [--game MIRELGLOW.DLL]   also finds texts that are missing or too long
    check texts                                                          only what a build leaves out
    check release                                                        as well, and wants every text in every language
    render FILE.svg... OUT.png [--size N]                                draws a contact sheet
    keys FILE.txt [--content FOLDER]                                     lists the keys of all texts, for the compiler
    adverts FOLDER [--content FOLDER]                                    draws only the pictures that a server hands out
    {PlacePreview.Help}
    """;

var options = new Dictionary<string, string>();
var words = new List<string>();
// An option takes the argument after it, whatever that is, and a repeated option keeps its last
// value. A "--" word at the very end has no value left and counts as a plain word.
for (int i = 0; i < args.Length; i++)
    if (args[i].StartsWith("--") && i + 1 < args.Length) options[args[i][2..]] = args[++i];
    else words.Add(args[i]);

switch (words.FirstOrDefault())
{
    case "build" or "check":
        string content = Content();
        // Stays null when no built game is found; PrintNotes then says that templates and scenes
        // were not read.
        string? game = options.GetValueOrDefault("game") ?? LastBuiltGame(content);
        var build = new ContentBuild(content, Output(), game);
        // The pattern fits exactly two words. This path returns before the report is printed.
        if (words is ["build", "pictures" or "sounds"])
        {
            build.Begin(withSounds: words[1] == "sounds");
            return 0;
        }
        // With "texts" among the words the || skips Run, so "check texts" goes straight to
        // CheckTexts. Otherwise the texts are checked only after a sound run.
        bool isSound = words.Contains("texts") || build.Run(checksAgain: words[0] == "check");
        if (isSound && words[0] == "check") isSound = build.CheckTexts(isRelease: words.Contains("release"));
        // Faults are printed in either case, but notes and advice only after a check without
        // faults.
        build.Report.Print(Console.Out);
        if (!isSound) return 1;
        if (words[0] != "check") return 0;
        PrintNotes(game);
        build.Report.PrintAdvice(Console.Out);
        return 0;
    // More than two words means at least one drawing before the last word, which names the sheet.
    case "render" when words.Count > 2:
        ContactSheet.Draw(words[1..^1], words[^1], int.Parse(options.GetValueOrDefault("size") ?? "256"));
        return 0;
    case "keys" when words.Count == 2:
        TextKeyList.Write(Path.Combine(Content(), "texts"), words[1]);
        return 0;
    case "adverts" when words.Count == 2:
        var faults = new Report(Path.GetDirectoryName(Content())!);
        AdvertPictures.Build(Content(), words[1], faults);
        faults.Print(Console.Out);
        return faults.Count > 0 ? 1 : 0;
    case "place" when words.Count == 3:
        var report = new Report(Path.GetDirectoryName(Content())!);
        var place = PlaceBuild.All(Content(), Output(), report).FirstOrDefault(candidate => candidate.Number == words[1]);
        if (place == null) Console.WriteLine($"There is no place {words[1]}.");
        else if (place.Compose() is { } composed) new PlacePreview(composed, options).Draw(words[2]);
        report.Print(Console.Out);
        // The report is read after Compose and Draw, so that faults found while composing count
        // too.
        return place == null || report.Count > 0 ? 1 : 0;
    default:
        Console.WriteLine(Help);
        return 2;
}

// Looks for content/art but returns its parent: started in /repo/src, it finds /repo/content/art
// and gives /repo/content.
string Content() => Path.GetFullPath(options.GetValueOrDefault("content") ?? FindUpward("content/art", ".."));
string Output() => Path.GetFullPath(options.GetValueOrDefault("output") ?? Path.Combine(Content(), "../artifacts/content"));

// Takes the newest build of any configuration. With no such file MaxBy gives null for the empty
// array, as does a missing folder.
static string? LastBuiltGame(string content)
{
    string folder = Path.Combine(content, "../src/Game/bin");
    return Directory.Exists(folder)
        ? new DirectoryInfo(folder).GetFiles("Mirelglow.dll", SearchOption.AllDirectories)
            .MaxBy(file => file.LastWriteTimeUtc)?.FullName : null;
}

static void PrintNotes(string? game)
{
    Console.WriteLine("All content is in order.");
    if (game == null)
        Console.WriteLine("Templates and scenes were not read: build the game first.");
    else if (FieldCheck.LostFields(Assembly.LoadFrom(game)).ToArray() is { Length: > 0 } lost)
    {
        Console.WriteLine("Copies of components lose these public fields, mark them [NotStored] or their classes [Data] or [Shared]:");
        foreach (string field in lost) Console.WriteLine("  " + field);
    }
}

// The tool is started from the repository's folder or from any folder below it.
static string FindUpward(string path, string rest)
{
    // GetDirectoryName gives null at the root, which ends the climb.
    for (string? folder = Directory.GetCurrentDirectory(); folder != null; folder = Path.GetDirectoryName(folder))
        if (Directory.Exists(Path.Combine(folder, path))) return Path.GetFullPath(Path.Combine(folder, path, rest));
    throw new DirectoryNotFoundException($"No folder {path} here or above: name it with --content.");
}
