namespace Mirelglow;

/// <summary>A film that can be skipped.</summary>
public sealed class VideoControl : Component
{
    public VideoPlayer? video;
    /// <summary>At the end, and when it was skipped.</summary>
    public HandlerList onStop = new();
    /// <summary>Without one, any press skips.</summary>
    public Button? skipButton;
    /// <summary>The volume beside the film.</summary>
    public SceneObject? muteButton;
    [NotStored] public bool isEnded;

    protected override void OnCreated()
    {
        video ??= Get<VideoPlayer>();
        if (video != null) video.Ended += End;
        skipButton?.OnClick.Set(Stop);
    }

    protected override void OnFrame()
    {
        if (video.Alive() is { } film) film.Volume = SoundUtils.GetSoundsVolume();
        if (skipButton == null && Pointer.WentDown()) Stop();
    }

    public void PlayVideo() => video.Alive()?.Play();

    public void Stop()
    {
        video.Alive()?.Stop();
        End();
    }

    void End()
    {
        isEnded = true;
        onStop.Raise(this);
    }

    public void DisableVideo()
    {
        Stop();
        foreach (var part in new[] { video.Alive()?.Owner, skipButton.Alive()?.Owner, muteButton.Alive() })
            if (part != null) part.Active = false;
    }
}
