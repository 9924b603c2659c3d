/*
 * Ties audio sources to the mixer of the current run. A source that starts its clip adds itself
 * here, and the frame's sound step passes its settings on until that clip ends. One-off sounds
 * skip that list: they go through one shared source, made when first needed.
 */
namespace Glow;

/// <summary>One run's mixer, its playing sources and the shared one.</summary>
sealed class AudioState
{
    const double SameClipSeconds = 0.1;
    const float LeastVolume = 0.01f;

    readonly List<AudioSource> playing = [];
    AudioSource? shared;
    AudioClip? lastClip;
    double lastTime;

    public AudioState()
    {
        var host = Host.Current;
        Mixer = new Mixer();
        // Without a device the clips must still end, so a silent mixer takes over and Update moves
        // its time on.
        if (!host.Platform.StartSound(Mixer.Mix)) Mixer = new Mixer { IsSilent = true };
        host.Steps.Add(FrameStep.Sound, Update);
    }

    public Mixer Mixer { get; }

    public void Add(AudioSource source)
    {
        if (!playing.Contains(source)) playing.Add(source);
    }

    void Update()
    {
        if (Mixer.IsSilent) Mixer.Advance(Clock.RealDelta);
        // Backwards, so that a removal shifts only sources already visited.
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            if (!playing[i].Follow()) playing.RemoveAt(i);
        }
    }

    public AudioSource? PlayOnce(AudioClip? clip, float volume)
    {
        volume *= Store.Get("Sound", 1f);
        if (clip == null || volume <= LeastVolume) return null;
        // A refused repeat leaves lastTime alone: of calls at 0, 0.06 and 0.12 s, the first and
        // third play.
        if (clip == lastClip && Clock.Real - lastTime < SameClipSeconds) return null;
        (lastClip, lastTime) = (clip, Clock.Real);
        if (shared == null)
        {
            var holder = new SceneObject("Sounds");
            Entity.KeepAcrossScenes(holder);
            shared = holder.Add<AudioSource>();
            // Lower than the default 128, so these outlast ordinary sources when voices run out.
            shared.Priority = 50;
        }
        shared.Pitch = 1;
        shared.PlayOnce(clip, volume);
        return shared;
    }
}
