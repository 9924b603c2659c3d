using System.Reflection;
using System.Text;
using ContentTool.Art;
using ContentTool.Places;
using ContentTool.Sound;

namespace ContentTool;

/// <summary>Turns the folder content/ into what the game reads. Only what has changed is built again.</summary>
public sealed class ContentBuild(string content, string output, string? gameAssembly)
{
    // The game reads these as they are written.
    static readonly string[] plainFolders = ["levels", "scenes", "templates"];

    public Report Report { get; } = new(Path.GetDirectoryName(Path.GetFullPath(content))!);

    /// <summary>Answers whether the content is free of faults.</summary>
    /// <param name="checksAgain">Also when nothing has changed since the last build.</param>
    public bool Run(bool checksAgain = false)
    {
        Directory.CreateDirectory(output);
        using var turn = WaitForTurn();
        string stampFile = Path.Combine(output, "build.stamp"), stamp = Stamp();
        if (!checksAgain && File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp) return true;
        BuildAtlases();
        BuildSounds();
        AdvertPictures.Build(content, Path.Combine(output, "adverts"), Report);
        CopyFonts();
        CopyPlainFolders();
        TextJoin.Build(Path.Combine(content, "texts"), Path.Combine(output, "texts"));
        if (gameAssembly != null)
            new GameCheck(content, output, Assembly.LoadFrom(Path.GetFullPath(gameAssembly))).Run(Report);
        if (Report.Count > 0) return false;
        File.WriteAllText(stampFile, stamp);
        return true;
    }

    /// <summary>Only what takes long, so that a first build can show its steps. Faults are left to <see cref="Run"/>.</summary>
    public void Begin(bool withSounds)
    {
        Directory.CreateDirectory(output);
        using var turn = WaitForTurn();
        if (withSounds) BuildSounds();
        else BuildAtlases();
    }

    /// <summary>Whether every text is there and fits. The game runs all the same, so a build does not ask.</summary>
    /// <param name="isRelease">In every language.</param>
    public bool CheckTexts(bool isRelease)
    {
        TranslationCheck.Run(Path.Combine(content, "texts"), Report, isRelease);
        if (gameAssembly == null) return Report.Count == 0;
        var game = Assembly.LoadFrom(Path.GetFullPath(gameAssembly));
        TextKeyCheck.Run(game, Path.GetFullPath(Path.Combine(content, "../src/Game")),
            new Glow.ContentFolder(output, new Glow.ContentTypes(), content), Report);
        new GameCheck(content, output, game).FitTexts(Report);
        return Report.Count == 0;
    }

    // Two builds at once, of the game and of a test, would write the same files.
    FileStream WaitForTurn()
    {
        string path = Path.Combine(output, "build.lock");
        for (int tries = 0; ; tries++)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (tries < 3000)
            {
                Thread.Sleep(100);
            }
        }
    }

    // Times and sizes of all that goes into the build, the tool and the game among them.
    string Stamp()
    {
        var text = new StringBuilder();
        var files = new DirectoryInfo(content).EnumerateFiles("*", SearchOption.AllDirectories)
            .Append(new FileInfo(typeof(ContentBuild).Assembly.Location)).Append(new FileInfo(typeof(Glow.AtlasFile).Assembly.Location));
        if (gameAssembly != null) files = files.Append(new FileInfo(gameAssembly));
        foreach (var file in files.OrderBy(file => file.FullName, StringComparer.Ordinal))
            text.Append(file.FullName).Append(' ').Append(file.Length).Append(' ').Append(file.LastWriteTimeUtc.Ticks).Append('\n');
        return text.ToString();
    }

    void BuildSounds()
    {
        foreach (string name in (ReadOnlySpan<string>)["sounds", "music"])
            if (Directory.Exists(Path.Combine(content, name)))
                SoundBuilder.BuildFolder(Path.Combine(content, name), Path.Combine(output, name), Report);
    }

    void BuildAtlases()
    {
        string folder = Path.Combine(output, "atlases");
        Directory.CreateDirectory(folder);
        var kept = new HashSet<string>();
        var atlasOfSprite = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (string file in Directory.GetFiles(Path.Combine(content, "art", "atlases"), "*.xml").Order(StringComparer.Ordinal))
        {
            int faults = Report.Count;
            if (AtlasPlan.Read(file, Report) is not { } plan || Report.Count > faults) continue;
            // Templates and code name a sprite without its atlas.
            foreach (var sprite in plan.Sprites)
                if (!atlasOfSprite.TryAdd(sprite.Name, plan.Name))
                    Report.Error(file, sprite.Source.Line,
                        $"sprite '{sprite.Name}' stands in the atlas '{atlasOfSprite[sprite.Name]}' too");
            var build = new AtlasBuild(plan, Report);
            Renew(plan.Name, build.Hash(), build.Write);
        }
        foreach (var place in PlaceBuild.All(content, output, Report)) Renew(place.Name, place.Hash(), place.Write);
        if (Report.Count == 0) RemoveOldPages(folder, kept);

        void Renew(string name, string hash, Action<string, string> write)
        {
            string hashFile = Path.Combine(folder, name + ".hash");
            kept.Add(name);
            if (File.Exists(hashFile) && File.ReadAllText(hashFile) == hash && File.Exists(Path.Combine(folder, name + ".atlas"))) return;
            int faults = Report.Count;
            File.Delete(hashFile);
            write(folder, hash);
            if (Report.Count > faults) return;
            File.WriteAllText(hashFile, hash);
            Console.WriteLine($"atlas {name}");
        }
    }

    // A game that started a moment ago may still want the pages of the last build.
    static void RemoveOldPages(string folder, HashSet<string> kept)
    {
        var used = new HashSet<string>();
        foreach (string index in Directory.GetFiles(folder, "*.atlas"))
            if (!kept.Contains(Path.GetFileNameWithoutExtension(index))) File.Delete(index);
            else used.UnionWith(Glow.AtlasFile.Read(index).Pages.Select(page => page.Path));
        foreach (string page in Directory.GetFiles(folder, "*.page"))
            if (!used.Contains(page) && DateTime.UtcNow - File.GetLastWriteTimeUtc(page) > TimeSpan.FromMinutes(5))
                File.Delete(page);
    }

    void CopyFonts()
    {
        foreach (string font in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "fonts")))
            SafeFile.Copy(font, Path.Combine(output, "fonts", Path.GetFileName(font)));
    }

    void CopyPlainFolders()
    {
        foreach (string name in plainFolders)
        {
            string from = Path.Combine(content, name), to = Path.Combine(output, name);
            string[] files = Directory.Exists(from) ? Directory.GetFiles(from, "*", SearchOption.AllDirectories) : [];
            foreach (string file in files) SafeFile.Copy(file, Path.Combine(to, Path.GetRelativePath(from, file)));
            if (Directory.Exists(to))
                foreach (string old in Directory.GetFiles(to, "*", SearchOption.AllDirectories))
                    if (!File.Exists(Path.Combine(from, Path.GetRelativePath(to, old)))) File.Delete(old);
        }
        foreach (string file in Directory.GetFiles(content))
            SafeFile.Copy(file, Path.Combine(output, Path.GetFileName(file)));
    }
}
