using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>The file of a piece.</summary>
/// <param name="Box">Its canvas; 0 0 is the foot, the point that stands on the ground.</param>
/// <param name="Habits">Its root element, whose "data-" attributes say how it moves, glows and smokes.</param>
sealed record PieceFile(string Path, string Text, SKRect Box, PlaceNode Habits)
{
    public bool ShowsRuin => Path.EndsWith("-ruined.svg", StringComparison.Ordinal);
}

/// <summary>The pieces that a place may use: its own, then the shared ones. A name with a slash is a drawing of content/art.</summary>
sealed class Kit(string ownFolder, Report report)
{
    // Drawings of the interface have no foot. Most stand a little above their lower edge.
    const float FootOfArt = 0.9f;

    readonly Dictionary<string, PieceFile?> files = [];

    public static string SharedFolder(string ownFolder) => Path.GetFullPath("../kit", ownFolder);

    public PieceFile Healed(string name, PlaceNode user) =>
        Find(name + "-healed") ?? Find(name) ?? user.Fault($"no piece '{name}' in this folder or in the kit", Find("glow")!);

    public PieceFile Ruined(string name, PlaceNode user) => Find(name + "-ruined") ?? Healed(name, user);

    PieceFile? Find(string name)
    {
        if (files.TryGetValue(name, out var known)) return known;
        bool isArt = name.Contains('/');
        string[] folders = isArt ? [Path.GetFullPath("../../art", ownFolder)] : [ownFolder, SharedFolder(ownFolder)];
        string? path = folders.Select(folder => Path.Combine(folder, name + ".svg")).FirstOrDefault(File.Exists);
        return files[name] = path == null ? null : Read(path, isArt);
    }

    PieceFile? Read(string path, bool isArt)
    {
        if (ContentNode.Read(path, report.Error) is not { } root) return null;
        var habits = new PlaceNode(root, report);
        if (habits.Numbers("viewBox") is not [var x, var y, > 0 and var width, > 0 and var height])
            return habits.Fault<PieceFile?>("a piece needs a viewBox", null);
        var box = isArt ? SKRect.Create(-width / 2, -height * FootOfArt, width, height) : SKRect.Create(x, y, width, height);
        return new PieceFile(path, Art.DrawingText.Read(path), box, habits);
    }
}
