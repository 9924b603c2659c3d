using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using ContentTool.Places;
using SkiaSharp;

namespace ContentTool.Art;

/// <summary>
/// What one file of art/atlases asks for: which drawing stands in the atlas under which names, and how large.
/// <code>
/// &lt;atlas name="objects" unit="76"&gt;
///   &lt;set name="color" green="Green0" red="Red1" /&gt;
///   &lt;sprite name="Normal{color}" file="candies/{color}.svg" size="72" /&gt;
///   &lt;sprite file="blockers/*.svg" scale="0.6" /&gt;
/// &lt;/atlas&gt;
/// </code>
/// A sprite line that names a set stands for one sprite for each word of the set: the attribute's name goes into the
/// file, its value into the sprite's name. A star takes every file that no other line uses, each under its own name.
/// A piece of a place gets the colours that it has on the map with <c>palette="../places/7-mill"</c>.
/// </summary>
public sealed class AtlasPlan
{
    static readonly string[] atlasKeys = ["name", "unit", "scale", "density", "apart", "trim", "quick"];
    static readonly string[] spriteKeys = ["name", "file", "size", "scale", "border", "pivot", "flip", "tint", "density", "palette"];

    readonly string file;
    readonly Report report;
    readonly Dictionary<string, Dictionary<string, string>> sets = [];
    readonly Dictionary<string, PlannedSprite> sprites = new(StringComparer.Ordinal);
    float unit = 100, atlasScale = 1, atlasDensity = 2;

    AtlasPlan(string file, Report report) => (this.file, this.report) = (file, report);

    // Drawings are named from the folder above the atlases.
    string ArtFolder => Path.GetFullPath("..", Path.GetDirectoryName(Path.GetFullPath(file))!);

    public string Name { get; private set; } = "";

    /// <summary>Each picture gets a page of its own, so that large ones can be loaded one by one.</summary>
    public bool IsApart { get; private set; }

    /// <summary>Transparent borders are cut off: for drawings that leave most of their canvas empty.</summary>
    public bool IsTrimmed { get; private set; }

    /// <summary>Takes a little more room and is unpacked sooner: for what the start waits for.</summary>
    public bool IsQuick { get; private set; }

    public IReadOnlyCollection<PlannedSprite> Sprites => sprites.Values;

    public static AtlasPlan? Read(string file, Report report)
    {
        XElement root;
        try
        {
            root = XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException error)
        {
            report.Error(file, error.LineNumber, error.Message);
            return null;
        }
        var plan = new AtlasPlan(file, report);
        plan.Read(root);
        return plan;
    }

    void Read(XElement root)
    {
        CheckKeys(root, atlasKeys);
        Name = Text(root, "name") ?? "";
        if (root.Name != "atlas" || Name == "")
            report.Error(file, root, "an atlas file starts with <atlas name=\"...\">");
        unit = Number(root, "unit", unit);
        atlasScale = Number(root, "scale", atlasScale);
        atlasDensity = Number(root, "density", atlasDensity);
        IsApart = Text(root, "apart") == "true";
        IsTrimmed = Text(root, "trim") == "true";
        IsQuick = Text(root, "quick") == "true";
        var stars = new List<XElement>();
        foreach (var node in root.Elements())
        {
            if (node.Name == "set")
                sets[Text(node, "name") ?? ""] = node.Attributes().Where(a => a.Name != "name")
                    .ToDictionary(a => a.Name.LocalName, a => a.Value);
            else if (node.Name != "sprite")
                report.Error(file, node, $"unknown element <{node.Name}>, known are <set> and <sprite>");
            else if (Text(node, "file") is not { } drawing)
                report.Error(file, node, "a sprite needs a file");
            else if (drawing.Contains('*'))
                stars.Add(node);
            else
                AddWithSets(node, drawing, Text(node, "name") ?? Path.GetFileNameWithoutExtension(drawing));
        }
        foreach (var node in stars) AddFolder(node);
    }

