/*
 * Writes two scene files to a temporary content folder and gives that folder to the host. Load
 * then asks the stage for one of them by name and runs a single frame. Dispose has to come last,
 * as it takes away both the objects and the files.
 */
using System.Diagnostics;
using Glow;

namespace Benchmarks;

/// <summary>Scenes in files, as content has them: one of 2,000 objects, and a small one of the same kinds.</summary>
sealed class SceneFiles : IDisposable
{
    readonly Host host;
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("large-");

    public SceneFiles(Host host)
    {
        this.host = host;
        folder.CreateSubdirectory("scenes");
        Write("Small", rows: 1);
        Write("Large", rows: 100);
        host.Use(new ContentFolder(folder.FullName, new ContentTypes()));
    }

    void Write(string name, int rows)
    {
        using var file = new StreamWriter(Path.Combine(folder.FullName, "scenes", name + ".xml"));
        file.WriteLine("<scene>");
        // Each row is one object with 19 children, so 100 rows make 2,000 objects and one row
        // makes 20.
        for (int row = 0; row < rows; row++)
        {
            file.WriteLine($"""<object name="row {row}" position="0,{row}"><Panel Depth="{row}" />""");
            for (int i = 1; i < 20; i++)
                file.WriteLine($"""
                    <object name="item {i}" position="{i},0">
                      <LabelWidget Text="Item {i}" Width="160" Height="40" Style.Size="{20 + i}" />
                      <BoxCollider Size="160,40" />
                    </object>
                    """);
            file.WriteLine("</object>");
        }
        file.WriteLine("</scene>");
    }

    /// <summary>Milliseconds from the file to the end of the scene's first frame.</summary>
    public double Load(string name)
    {
        host.Stage.Load(name);
        long start = Stopwatch.GetTimestamp();
        host.RunFrame(new FrameInput { Screen = host.Platform.Screen, UtcNow = DateTime.UnixEpoch, RealDelta = 1 / 60.0 });
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public void Dispose()
    {
        // Copied to an array first, since destroying a root changes the list that is being walked.
        // Every root of the stage goes, whoever made it.
        foreach (var root in Stage.Roots.ToArray()) Entity.DestroyNow(root);
        folder.Delete(recursive: true);
    }
}
