using static Mirelglow.Tests.Travel;

namespace Mirelglow.Tests;

/// <summary>The story's films: whatever happens to one, the story goes on from it, once.</summary>
public class ClipTests
{
    const int Minute = 3600;

    int ends;

    [SetUp] public void Forget() => ends = 0;

    VideoPopup Play(Host host, EQuestType quest, bool gameMusicOff = true)
    {
        VideoPopup.ShowPopup(quest, () => ends++, gameMusicOff, pauseOnly: false);
        host.Run(2);
        return host.UntilPopup<VideoPopup>();
    }

    [TestCase(EQuestType.MirelCauldron), TestCase(EQuestType.MirelPotion1), TestCase(EQuestType.MirelMagic3),
        TestCase(EQuestType.MirelPotion2)]
    public void A_clip_runs_to_its_end_and_every_track_finds_its_part(EQuestType quest)
    {
        using var host = Open("Map2", reached: 5);
        var player = Play(host, quest).videoPlayer;
        var (clip, stage) = (player.Clip!, player.Owner.Children[0]);
        Assert.That(Music.Silence.Any, Is.EqualTo(quest != EQuestType.MirelCauldron), "the opening has only noises");
        Assert.That(clip.Tracks.Select(track => track.Path).Where(path => stage.Child(path) == null), Is.Empty);
        host.Run((int)(clip.Length * 60) - 30);
        Assert.That(ends, Is.Zero);
        host.Run(90);
        Assert.That((ends, IngamePopupGeneral.PopupsShown()), Is.EqualTo((1, false)));
    }

    [Test] public void The_bags_album_shows_what_was_found_and_plays_the_clips_again()
    {
        using var host = Open("Map6", reached: 40);
        StoryOrder.CatchUp(Campaign.None);
        InventoryPopup.ShowPopup(TabType.Custom4, null);
        host.Input.Tap(host.UntilPopup<InventoryPopup>().tabControl!.tabs.Find(static tab => tab.GetTabType() == TabType.Custom6)!);
        host.Run(30);
        var album = Stage.First<UnlockedView>()!.items;
        Assert.That(album.ConvertAll(item => item.icon.Sprite!.Name),
            Does.Contain("Kettle").And.Contain("hat").And.Contain("thing-unknown").And.Not.Contain("rift"));
        var clips = album.FindAll(item => item.button.IsEnabled);
        Assert.That(clips, Has.Count.EqualTo(3), "the opening, the pudding and the hat");
        host.Input.Tap(clips[^1].button);
        var clip = host.UntilPopup<VideoPopup>();
        host.Run(60);
        Assert.That(clip.videoPlayer is { IsPlaying: true, Clip.Name: var name } && name.Contains("Hat", StringComparison.Ordinal));
        host.Input.Tap(clip.CloseButton!);
        host.Run(60);
        Assert.That((TopPopup<InventoryPopup>() != null, SoundUtils.GetMusicVolume()), Is.EqualTo((true, 0.5f)));
    }

    [TestCase("button"), TestCase("escape"), TestCase("like any popup"), TestCase("no clip")]
    public void A_clip_that_is_skipped_or_missing_ends_once(string how)
    {
        using var host = Open("Map2", reached: 5);
        if (how == "no clip") VideoPopup.ShowPopup(EQuestType.MirelMop, () => ends++, gameMusicOff: true, pauseOnly: false);
        else if (Play(host, EQuestType.MirelPotion1) is var popup && how == "button") host.Input.Tap(popup.CloseButton!);
        else if (how == "escape") host.Input.Back();
        else IngamePopupGeneral.CloseAll();
        host.Run(10);
        Assert.That(ends, Is.EqualTo(1));
        host.Run(900);
        Assert.That((ends, IngamePopupGeneral.PopupsShown()), Is.EqualTo((1, false)));
    }

    [TestCase(true, 0.4f, 0.5f, 0.4f, 0f), TestCase(true, 0.4f, 0f, 0.4f, 0f), TestCase(true, 0f, 1f, 0f, 0f),
        TestCase(false, 0.4f, 1f, 0f, 0.4f)]
    public void Its_sound_follows_the_setting_for_music_and_changes_no_setting(bool gameMusicOff,
        float music, float sounds, float ofClip, float ofMusic)
    {
        using var host = Open("Map2", reached: 5);
        SoundUtils.SetMusicVolume(music);
        SoundUtils.SetSoundsVolume(sounds);
        host.Run(300);
        var popup = Play(host, EQuestType.MirelPotion1, gameMusicOff);
        host.Run(30);
        Assert.That((popup.audioSource.Volume, Music.singleton!.currentSource!.Volume), Is.EqualTo((ofClip, ofMusic)));
        popup.Close();
        host.Run(150);
        Assert.That((Music.singleton.currentSource.Volume, SoundUtils.GetSoundsVolume(), Audio.ListenerVolume),
            Is.EqualTo((music, sounds, MathF.Ceiling(sounds))));
    }

    [Test]
    public void A_new_player_sees_the_opening_and_then_the_marsh()
    {
        using var host = Open("Menu", reached: 1);
        host.UntilMenuIsReady();
        host.Input.Tap(MainMenuUi.instance!.playButton!);
        Assert.That(host.UntilPopup<VideoPopup>().videoPlayer.Clip!.Name, Is.EqualTo("Opening"));
        host.Until(() => Stage.ActiveName == "Map1", Minute);
    }

    [Test]
    public void Who_has_found_the_cauldron_is_not_shown_the_opening_again()
    {
        using var host = Open("Menu", reached: 1);
        host.UntilMenuIsReady();
        The.progress!.citybuilderProgress.doneQuests[EQuestType.MirelCauldron] = new QuestStats { doneCount = 1 };
        host.Input.Tap(MainMenuUi.instance!.playButton!);
        host.Run(20);
        Assert.That(IngamePopupGeneral.PopupsShown(), Is.False);
        host.Until(() => Stage.ActiveName == "Map1", Minute);
    }
}
