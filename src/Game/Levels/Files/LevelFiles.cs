using System.Globalization;

namespace Mirelglow;

/// <summary>The levels as content/levels holds them: a folder for each campaign, and one with trials of each mechanic.</summary>
public static class LevelFiles
{
    /// <summary>Levels outside the campaigns, to look at and to test. Their numbers lie above all others.</summary>
    public const string TrialFolder = "trials";
    public const string Ending = "*.level";

    static string? Folder
    {
        get
        {
            try
            {
                return Path.Combine(ContentFolder.Find(), "levels");
            }
            catch (DirectoryNotFoundException)
            {
                return null;
            }
        }
    }

    /// <summary>Files in the order of their numbers.</summary>
    public static IEnumerable<(int Number, string Path)> In(string folder) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, Ending).Select(path => (Number(path), path)).Order() : [];

    /// <summary>A file's name begins with the level's number: "07.level", "1003-cake.level".</summary>
    static int Number(string path)
    {
        ReadOnlySpan<char> name = Path.GetFileName(path.AsSpan());
        int digits = name.IndexOfAnyExceptInRange('0', '9');
        return int.TryParse(name[..Math.Max(digits, 0)], NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
    }

    /// <summary>Every campaign level, each on an object below the owner. A file with faults is named in the log and leaves its place empty.</summary>
    public static List<LevelParameters?> ReadCampaigns(SceneObject owner)
    {
        var levels = new List<LevelParameters?>();
        foreach (Campaign campaign in EnumText.Values<Campaign>())
            foreach (var (index, path) in In(Path.Combine(Folder ?? "", EnumText.Name(campaign))))
                levels.Add(Read(path, owner, campaign, index, levels.Count + 1));
        return levels;
    }

    /// <summary>A trial level by its number, or none. Its object survives scene changes.</summary>
    public static LevelConfig? ReadTrial(int number)
    {
        string? path = In(Path.Combine(Folder ?? "", TrialFolder)).FirstOrDefault(file => file.Number == number).Path;
        if (path == null) return null;
        var owner = new SceneObject("TrialLevels");
        Entity.KeepAcrossScenes(owner);
        return Read(path, owner, Campaign.None, number, number)?.levelConfig as LevelConfig;
    }

    static LevelParameters? Read(string path, SceneObject owner, Campaign campaign, int index, int indexTotal)
    {
        var level = new SceneObject(Path.GetFileNameWithoutExtension(path), owner).Add<LevelConfig>();
        var place = new LevelParameters { levelConfig = level, campaign = campaign, index = index, indexTotal = indexTotal };
        level.SetLevelParameters(place);
        bool isSound = true;
        LevelReader.Read(path, File.ReadAllText(path), level, place, (file, line, message) =>
        {
            isSound = false;
            Log.Error($"{file}:{line}: {message}");
        });
        if (isSound) return place;
        Entity.Destroy(level.Owner);
        return null;
    }
}
