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
    public void The_flag_leads_through_the_languages()
    {
        Assert.That(SignOf("LanguageButton"), Is.EqualTo("English"));
        Press("LanguageButton");
        Assert.That((SignOf("LanguageButton"), Localization.Get("Play")), Is.EqualTo(("Russian", "Играть")));
        Press("LanguageButton");
        Assert.That((SignOf("LanguageButton"), Localization.Get("Play")), Is.EqualTo(("English", "Play")));
    }

    [Test]
    public void The_picker_has_a_flag_for_each_language()
    {
        var holder = new SceneObject("Picker");
        var panel = holder.Add<LanguagePanel>();
        var template = new SceneObject("Flag");
        (panel.LanguageParentPanel, panel.LangaugeButtonPrefab) = (holder, template.Add<LanguageButton>());
        panel.Prepare(panel.ChangeLanguage);
        Assert.That(panel.languageButtonList.Select(button => button.langauge), Is.EqualTo(new[] { Language.English, Language.Russian }));
        Assert.That(panel.languageButtonList.Select(button => button.Owner.LocalPosition.X), Is.EqualTo(new[] { -46.5f, 46.5f }));
        panel.languageButtonList[1].SetLanguage();
        Assert.That(The.languageSetup.CurrentLanguage, Is.EqualTo(Language.Russian));
    }
}
