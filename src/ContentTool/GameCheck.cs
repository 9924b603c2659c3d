using System.Reflection;
using Glow;

namespace ContentTool;

/// <summary>Reads the content with the game's own classes, as the game will do it.</summary>
public sealed class GameCheck(string content, string output, Assembly game)
{
    public void Run(Report report)
    {
        var folder = ReadContent();
        folder.Check(report.Error);
        List<IContentCheck> checks = [.. OneOfEach<IContentCheck>(game)];
        foreach (var check in checks) check.Check(content, folder, report.Error);
        // Objects can only be made from files that are free of faults.
        if (report.Count > 0) return;
        using (var host = Host.Headless())
        {
            host.Use(folder);
            new SetUpCheck(report).Run(folder);
        }
        if (report.Count > 0) return;
        using var player = Host.Headless();
        BringContent(player, folder);
        foreach (var check in checks) check.TryOut(content, report.Error);
    }

    public void FitTexts(Report report)
    {
        var folder = ReadContent();
        using var host = Host.Headless();
        BringContent(host, folder);
        TextFitCheck.Run(folder, new TextSources(Path.Combine(content, "texts")), OneOfEach<IContentSetUp>(game).First().WritingOf, report);
    }

    void BringContent(Host host, ContentFolder folder)
    {
        foreach (var setUp in OneOfEach<IContentSetUp>(game)) setUp.Bring(host, folder);
    }

    /// <summary>Of the game's classes that are such.</summary>
    public static IEnumerable<T> OneOfEach<T>(Assembly game) =>
        from type in game.GetTypes()
        where type.IsAssignableTo(typeof(T)) && !type.IsAbstract
        select (T)Activator.CreateInstance(type, nonPublic: true)!;

    ContentFolder ReadContent() => new(output, new ContentTypes((game, game.GetName().Name!)), content);
}
