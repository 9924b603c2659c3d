using System.Collections;

namespace Mirelglow;

/// <summary>A sound with a source of its own that is a little different each time.</summary>
public sealed class SoundSettings : Component
{
    public SoundEffectType soundType = SoundEffectType.Sounds;
    public float volumeMin = 0.5f, volumeMax = 1;
    public float pitchMin = 0.75f, pitchMax = 1.5f;
    public float pitchModifier = 1;

    public void Play() { }
    public void Stop() { }
    public void SetPitchModifier(float pitchModifier) => this.pitchModifier = pitchModifier;
    public IEnumerator FadeIn(float speed) { yield break; }
    public IEnumerator FadeOut(float speed) { yield break; }
}
