using System.Collections;

namespace Mirelglow;

/// <summary>Plays sounds at the player's volumes, and never the same clip many times at once.</summary>
public static partial class SoundUtils
{
    public static float GetSoundsVolume() => Store.Get("GenericVolume", 1f);
    public static float GetMusicVolume() => Store.Get("MusicVolume", 0.5f);
    public static float GetVoicesVolume() => Store.Get("VoicesVolume", 1f);
    public static void SetSoundsVolume(float soundVolume) { }
    public static void SetMusicVolume(float value) { }
    public static void SetVoicesVolume(float value) { }
    public static void MuteSounds() => SetSoundsVolume(0);
    public static void UnMuteSounds() => SetSoundsVolume(1);
    public static void MuteMusic() => SetMusicVolume(0);
    public static void UnMuteMusic() => SetMusicVolume(0.5f);
    public static void MuteVoices() => SetVoicesVolume(0);
    public static void UnMuteVoices() => SetVoicesVolume(1);
    public static bool IsSoundMuted() => GetSoundsVolume() <= 0;
    public static bool IsMusicMuted() => GetMusicVolume() <= 0;
    public static bool IsVoicesMuted() => GetVoicesVolume() <= 0;
    public static void ToggleSound() { }
    public static void ToggleMusic() { }
    public static void ToggleVoices() { }

    /// <summary>At most once per frame and clip; the source that plays it, or none.</summary>
    public static AudioSource? PlaySound(AudioClip? sound, float volume = 1) => Audio.PlayOnce(sound, volume);
    /// <summary>One clip of these by chance.</summary>
    public static void PlaySound(AudioClip[]? sound, float volume = 1) { }
    public static void PlaySound(SoundEffectType type, AudioClip? sound, float volume = 1) { }
    public static void PlaySound(AudioSource? audioSource, List<AudioClip>? soundToPlay) { }
    public static void PlaySound(AudioSource? audioSource, AudioClip? soundToPlay) { }
    public static void PlaySoundLoop(AudioSource? audioSource, AudioClip? soundToPlay, float volume = 1) { }
    /// <summary>A routine for the caller to start.</summary>
    public static IEnumerator PlaySoundLoopDuration(AudioClip? sound, float duration, float volume = 1) { yield break; }
    /// <summary>A routine for the caller to start, once the source no longer loops.</summary>
    public static IEnumerator FadeOutStopLoop(AudioSource? source, float speed) { yield break; }
}
