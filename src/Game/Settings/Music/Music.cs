using System.Collections;

namespace Mirelglow;

/// <summary>
/// The one player of background music; it lives through scene changes. It fades from one set of tracks to another over two
/// sources, and can return to where it was interrupted.
/// </summary>
public sealed class Music : Script
{
    public enum ClipSwitchKind { Instant = 0, FadeOverlap = 2 }

    sealed class Shared
    {
        public Music? Singleton;
        public Dictionary<MusicTrackKind, MusicConfig>? Musics;
        public readonly Holds Silence = new("music");
    }

    const float FadeOutSpeed = 0.8f;
    const float LeastFadeSpeed = 0.01f;
    /// <summary>Of the player's volume.</summary>
    const float VolumeBesideFanfare = 0.15f;
    /// <summary>Parts of that volume in a second.</summary>
    const float GiveWaySpeed = 4, ComeBackSpeed = 0.5f;

    /// <summary>The one that is heard; they change roles with each fade and track. Neither loops, so that the next can follow.</summary>
    public AudioSource? currentSource, secondSource;
    public ClipSwitchKind clipSwitchKind = ClipSwitchKind.FadeOverlap;
    /// <summary>Volume units in a second.</summary>
    public float fadeOverlapSpeed = 0.4f;

    [NotStored] public MusicConfig? CurrentTracks, BackupTracks;
    /// <summary>Seconds into the interrupted track.</summary>
    [NotStored] public float BackupTime;
    /// <summary>This object has become the player.</summary>
    [NotStored] public bool Master;

    RoutineHandle fade;
    /// <summary>Seconds that the fanfare still takes; like its sound they stand still while the window is hidden.</summary>
    float fanfareLeft;
    float room = 1;

    /// <summary>None until a <see cref="MusicManager"/> has started.</summary>
    public static Dictionary<MusicTrackKind, MusicConfig>? musics
    {
        get => Host.Current.State<Shared>().Musics;
        set => Host.Current.State<Shared>().Musics = value;
    }

    public static Music? singleton => Host.Current.State<Shared>().Singleton.Alive();

    /// <summary>Held by whatever brings music of its own. It fades out, and back in after the last hold.</summary>
    public static Holds Silence => Host.Current.State<Shared>().Silence;

    float Volume => SoundUtils.GetChannelVolume(SoundEffectType.Music) * room;

    /// <param name="keepPrevious">The interrupted music comes back with <see cref="RestorePrevious"/>, or when this one ends.</param>
    /// <param name="defaultMusicIndex">The track to begin with; below 0 the first.</param>
    /// <param name="custom">A special track of the set; 99 for none.</param>
    public static void Play(MusicTrackKind musicKind, bool keepPrevious = false, int defaultMusicIndex = -1,
        int custom = MusicConfig.NoCustomTrack)
    {
        if (musics == null)
            Log.Warning("Cannot play " + EnumText.Name(musicKind));
        else if (!musics.TryGetValue(musicKind, out var music))
            Log.Info("Unable to play music");
        else
        {
            music.customTrackNumber = custom;
            Play(music, keepPrevious, defaultMusicIndex);
        }
    }

    public static void Play(MusicConfig music, bool keepPrevious, int defaultMusicIndex)
    {
        PreconditionSingleton();
        singleton?.PlayPrivate(music, keepPrevious, defaultMusicIndex);
    }

    /// <summary>Makes sure that there is a player.</summary>
    public static void PreconditionSingleton()
    {
        if (singleton != null) return;
        if ((GuiSettings.instance?.prefabMusic ?? Assets.Load<Music>("Music")) is { } template) Spawn(template).RegisterSigleton();
    }

    public static void SetVolume(float volume)
    {
        if (singleton is not { } player) return;
        volume *= player.room;
        // A fade goes on from there.
        bool fades = player.fade.IsRunning;
        player.currentSource?.Volume = fades ? Math.Min(player.currentSource.Volume, volume) : volume;
        player.secondSource?.Volume = Math.Min(player.secondSource.Volume, volume);
    }

    /// <summary>Two tunes at once are noise: the music is hardly heard beside this one.</summary>
    public static void PlayFanfare(AudioClip? fanfare)
    {
        if (SoundUtils.PlaySound(fanfare) != null) singleton?.fanfareLeft = fanfare!.Length;
    }

    public static void RestorePrevious() => singleton?.RestorePreviousPrivate();

    public static void Stop(bool stopImmediate)
    {
        PreconditionSingleton();
        if (singleton is not { } player) return;
        player.fade.Stop();
        if (stopImmediate) player.StopPrivate();
        else player.fade = player.StartRoutine(player.FadeOut());
    }

    protected override void OnCreated() => RegisterSigleton();

