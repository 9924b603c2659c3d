namespace Mirelglow.Tests;

/// <summary>The small buttons that change volumes and the language.</summary>
public class SettingsButtonTests
{
    Host host;

    [SetUp]
    public void Start()
    {
        host = Host.Headless(scene: "Menu");
        host.Run(frames: 3);
    }

    [TearDown] public void End() => host.Dispose();

    void Press(string button)
    {
        host.Input.Tap(Stage.FindActive(button)!);
        host.Run(frames: 3);
    }

    static string SignOf(string button) => Stage.FindActive(button)!.Child("Sign")!.Get<SpriteWidget>()!.SpriteName;

    [Test]
    public void Sounds_and_music_are_muted_apart()
    {
        Press("SoundButton");
        Assert.That((SignOf("SoundButton"), SignOf("MusicButton"), SoundUtils.IsSoundMuted(), SoundUtils.IsMusicMuted()),
            Is.EqualTo(("sound-off", "music-on", true, false)));
        Press("SoundButton");
        Press("MusicButton");
        Assert.That((SignOf("SoundButton"), SignOf("MusicButton"), SoundUtils.IsSoundMuted(), SoundUtils.IsMusicMuted()),
            Is.EqualTo(("sound-on", "music-off", false, true)));
    }

    [Test]
    public void A_slider_changes_its_volume_and_follows_the_button()
    {
        var bar = new SceneObject("Bar").Add<ProgressBar>();
        bar.Owner.Add<MusicVolumeSlider>();
        Assert.That(bar.Value, Is.EqualTo(0.5f));
        bar.Value = 0.8f;
        Assert.That(SoundUtils.GetMusicVolume(), Is.EqualTo(0.8f));
        bar.Value = 0;
        Assert.That(SoundUtils.IsMusicMuted());
    }

    [Test]
    public void The_flag_switches_between_two_languages()
    {
        The.languageSetup.AllowedLaunguages.IntersectWith([Language.English, Language.Russian]);
        Assert.That(SignOf("LanguageButton"), Is.EqualTo("English"));
        Press("LanguageButton");
        Assert.That((SignOf("LanguageButton"), Localization.Get("Play")), Is.EqualTo(("Russian", "Играть")));
        Press("LanguageButton");
        Assert.That((SignOf("LanguageButton"), Localization.Get("Play")), Is.EqualTo(("English", "Play")));
    }

    [Test]
    public void With_more_languages_the_flag_opens_a_picker_of_them_all()
    {
        Assume.That(The.languageSetup.AllowsAtLeast(3), "This machine has fonts for two languages only.");
        Press("LanguageButton");
        host.Run(frames: 60);
        var flags = Stage.First<LanguagePickerPopup>()!.languagePanel!.languageButtonList;
        Assert.That(flags.Select(flag => flag.langauge), Is.EqualTo(The.languageSetup.GetAllowedLanguages()));

        host.Input.Tap(flags.Single(flag => flag.langauge == Language.Russian).Owner);
        host.Run(frames: 60);
        Assert.That((SignOf("LanguageButton"), Localization.Get("Play")), Is.EqualTo(("Russian", "Играть")));
        Assert.That(Stage.FindActive(nameof(LanguagePickerPopup)), Is.Null);
    }
}
