using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Mirelglow.Tests;

public partial class GroundTests
{
    [GeneratedRegex(@"^(?:[a-z]+ )*(?:class|struct|record|interface|enum) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration { get; }

    // An enumeration's members may be called like a class.
    [GeneratedRegex(@"//.*|""(?:\\.|[^""\\])*""|\benum \w+\s*\{[^}]*\}")]
    private static partial Regex NoReference { get; }

    /// <summary>All folders stand on this one: a reference upwards would tie it to the whole game.</summary>
    [Test] public void Core_refers_to_no_other_folder_of_the_game()
    {
        string game = Path.Combine(Folder(), "../../../src/Game"), core = Path.Combine(game, "Core");
        var above = TypesOf(Directory.EnumerateDirectories(game).Except([core, Path.Combine(game, "bin"), Path.Combine(game, "obj")]));
        above.ExceptWith(TypesOf([core]));                             // a class may go on above, as Utils does
        var references =
            from file in Directory.EnumerateFiles(core, "*.cs", SearchOption.AllDirectories)
            from word in Regex.Matches(NoReference.Replace(File.ReadAllText(file), ""), @"\b[A-Z]\w*").Select(found => found.Value)
            where above.Contains(word)
            select $"{Path.GetRelativePath(core, file)}: {word}";
        Assert.That(references, Is.Empty);
    }

    static HashSet<string> TypesOf(IEnumerable<string> folders) =>
        folders.SelectMany(folder => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories))
            .SelectMany(file => Declaration.Matches(File.ReadAllText(file)))
            .Select(found => found.Groups[1].Value).ToHashSet();

    static string Folder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