    void RegisterSigleton()
    {
        if (Master) return;
        if (singleton != null)
        {
            Destroy(Owner);
            return;
        }
        currentSource ??= Get<AudioSource>();
        if (currentSource == null) Log.Error("Music: no audio source component", this);
        else currentSource.IgnoreListenerVolume = true;
        if (secondSource != null) secondSource.IgnoreListenerVolume = true;
        Host.Current.State<Shared>().Singleton = this;
        KeepAcrossScenes(Owner);
        Master = true;
        SoundUtils.InitSounds();
    }

    void PlayPrivate(MusicConfig music, bool keepPrevious, int defaultMusicIndex)
    {
        bool starts = false;
        if (CurrentTracks == null || CurrentTracks.CurrentTrack is not { } playing || !music.Stereo.Contains(playing))
        {
            if (keepPrevious) BackupMusic();
            CurrentTracks = music;
            if (!music.nextTrackOnScene) music.Reset(defaultMusicIndex);
            starts = true;
        }
        if (music.nextTrackOnScene)
        {
            music.SetNextTrack();
            starts = true;
        }
        // A special track of the same set may be heard.
        starts |= (fade.IsRunning ? secondSource : currentSource)?.Clip != CurrentTracks.SelectedClip;
        // One start for all reasons: a second one would cut the first one's fade.
        if (starts || music.HasCustomTrack) Play(0);
    }

    void BackupMusic()
    {
        BackupTracks = CurrentTracks;
        BackupTime = (float)(currentSource?.Position ?? 0);
    }

    void RestorePreviousPrivate()
    {
        if (BackupTracks == null) return;
        (CurrentTracks, BackupTracks) = (BackupTracks, null);
        Play(BackupTime);
    }

    void Play(float startTime)
    {
        if (CurrentTracks == null || currentSource == null) return;
        if (fade.IsRunning && secondSource != null)
        {
            fade.Stop();
            // The new track takes the place of what is hardly heard yet, or hardly any more.
            if (secondSource.Volume > currentSource.Volume) (currentSource, secondSource) = (secondSource, currentSource);
        }
        if (clipSwitchKind == ClipSwitchKind.FadeOverlap && secondSource != null && currentSource.Playing)
            fade = StartRoutine(FadeOverlap(startTime, fadeOverlapSpeed));
        else
            PlayStartInstant(startTime);
    }

    void PlayStartInstant(float startTime)
    {
        secondSource?.Stop();
        Start(currentSource!, startTime, Volume);
    }

    void Start(AudioSource source, float startTime, float volume)
    {
        source.Stop();
        source.Clip = CurrentTracks!.SelectedClip;
        source.Volume = volume;
        source.Position = startTime;
        source.Play();
    }

    IEnumerator FadeOverlap(float startTime, float speed)
    {
        speed = Math.Max(speed, LeastFadeSpeed);
        AudioSource old = currentSource!, next = secondSource!;
        Start(next, startTime, 0);
        // The player may change the volume meanwhile.
        while (next.Volume < Volume)
        {
            float step = speed * (float)Clock.ScaledDelta;
            next.Volume = Math.Min(Volume, next.Volume + step);
            old.Volume = Math.Max(0, old.Volume - step);
            yield return null;
        }
        (currentSource, secondSource) = (next, old);
        old.Stop();
    }

    IEnumerator FadeOut()
    {
        while (Lower(currentSource) | Lower(secondSource)) yield return null;
        StopPrivate();
    }

    static bool Lower(AudioSource? source)
    {
        if (source is not { Playing: true, Volume: > 0 }) return false;
        source.Volume -= FadeOutSpeed * (float)Clock.ScaledDelta;
        return true;
    }

    void StopPrivate()
    {
        CurrentTracks = null;
        BackupTracks = null;
        BackupTime = 0;
        currentSource?.Stop();
        secondSource?.Stop();
    }

    protected override void OnFrame()
    {
        if (!Master || currentSource == null) return;
        MakeRoom();
        if (fade.IsRunning || currentSource.Playing && currentSource.Position < currentSource.Clip!.RingsFrom) return;
        if (BackupTracks != null) RestorePreviousPrivate();
        else if (CurrentTracks != null) PlayNextTrack(CurrentTracks);
    }

    void PlayNextTrack(MusicConfig music)
    {
        if (music.PlayNextOnComplete && !music.HasCustomTrack) music.SetNextTrack();
        // The last chord rings on beside it.
        if (secondSource != null) (currentSource, secondSource) = (secondSource, currentSource);
        Start(currentSource!, 0, Volume);
    }

    void MakeRoom()
    {
        float passed = (float)Clock.RealDelta, wanted = Silence.Any ? 0 : fanfareLeft > 0 ? VolumeBesideFanfare : 1;
        fanfareLeft -= passed;
        if (room == wanted) return;
        room = wanted < room ? Math.Max(wanted, room - GiveWaySpeed * passed) : Math.Min(wanted, room + ComeBackSpeed * passed);
        SetVolume(SoundUtils.GetChannelVolume(SoundEffectType.Music));
    }
}
