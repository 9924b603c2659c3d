using System.Text.RegularExpressions;

namespace ContentTool.Art;

/// <summary>Reads a drawing together with the other files that it shows by <c>&lt;use href="FILE.svg" /&gt;</c>.</summary>
public static partial class DrawingText
{
    const int DeepestUse = 4;

    /// <summary>A used file keeps its own coordinates and is not cut at its canvas.</summary>
    /// <exception cref="InvalidDataException">A used file is missing, or uses itself.</exception>
    public static string Read(string file, int depth = 0)
    {
        int uses = 0;
        return UseOfFile().Replace(File.ReadAllText(file), use =>
        {
            string name = use.Groups["file"].Value, used = Path.Combine(Path.GetDirectoryName(file)!, name);
            if (!File.Exists(used)) throw new InvalidDataException($"it uses {name}, which does not exist");
            if (depth == DeepestUse) throw new InvalidDataException($"{name} uses itself");
            // Each copy has names of its own: files share "shape" and "body", and a filter may be used only once.
            string body = Name().Replace(Root().Replace(Read(used, depth + 1), ""), $"${{0}}use{++uses}-");
            return $"<g{use.Groups["rest"]}>{body}</g>";
        });
    }

    [GeneratedRegex("""<use href="(?<file>[^"#]+)"(?<rest>[^>]*)/>""")]
    private static partial Regex UseOfFile();

    [GeneratedRegex("</?svg[^>]*>")]
    private static partial Regex Root();

    [GeneratedRegex(""" id="|href="#|url\(#""")]
    private static partial Regex Name();
}
