namespace Mirelglow;

/// <summary>The volume of sound effects.</summary>
public sealed class GenericVolumeSlider : AbstractVolumeSlider
{
    public Button? soundToggleButton;
    /// <summary>In place of the button's click, which would be heard only when sounds go off.</summary>
    public AudioClip? switchedOnSound;

    protected override Button? GetToggleButton() => soundToggleButton.Alive();

    protected override void SetVolume(float volume) => SoundUtils.SetSoundsVolume(volume);
    protected override float ShownVolume => SoundUtils.GetChannelVolume(SoundEffectType.Sounds);
    protected override bool IsMuted => SoundUtils.IsSoundMuted();
    protected override string IconName => "sound";

    protected override void ToggleVolume()
    {
        SoundUtils.ToggleSound();
        if (!IsMuted) SoundUtils.PlaySound(switchedOnSound);
    }

    protected override void DefaultFill()
    {
        base.DefaultFill();
        soundToggleButton ??= Get<Button>();
    }
}
