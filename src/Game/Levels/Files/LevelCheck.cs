/*
 * Checks the level folders of the content and reports what it finds through the ContentFault
 * callback, with file and line. Check goes through the folders: file numbers must run without
 * gaps, a campaign must agree with ProjectConfig and give star marks, and the scenes a level names
 * must exist. CheckLevel then reads each file with the same LevelReader that the game uses and
 * applies the rules for playable levels to the result. Nothing is kept between levels.
 */
namespace Mirelglow;

/// <summary>The content build reads every level with this, so that a mistake is found where it was written.</summary>
sealed class LevelCheck : IContentCheck
{
    public void Check(string folder, IContentIndex index, ContentFault fault)
    {
        string levels = Path.Combine(folder, "levels");
        if (!Directory.Exists(levels)) return;
        foreach (string place in Directory.GetDirectories(levels).Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileName(place);
            string[] files = LevelFiles.In(place);
            // Trials count from 1001 and belong to no campaign, so they need neither an entry in
            // the configuration nor star marks.
            if (name == LevelFiles.TrialFolder)
                CheckNumbers(files, 1001, fault);
            else if (EnumText.TryParse(name, out Campaign campaign))
            {
                CheckNumbers(files, 1, fault);
                CheckCount(campaign, files.Length, index, fault);
                foreach (string path in files) CheckMarks(path, fault);
            }
            else
                fault(place, 1, $"there is no campaign '{name}'");
            foreach (string path in files)
            {
                CheckLevel(path, fault);
                CheckScenes(path, Path.Combine(folder, "scenes"), fault);
            }
        }
    }

    /// <summary>
    /// The files come sorted by name, so the file at place i must have the number first + i. With
    /// 01, 02 and 04 the third file should be 3, and level 3 is reported. It stops there, because
    /// one gap shifts all later files and each would be reported again.
    /// </summary>
    static void CheckNumbers(string[] files, int first, ContentFault fault)
    {
        for (int i = 0; i < files.Length; i++)
            if (LevelFiles.Number(files[i]) != first + i)
            {
                fault(files[i], 1, $"level {first + i} is missing or there twice");
                return;
            }
    }

    /// <summary>The configuration knows the number of levels before any is read.</summary>
    static void CheckCount(Campaign campaign, int files, IContentIndex index, ContentFault fault)
    {
        if (index.Template("ProjectConfig", fault) is not { } config) return;
        var count = Entry(nameof(ProjectConfig.levelCount), "key");
        // The values are compared as text. If the campaign has no entry, count is null, which
        // differs from any number, and the fault is put at the line of the configuration itself.
        if (count?["value"] != $"{files}")
            fault(config.File, (count ?? config).Line,
                $"{campaign} has {files} levels, but levelCount says {count?["value"] ?? "nothing"}");
        if (Entry(nameof(ProjectConfig.campaignConfigs), nameof(CampaignConfig.campaign)) == null)
            fault(config.File, config.Line, $"{campaign} has no entry in campaignConfigs: nobody would ever be led there");

        // Gives the last item for the campaign when there are several, and null when the list
        // itself is missing.
        ContentNode? Entry(string list, string key) =>
            config.Children.Find(part => part.Name == list)?.Children.FindLast(item => item[key] == EnumText.Name(campaign));
    }

    /// <summary>The map's neighbours score by them too, and the server reads no more of a level than this line.</summary>
    static void CheckMarks(string path, ContentFault fault)
    {
        // Words still includes the name of the line, so four words are "score" and its three
        // numbers. The game itself also reads a shorter score line; this demand is made only of
        // campaign levels.
        if (!LevelEntry.Read(path, File.ReadAllText(path), fault).Exists(static entry => entry is { Name: "score", Head.Words: [_, _, _, _] }))
            fault(path, 1, "the level needs the marks of its three stars, like score 12000 1.3 1.6");
    }

    /// <summary>A level whose intro is missing could not be started.</summary>
    static void CheckScenes(string path, string scenes, ContentFault fault)
    {
        foreach (var entry in LevelEntry.Read(path, File.ReadAllText(path), fault))
            if (entry is { Name: "intro" or "outro", Head.Words: [_, var scene, ..] } && !HasScene(scenes, scene))
                entry.Head.Error($"there is no scene '{scene}'");
    }

    /// <summary>
    /// The pattern only narrows the search, at any depth of subfolders; the comparison then wants
    /// the exact name, including its case.
    /// </summary>
    static bool HasScene(string scenes, string name) =>
        Directory.Exists(scenes) && Directory.EnumerateFiles(scenes, "*.xml", SearchOption.AllDirectories)
            .Any(file => Path.GetFileName(file) == name + ".xml");

    public static void CheckLevel(string path, ContentFault fault)
    {
        // The level and its LevelParameters serve only this check and are dropped afterwards.
        var level = new LevelConfig();
        bool isReadable = true;
        // The callback is wrapped to learn whether anything was reported, since Read returns
        // nothing.
        LevelReader.Read(path, File.ReadAllText(path), level, new LevelParameters(), (file, line, message) =>
        {
            isReadable = false;
            fault(file, line, message);
        });
        // After a reading fault parts of the level may be missing or 0, and the rules below would
        // report mere consequences of it.
        if (!isReadable) return;
        foreach (string problem in Problems(level)) fault(path, 1, problem);
        GoalCheck.Check(level, LevelEntry.Read(path, File.ReadAllText(path), fault));
    }

    /// <summary>What would make the level impossible, or odd to play.</summary>
    static IEnumerable<string> Problems(LevelConfig level)
    {
        // Several of these can be reported for one level, but LevelProblems.Find adds one at most.
        if (level.WinCondition == WinCondition.None) yield return "the level has no goal";
        if (level.secondStarKoef >= level.thirdStarKoef) yield return "the third star must want more than the second";
        if (level.numberOfColours is < 3 or > 6) yield return "a level has three to six colours";
        // Goals are named at their own lines.
        if (LevelProblems.Find(level) is not (LevelProblem.None or LevelProblem.Goal) and var problem) yield return Words(problem);
    }

    /// <summary>
    /// The last case covers whatever LevelProblem has no words of its own, so a new member needs a
    /// case here to be described properly.
    /// </summary>
    static string Words(LevelProblem problem) => problem switch
    {
        LevelProblem.NoSquares => "the board needs three squares at least",
        LevelProblem.Held => "no two neighbours on the board can change places",
        LevelProblem.Teleport => "a teleport leads to no square",
        LevelProblem.Cake => "a cake needs empty squares ('_') to its right, below and between",
        LevelProblem.Limit => "the level needs moves or time",
        _ => "the board may never come to rest",
    };
}
