/*
 * Ties the shared slider and mute button to the voices' volume, which the base class reads back
 * after each change.
 */
namespace Mirelglow;

/// <summary>The volume of voices.</summary>
public sealed class VoicesVolumeSlider : AbstractVolumeSlider
{
    /// <summary>
    /// When unset it is not looked up on this object, as the slider is, so no click is wired.
    /// </summary>
    public Button? toggleButton;

    protected override Button? GetToggleButton() => toggleButton.Alive();

    protected override void ToggleVolume() => SoundUtils.ToggleVoices();
    protected override void SetVolume(float volume) => SoundUtils.SetVoicesVolume(volume);
    protected override float ShownVolume => SoundUtils.GetVoicesVolume();
    protected override bool IsMuted => SoundUtils.IsVoicesMuted();
    protected override string IconName => "voice";
}
