using System.Collections;

namespace Mirelglow;

/// <summary>A sound with a source of its own that is a little different each time.</summary>
public sealed class SoundSettings : Component
{
    const float LeastFadeSpeed = 0.01f;

    public SoundEffectType soundType = SoundEffectType.Sounds;
    public float volumeMin = 0.5f, volumeMax = 1;
    public float pitchMin = 0.75f, pitchMax = 1.5f;
    public float pitchModifier = 1;

    AudioSource? source;

    protected override void OnCreated()
    {
        source = Get<AudioSource>();
        if (source == null) Log.Error("SoundSettings: no AudioSource for " + Name, this);
    }

    public void Play()
    {
        if (source == null)
            Log.Error("SoundSettings: source is null", this);
        else if (source.Clip == null)
            Log.Error("SoundSettings: source.clip is null", this);
        else
        {
            source.Volume = Between(volumeMin, volumeMax) * SoundUtils.GetChannelVolume(soundType);
            source.Pitch = Between(pitchMin, pitchMax) * pitchModifier;
            source.Play();
        }
    }

    static float Between(float min, float max) => min < max ? Rng.Effects.Range(min, max) : max;

    /// <summary>From the next <see cref="Play"/> on.</summary>
    public void SetPitchModifier(float modifier) => pitchModifier = modifier;

    public void Stop() => source?.Stop();

    /// <summary>For the caller to start as a routine.</summary>
    public IEnumerator FadeIn(float speed)
    {
        if (source == null) yield break;
        Play();
        float target = source.Volume;
        for (source.Volume = 0; source.Volume < target; source.Volume += Step(speed)) yield return null;
        source.Volume = target;
    }

    /// <summary>For the caller to start as a routine.</summary>
    public IEnumerator FadeOut(float speed)
    {
        if (source is not { Playing: true }) yield break;
        for (; source.Volume > 0; source.Volume -= Step(speed)) yield return null;
        source.Stop();
    }

    static float Step(float speed) => Math.Max(speed, LeastFadeSpeed) * (float)Clock.ScaledDelta;
}
