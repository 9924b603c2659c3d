/*
 * Ties the shared slider and mute button to the music channel; the base class calls these
 * overrides on creation, click and drag, then reads volume and mute state back to redraw.
 */
namespace Mirelglow;

/// <summary>The volume of the music.</summary>
public sealed class MusicVolumeSlider : AbstractVolumeSlider
{
    public Button? musicToggleButton;

    protected override Button? GetToggleButton() => musicToggleButton.Alive();

    protected override void ToggleVolume() => SoundUtils.ToggleMusic();
    protected override void SetVolume(float volume) => SoundUtils.SetMusicVolume(volume);
    protected override float ShownVolume => SoundUtils.GetChannelVolume(SoundEffectType.Music);
    protected override bool IsMuted => SoundUtils.IsMusicMuted();
    protected override string IconName => "music";

    protected override void DefaultFill()
    {
        base.DefaultFill();
        // Runs before the base class wires the click, so a button found here gets its handler too.
        musicToggleButton ??= Get<Button>();
    }
}
