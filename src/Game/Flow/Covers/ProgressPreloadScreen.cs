namespace Mirelglow;

/// <summary>A cover whose spinner and bar appear once the screen is covered.</summary>
public abstract class ProgressPreloadScreen : PreloadScreen
{
    const float ProgressFadeTime = 0.3f;

    public Widget? Loader;
    public ProgressBar? LoadingProgress;
    public float OpenAnimationTime = 0.5f, CloseAnimationTime = 0.4f;

    /// <summary>The screen is covered.</summary>
    public event Action? onAnimationCompleted;

    /// <summary>The screen is free again.</summary>
    public event Action? onAnimationFinishCompleted;

    Widget? Bar => LoadingProgress.Alive()?.Get<Widget>();

    protected void HideProgress()
    {
        Loader?.Alpha = 0;
        if (Bar is { } bar) bar.Alpha = 0;
        SetProgress(0);
    }

    /// <param name="shown">Called when the spinner stands there, or at once where there is none.</param>
    protected void ShowProgress(Action shown, bool isSpinnerSeen = true)
    {
        onAnimationCompleted?.Invoke();
        if (Bar is { } bar) Fade(bar, 0, 1, ProgressFadeTime);
        if (Loader == null) shown();
        else Fade(Loader, 0, isSpinnerSeen ? 1 : 0, ProgressFadeTime).OnFinished.SetOnce(shown);
    }

    protected void HideProgress(float seconds, float delay = 0)
    {
        if (Loader != null) Fade(Loader, Loader.Alpha, 0, seconds, delay);
        if (Bar is { } bar) Fade(bar, bar.Alpha, 0, seconds, delay);
    }

    protected void Finish()
    {
        onAnimationFinishCompleted?.Invoke();
        LoadFinished();
    }

    protected override void _SetProgress(float progress) => LoadingProgress?.Value = progress;

    protected static Tween Fade(Region target, float from, float to, float seconds, float delay = 0)
    {
        var tween = TweenAlpha.Begin(target.Owner, seconds, to);
        (tween.from, tween.Delay) = (from, delay);
        tween.Reset();
        return tween;
    }
}
