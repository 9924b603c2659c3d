using System.Globalization;

namespace Mirelglow;

/// <summary>A clip in place of an advertisement. It covers everything, counts down, and can be left early without a reward.</summary>
[HookOrder(-100)]
public sealed class TestAd : Component
{
    public required VideoPlayer player;
    public required Button closeButton, rewardButton;
    /// <summary>The seconds that are left.</summary>
    public required LabelWidget countdown;
    public required SceneObject rewardHint;

    Action<bool>? closed;
    int shownSeconds = -1;
    bool isWatched;

    /// <param name="closed">Called once, with whether the player saw it to the end.</param>
    public void Begin(bool isRewarded, Action<bool> closed)
    {
        KeepAcrossScenes(Owner);
        this.closed = closed;
        closeButton.OnClick.Set(Close);
        rewardButton.OnClick.Set(Close);
        rewardHint.Active = isRewarded;
        // Whoever has switched off the music or the sounds wants no jingle either; between levels the game's own music goes on.
        player.Volume = isRewarded && SoundUtils.GetChannelVolume(SoundEffectType.Sounds) > 0 ? SoundUtils.GetMusicVolume() : 0;
        player.Ended += ShowEnd;
        player.Play();
    }

    public void Pause(bool paused)
    {
        if (paused) player.Pause();
        else if (!isWatched) player.Play();
    }

    void ShowEnd()
    {
        isWatched = rewardButton.Owner.Active = true;
        closeButton.Owner.Active = rewardHint.Active = countdown.Owner.Parent!.Active = false;
    }

    protected override void OnFrame()
    {
        int left = (int)Math.Ceiling((player.Clip?.Length ?? 0) - player.Time);
        if (left != shownSeconds) countdown.Text = (shownSeconds = left).ToString(CultureInfo.InvariantCulture);

        // No key reaches what lies behind, and a hasty Return does not cost the reward.
        if (Keys.Back || isWatched && Keys.WentDown(Key.Return))
        {
            Keys.Use(Key.Return);
            Close();
        }
        Keys.UseAll();
    }

    void Close()
    {
        var tell = closed;
        closed = null;
        Destroy(Owner);
        tell?.Invoke(isWatched);
    }
}
