namespace Mirelglow;

/// <summary>An option names something that the game does not have.</summary>
sealed class OptionException(string message) : Exception(message);

/// <summary>Where a run of the game begins: in a window, in a picture or in a measurement.</summary>
static class Opening
{
    /// <exception cref="OptionException"/>
    public static void Begin(Host host, StartOptions options)
    {
        if (options.Language is { } language) Speak(host, language);
        if (options.IsDeveloper)
        {
            GlobalLogic.EnableDeveloper();
            GlobalSetup.cheats = true;
        }
        GlobalSetup.testAds = options.HasTestAds;
        if (options.Popup is { } popup) ShowWhenLoaded(popup);
        if (options.Level is { } level) OpenLevel(level);
        else OpenScene(FirstScene(options));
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
            throw new OptionException($"There is no scene \"{name}\", known are {string.Join(", ", Stage.All.Select(entry => entry.Name))}.");
        Stage.LoadScene(name);
    }

    // As a new player would meet it. Trial levels are played like those of the editor: they belong to no campaign.
    static void OpenLevel(int number)
    {
        AllLevels.InitializeLevels();
        The.nextLevel = AllLevels.FindLevel(number) ?? throw new OptionException($"There is no level {number}.");
        The.gameKind = The.nextLevel.levelParameters!.campaign == Campaign.None ? GameKind.Editor : GameKind.Campaign;
        The.progress = The.setup.CreateDefaultSave();
        OpenScene(nameof(Scenes.Game));
    }

    static void ShowWhenLoaded(string name)
    {
        var show = PopupSamples.Find(name)
            ?? throw new OptionException($"There is no popup \"{name}\", known are {string.Join(", ", PopupSamples.Names)}.");
        // After the scene's own start, which registers its popups.
        Stage.Loaded += (_, _) => Engine.Post(show);
    }

    static void Speak(Host host, string language)
    {
        if (!Enum.TryParse(language, out Language known) || known is Language.None or Language.All)
            throw new OptionException($"There are no texts in \"{language}\", known are {string.Join(", ", Enum.GetNames<Language>().Skip(2))}.");
        // The game takes the system's language until the player chooses another.
        if (host.Platform is MemoryPlatform memory) memory.SystemLanguage = language;
    }
}
