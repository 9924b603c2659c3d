namespace Mirelglow;

/// <summary>The volume of sound effects.</summary>
public sealed class GenericVolumeSlider : AbstractVolumeSlider
{
    public ProgressBar? slider;
    public Button? soundToggleButton;

    protected override ProgressBar? GetSlider() => slider.Alive();
    protected override void SetSlider(ProgressBar? slider) => this.slider = slider;
    protected override Button? GetToggleButton() => soundToggleButton.Alive();

    protected override void ToggleVolume() => SoundUtils.ToggleSound();
    protected override void SetVolume(float volume) => SoundUtils.SetSoundsVolume(volume);
    protected override float ShownVolume => SoundUtils.GetChannelVolume(SoundEffectType.Sounds);
    protected override bool IsMuted => SoundUtils.IsSoundMuted();
    protected override string IconName => "sound";

    protected override void DefaultFill()
    {
        base.DefaultFill();
        soundToggleButton ??= Get<Button>();
    }
}
