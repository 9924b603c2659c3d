namespace Mirelglow;

/// <summary>An option names something that the game does not have.</summary>
sealed class OptionException(string message) : Exception(message);

/// <summary>Where a run of the game begins: in a window, in a picture or in a measurement.</summary>
static class Opening
{
    /// <exception cref="OptionException"/>
    public static void Begin(Host host, StartOptions options)
    {
        SetUp(host, options);
        if (options.Popup is { } popup) ShowWhenLoaded(popup);
        if (options.Level is { } level) OpenLevel(level, options.LevelFile);
        else OpenScene(FirstScene(options));
    }

    /// <summary>All that comes before the first scene.</summary>
    /// <exception cref="OptionException"/>
    public static void SetUp(Host host, StartOptions options)
    {
        host.Log.IsQuiet = !options.IsDeveloper;
        if (options.Language is { } language) Speak(language);
        if (options.IsDeveloper)
        {
            GlobalLogic.EnableDeveloper();
            GlobalSetup.cheats = true;
        }
        QualityDetection.RestoreChoice();
        GlobalSetup.testAds = options.HasTestAds;
        GlobalSetup.skipAds = options.SkipsAds;
        if (options.Reached is { } reached && !MadeUpProgress.TryReach(reached, withStory: true))
            throw new OptionException($"There is no level {reached} to reach.");
        if (options.Village is { } stage) CommonScript.StartCoroutine(MadeUpVillage.PutAllRoutine(stage));
    }

    public static string FirstScene(StartOptions options) => options switch
    {
        { Level: not null } => nameof(Scenes.Game),
        { Scene: { } scene } => scene,
        { Popup: not null } => PopupSamples.Scene,
        _ => nameof(Scenes.Loader),
    };

    static void OpenScene(string name)
    {
        if (!Stage.Has(name))
            throw new OptionException(
                $"There is no scene \"{name}\", known are {string.Join(", ", Stage.All.Select(entry => entry.Name))}.");
        Stage.LoadScene(name);
    }

    // As a new player would meet it, unless a progress was made up. Trial levels are played like those of the editor:
    // they belong to no campaign.
    static void OpenLevel(int number, string? file)
    {
        AllLevels.InitializeLevels();
        The.nextLevel = (file != null ? LevelFiles.ReadAlone(Checked(file)) : AllLevels.FindLevel(number))
            ?? throw new OptionException($"There is no level {number}.");
        The.gameKind = The.nextLevel.levelParameters!.campaign == Campaign.None ? GameKind.Editor : GameKind.Campaign;
        // What a trial is about is too long for a title.
        if (The.gameKind == GameKind.Editor) The.nextLevel.description = The.nextLevel.Owner.Name;
        The.progress ??= The.setup.CreateDefaultSave();
        OpenScene(nameof(Scenes.Game));
    }

    /// <summary>A level file that the content build would let pass.</summary>
    /// <exception cref="OptionException"/>
    public static string Checked(string levelFile)
    {
        if (!File.Exists(levelFile)) throw new OptionException($"There is no file {levelFile}.");
        var faults = new List<string>();
        LevelCheck.CheckLevel(levelFile, (file, line, message) => faults.Add($"{file}:{line}: {message}"));
        return faults.Count == 0 ? levelFile : throw new OptionException(string.Join('\n', faults));
    }

    public static OptionException NoSuchPopup(string name) =>
        new($"There is no popup \"{name}\", known are {string.Join(", ", PopupSamples.Names)}.");

    static void ShowWhenLoaded(string name)
    {
        var show = PopupSamples.Find(name) ?? throw NoSuchPopup(name);
        // After the scene's own start, which registers its popups.
        Stage.Loaded += (_, _) => Engine.Post(show);
    }

    // As if the player had chosen it in an earlier run.
    static void Speak(string language)
    {
        if (!Localization.knownLanguages.Contains(language))
            throw new OptionException($"There are no texts in \"{language}\", known are {string.Join(", ", Localization.knownLanguages)}.");
        Localization.language = language;
    }
}
