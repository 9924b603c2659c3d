namespace Mirelglow;

/// <summary>Plays a sound when its scene starts.</summary>
public sealed class RandomSoundPlayer : Component
{
    public AudioClip? sound;
    /// <summary>One of these by chance in place of <see cref="sound"/>.</summary>
    public AudioClip[] randomSounds = [];
    /// <summary>Seconds to wait.</summary>
    public float timeOut;

    protected override void OnSceneStart()
    {
        if (Math.Abs(timeOut) < 0.0001f) Play();
        else CallLater(Play, timeOut);
    }

    void Play() => SoundUtils.PlaySound(randomSounds.Length > 0 ? randomSounds[Rng.Effects.Range(0, randomSounds.Length)] ?? sound : sound);
}
