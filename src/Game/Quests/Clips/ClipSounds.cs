namespace Mirelglow;

/// <summary>The noises of a clip that plays beside the game's music. They are sounds like any other, and end with the stage.</summary>
[NeedsComponent(typeof(AudioSource))]
public sealed class ClipSounds : Component
{
    public required AudioClip sound;

    /// <summary>The clip calls it.</summary>
    public void PlaySounds()
    {
        var source = Get<AudioSource>()!;
        source.Volume = SoundUtils.GetChannelVolume(SoundEffectType.Sounds);
        SoundUtils.PlaySound(source, sound);
    }
}
