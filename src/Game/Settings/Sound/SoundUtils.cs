using System.Collections;

namespace Mirelglow;

/// <summary>
/// Plays sounds at the player's volumes. A cascade asks for the same clip many times at once: it is heard once per frame,
/// and one of a group of clips at most every fiftieth of a second.
/// </summary>
public static class SoundUtils
{
    const float LeastVolume = 0.01f;
    const float UsualMusicVolume = 0.5f;
    const double ArrayPauseSeconds = 0.02;

    sealed class Guards
    {
        public readonly Dictionary<AudioClip, long> LastPlayFrame = [];
        public readonly Dictionary<AudioClip[], double> LastPlayFrameArray = [];
    }

    /// <summary>Applies the stored volumes at the start.</summary>
    public static void InitSounds()
    {
        SetSoundsVolume(GetSoundsVolume());
        SetMusicVolume(GetMusicVolume());
    }

    public static float GetSoundsVolume() => Prefs.GetFloat(PrefsKind.GenericVolume, 1);
    public static float GetMusicVolume() => Prefs.GetFloat(PrefsKind.MusicVolume, UsualMusicVolume);
    public static float GetVoicesVolume() => Prefs.GetFloat(PrefsKind.VoicesVolume, 1);

    public static void SetSoundsVolume(float soundVolume)
    {
        // The listener only mutes, also what plays already: every sound has this volume itself. So a loop that plays follows the slider
        // only to silence. Music doesn't listen to it.
        Audio.ListenerVolume = soundVolume > 0 ? 1 : 0;
        Keep(PrefsKind.GenericVolume, soundVolume);
    }

    public static void SetMusicVolume(float value)
    {
        Music.SetVolume(value);
        Keep(PrefsKind.MusicVolume, value);
    }

    public static void SetVoicesVolume(float value) => Keep(PrefsKind.VoicesVolume, value);

    static void Keep(PrefsKind channel, float volume)
    {
        Prefs.SetFloat(channel, volume);
        Prefs.Save();
    }

    public static void MuteSounds() => SetSoundsVolume(0);
    public static void UnMuteSounds() => SetSoundsVolume(1);
    public static void MuteMusic() => SetMusicVolume(0);
    public static void UnMuteMusic() => SetMusicVolume(UsualMusicVolume);
    public static void MuteVoices() => SetVoicesVolume(0);
    public static void UnMuteVoices() => SetVoicesVolume(1);

    public static bool IsSoundMuted() => GetSoundsVolume() <= 0;
    public static bool IsMusicMuted() => GetMusicVolume() <= 0;
    public static bool IsVoicesMuted() => GetVoicesVolume() <= 0;

    public static void ToggleSound() => SetSoundsVolume(IsSoundMuted() ? 1 : 0);
    public static void ToggleMusic() => SetMusicVolume(IsMusicMuted() ? UsualMusicVolume : 0);
    public static void ToggleVoices() => SetVoicesVolume(IsVoicesMuted() ? 1 : 0);

    /// <summary>The player's volume for this kind of sound, times the game's own.</summary>
    public static float GetChannelVolume(SoundEffectType type) => type switch
    {
        SoundEffectType.Voices => GetVoicesVolume(),
        SoundEffectType.Sounds => GetSoundsVolume() * (VolumeSettings.Instance?.GetSoundVolume() ?? 1),
        SoundEffectType.Music => GetMusicVolume() * (VolumeSettings.Instance?.GetMusicVolume() ?? 1),
        _ => 1,
    };

    /// <summary>At most once per frame and clip. Answers the source that plays it, or none.</summary>
    public static AudioSource? PlaySound(AudioClip? sound, float volume = 1) => PlaySound(SoundEffectType.Sounds, sound, volume);

    public static AudioSource? PlaySound(SoundEffectType type, AudioClip? sound, float volume = 1) =>
        IsAllowedToPlayNowAndUpdate(sound) ? Audio.PlayOnce(sound, volume * GetChannelVolume(type)) : null;