    void AddWithSets(XElement node, string drawing, string names)
    {
        string all = drawing + names;
        int start = all.IndexOf('{'), end = all.IndexOf('}');
        if (start < 0 || end < start)
        {
            foreach (string name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Add(node, name, drawing);
            return;
        }
        string key = all[(start + 1)..end], place = all[start..(end + 1)];
        if (!sets.TryGetValue(key, out var set))
        {
            report.Error(file, node, $"unknown set '{key}', known are {string.Join(", ", sets.Keys)}");
            return;
        }
        foreach (var (filePart, namePart) in set)
            AddWithSets(node, drawing.Replace(place, filePart), names.Replace(place, namePart));
    }

    void AddFolder(XElement node)
    {
        string pattern = Text(node, "file")!, folder = Path.GetDirectoryName(pattern) ?? "";
        string full = Path.Combine(ArtFolder, folder);
        if (!Directory.Exists(full))
        {
            report.Error(file, node, $"no folder {folder}");
            return;
        }
        var used = sprites.Values.Select(sprite => sprite.File).ToHashSet();
        foreach (string found in Directory.GetFiles(full, Path.GetFileName(pattern)).Order(StringComparer.Ordinal))
        {
            string name = (Text(node, "name") ?? "*").Replace("*", Path.GetFileNameWithoutExtension(found));
            // A new drawing never takes the name of a sprite that is described.
            if (!used.Contains(Path.GetFullPath(found)) && !sprites.ContainsKey(name))
                Add(node, name, Path.Combine(folder, Path.GetFileName(found)));
        }
    }

    void Add(XElement node, string name, string drawing)
    {
        CheckKeys(node, spriteKeys);
        string path = Path.GetFullPath(drawing, ArtFolder);
        if (!File.Exists(path))
        {
            report.Error(file, node, $"sprite '{name}': no file {drawing}");
            return;
        }
        var sprite = new PlannedSprite
        {
            Name = name,
            File = path,
            Source = (file, ((IXmlLineInfo)node).LineNumber),
            Size = Number(node, "size", 0),
            Scale = Number(node, "scale", atlasScale),
            Density = Number(node, "density", atlasDensity),
            Unit = unit,
            Border = Border(node),
            Pivot = Numbers(node, "pivot", 2) is [var x, var y] ? new Vector2(x, y) : new Vector2(0.5f),
            Flip = Text(node, "flip") ?? "",
            Tint = Tint(node),
            Palette = Palette(node),
        };
        if (!sprites.TryAdd(name, sprite))
            report.Error(file, node, $"sprite '{name}' stands here twice, first in line {sprites[name].Source.Line}");
    }

    Palette? Palette(XElement node)
    {
        if (Text(node, "palette") is not { } place) return null;
        string folder = Path.GetFullPath(place, ArtFolder);
        if (File.Exists(Path.Combine(folder, "place.xml"))) return ComposedPlace.PaletteOf(folder, report);
        report.Error(file, node, $"palette: {place} is no place");
        return null;
    }

    SKColor Tint(XElement node)
    {
        if (Text(node, "tint") is not { } text) return SKColors.White;
        if (!SKColor.TryParse(text, out var tint)) report.Error(file, node, $"'{text}' is no colour, write #rrggbb");
        return tint;
    }

    // One number for all sides, two for left and right, then top and bottom, or left, top, right, bottom.
    Vector4 Border(XElement node) => Numbers(node, "border", 4) switch
    {
        [var all] => new Vector4(all),
        [var across, var down] => new Vector4(across, down, across, down),
        [var left, var top, var right, var bottom] => new Vector4(left, bottom, right, top),
        _ => default,
    };

    static string? Text(XElement node, string key) => (string?)node.Attribute(key);

    float Number(XElement node, string key, float fallback) => Numbers(node, key, 1) is [var value] ? value : fallback;

    float[] Numbers(XElement node, string key, int most)
    {
        if (Text(node, key) is not { } text) return [];
        string[] parts = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        float[] numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                report.Error(file, node, $"{key}: '{parts[i]}' is no number");
        if (parts.Length > most) report.Error(file, node, $"{key}: takes at most {most} numbers");
        return numbers;
    }

    void CheckKeys(XElement node, string[] known)
    {
        foreach (var attribute in node.Attributes())
            if (!known.Contains(attribute.Name.LocalName))
                report.Error(file, node, $"unknown attribute '{attribute.Name}', known are {string.Join(", ", known)}");
    }
}
