using System.Globalization;

namespace Mirelglow;

/// <summary>The levels as content/levels holds them: a folder for each campaign, and one with trials of each mechanic.</summary>
public static class LevelFiles
{
    /// <summary>Levels outside the campaigns, to look at and to test. Their numbers lie above all others.</summary>
    public const string TrialFolder = "trials";

    const string Extension = ".level";

    public static bool IsLevel(string path) => path.EndsWith(Extension, StringComparison.Ordinal);

    static string Folder => Path.Combine(ContentFolder.Find(), "levels");

    /// <summary>The folder's levels in their order. Numbers have leading zeros, so that this is the order of names.</summary>
    public static string[] In(string folder)
    {
        if (!Directory.Exists(folder)) return [];
        string[] files = Directory.GetFiles(folder, "*" + Extension);
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }

    /// <summary>A file's name begins with the level's number: "07.level", "1003-cake.level".</summary>
    public static int Number(string path)
    {
        var name = Path.GetFileName(path.AsSpan());
        int digits = name.IndexOfAnyExceptInRange('0', '9');
        return int.TryParse(name[..Math.Max(digits, 0)], NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
    }

    /// <summary>
    /// Every campaign level, each on an object below the owner. A file with faults is named in the log and leaves its place empty.
    /// </summary>
    public static List<LevelParameters?> ReadCampaigns(SceneObject owner)
    {
        var levels = new List<LevelParameters?>();
        foreach (var campaign in EnumText.Values<Campaign>())
            foreach (string path in In(Path.Combine(Folder, EnumText.Name(campaign))))
                levels.Add(Read(path, owner, campaign, Number(path), levels.Count + 1));
        return levels;
    }

    /// <summary>The files of all campaigns, in the order in which they are played.</summary>
    public static IEnumerable<string> OfCampaigns() =>
        EnumText.Values<Campaign>().SelectMany(static campaign => In(Path.Combine(Folder, EnumText.Name(campaign))));

    public static string[] Trials() => In(Path.Combine(Folder, TrialFolder));

    /// <summary>The file of a level by its number over all campaigns, or of a trial.</summary>
    public static string? Find(int number) => OfCampaigns().ElementAtOrDefault(number - 1) ?? FindTrial(number);

    static string? FindTrial(int number) => Array.Find(Trials(), file => Number(file) == number);

    /// <summary>A trial level by its number, or none.</summary>
    public static LevelConfig? ReadTrial(int number) => FindTrial(number) is { } path ? ReadAlone(path) : null;

    /// <summary>Any file as a level outside the campaigns. Its object survives scene changes.</summary>
    public static LevelConfig? ReadAlone(string path)
    {
        var owner = new SceneObject("TrialLevels");
        KeepAcrossScenes(owner);
        return Read(path, owner, Campaign.None, Number(path), Number(path))?.levelConfig as LevelConfig;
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
        // Servers' patches and statistics name a level so.
        if (string.IsNullOrEmpty(level.id) && campaign != Campaign.None) level.id = $"{EnumText.Name(campaign)}-{index}";
        if (isSound) return place;
        Destroy(level.Owner);
        return null;
    }
}
