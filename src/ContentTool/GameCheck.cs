using System.Reflection;
using Glow;

namespace ContentTool;

/// <summary>Reads the content with the game's own classes, as the game will do it.</summary>
public sealed class GameCheck(string content, string output, Assembly game)
{
    public void Run(Report report)
    {
        var folder = new ContentFolder(output, new ContentTypes((game, game.GetName().Name!)), content);
        folder.Check(report.Error);
        foreach (var type in game.GetTypes())
            if (type.IsAssignableTo(typeof(IContentCheck)) && !type.IsAbstract)
                ((IContentCheck)Activator.CreateInstance(type, nonPublic: true)!).Check(content, folder, report.Error);
        // Objects can only be made from files that are free of faults.
        if (report.Count > 0) return;
        using var host = Host.Headless();
        host.Use(folder);
        new SetUpCheck(report).Run(folder);
    }
}