    /// <summary>One of these clips by chance.</summary>
    public static void PlaySound(AudioClip[]? sound, float volume = 1)
    {
        if (IsAllowedToPlayNowAndUpdate(sound) && sound is { Length: > 0 })
            Audio.PlayOnce(sound[Rng.Effects.Range(0, sound.Length)], volume * GetChannelVolume(SoundEffectType.Sounds));
    }

    /// <summary>One of these clips by chance, on this source.</summary>
    public static void PlaySound(AudioSource? audioSource, List<AudioClip>? soundToPlay)
    {
        if (soundToPlay is { Count: > 0 }) PlaySound(audioSource, soundToPlay[Rng.Effects.Range(0, soundToPlay.Count)]);
    }

    /// <summary>On this source, as loud as it is set; without a source like any other sound.</summary>
    public static void PlaySound(AudioSource? audioSource, AudioClip? soundToPlay)
    {
        if (audioSource == null)
        {
            PlaySound(soundToPlay);
            return;
        }
        audioSource.Clip = soundToPlay;
        audioSource.Play();
    }

    /// <summary>Nothing starts while sounds are muted, and a later unmuting does not start it.</summary>
    public static void PlaySoundLoop(AudioSource? audioSource, AudioClip? soundToPlay, float volume = 1)
    {
        if (audioSource == null || soundToPlay == null)
        {
            Log.Error("No AudioSource/AudioClip provided for looped playback");
            return;
        }
        volume *= GetChannelVolume(SoundEffectType.Sounds);
        if (volume <= LeastVolume) return;
        audioSource.Clip = soundToPlay;
        audioSource.Volume = volume;
        audioSource.Loop = true;
        audioSource.Play();
    }

    /// <summary>Plays the clip again and again for so many seconds. For the caller to start as a routine.</summary>
    public static IEnumerator PlaySoundLoopDuration(AudioClip? sound, float duration, float volume = 1)
    {
        volume *= GetChannelVolume(SoundEffectType.Sounds);
        if (Audio.PlayOnce(sound, volume) is not { } source) yield break;
        bool looped = source.Loop;
        source.Clip = sound;
        source.Volume = volume;
        source.Loop = true;
        source.Play();
        try
        {
            for (; duration > 0; duration -= (float)Clock.ScaledDelta) yield return null;
        }
        finally                                                        // the source outlives the caller and its scene
        {
            source.Stop();
            source.Loop = looped;
        }
    }

    /// <summary>
    /// For the caller to start as a routine, after switching the source's looping off: a loop that begins again ends the fade.
    /// </summary>
    public static IEnumerator FadeOutStopLoop(AudioSource? source, float speed)
    {
        if (!IsFading(source)) yield break;
        // A loop is as loud at its end as anywhere: it has to be silent by then.
        speed = Math.Max(speed, source!.Volume / (source.Clip!.Length - (float)source.Position));
        while (IsFading(source) && source!.Volume > LeastVolume)
        {
            source.Volume -= speed * (float)Clock.ScaledDelta;
            yield return null;
        }
        if (IsFading(source)) source!.Stop();
    }

    static bool IsFading(AudioSource? source) => source != null && !source.Loop && source.Playing;

    public static bool IsAllowedToPlayNowAndUpdate(AudioClip? sound)
    {
        if (sound == null) return false;
        var last = Host.Current.State<Guards>().LastPlayFrame;
        bool isAllowed = !last.TryGetValue(sound, out long frame) || frame < Clock.Frame;
        last[sound] = Clock.Frame;
        return isAllowed;
    }

    /// <summary>A refused request counts too: a steady stream stays silent until it pauses.</summary>
    public static bool IsAllowedToPlayNowAndUpdate(AudioClip[]? sounds)
    {
        if (sounds == null) return false;
        var last = Host.Current.State<Guards>().LastPlayFrameArray;
        bool isAllowed = !last.TryGetValue(sounds, out double time) || time + ArrayPauseSeconds < Clock.Real;
        last[sounds] = Clock.Real;
        return isAllowed;
    }
}
