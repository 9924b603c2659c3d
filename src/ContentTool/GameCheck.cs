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
        foreach (var check in OneOfEach<IContentCheck>(game)) check.Check(content, folder, report.Error);
        // Objects can only be made from files that are free of faults.
        if (report.Count > 0) return;
        using var host = Host.Headless();
        host.Use(folder);
        new SetUpCheck(report).Run(folder);
    }

    public void FitTexts(Report report)
    {
        var folder = ReadContent();
        using var host = Host.Headless();
        OneOfEach<IContentSetUp>(game).Single().Bring(host, folder);
        TextFitCheck.Run(folder, new TextSources(Path.Combine(content, "texts")), report);
    }

    /// <summary>Of the game's classes that are such.</summary>
    public static IEnumerable<T> OneOfEach<T>(Assembly game) =>
        from type in game.GetTypes()
        where type.IsAssignableTo(typeof(T)) && !type.IsAbstract
        select (T)Activator.CreateInstance(type, nonPublic: true)!;

    ContentFolder ReadContent() => new(output, new ContentTypes((game, game.GetName().Name!)), content);
}
