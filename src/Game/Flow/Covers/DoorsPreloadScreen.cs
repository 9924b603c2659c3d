/*
 * Shuts two doors, has the scene loaded behind them and opens them again, holding them shut longer
 * while an advertisement runs. OnCreated may start the advertisement and its timer;
 * _StartAnimation moves the doors and calls LoadStarted once the progress display has faded in.
 * When the scene has come, OnLevelWasLoadedNew waits out the rest of bannerAdTimer before the base
 * class plans the opening. Without that timer the scene alone decides.
 */
using System.Globalization;
using System.Numerics;

namespace Mirelglow;

/// <summary>Two doors slide shut over the old scene and open on the new one.</summary>
public sealed class DoorsPreloadScreen : ProgressPreloadScreen
{
    public required Widget TopDoor, BottomDoor, Background;
    /// <summary>The upper door comes from the left.</summary>
    public bool TopFromSide;
    public bool ShowRotLoader = true;
    /// <summary>Where the doors stand when they are shut.</summary>
    public float topOffset = -10, bottomOffset = 47;
    public Localize? hintText;

    /// <summary>How long an advertisement keeps the doors shut at least.</summary>
    Timer? bannerAdTimer;

    Vector3 TopShut => new(0, topOffset, 0);
    /// <summary>
    /// ScreenSize is read anew at each use, so the opening follows a window resized since the
    /// shutting.
    /// </summary>
    Vector3 TopOpen => TopFromSide ? new(-ScreenSize.X, 0, 0) : new(0, ScreenSize.Y, 0);
    Vector3 BottomShut => new(0, bottomOffset, 0);
    Vector3 BottomOpen => new(0, -ScreenSize.Y, 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        ShowBannerAd();
        ShowHint();
    }

    void ShowBannerAd()
    {
        // Leaves bannerAdTimer null, and with it both progress and opening depend on the scene
        // only.
        if (EngineAdManager.GetConfig(VideoAdsPlace.LoadingScreen) is not { } ad || Wealth.IsNoAdsAccount()) return;
        EngineAdManager.ShowAd(VideoAdsPlace.LoadingScreen, static _ => { });
        bannerAdTimer = new Timer(ad.limitAtOnce);
    }

    void ShowHint()
    {
        if (hintText == null || Localization.Get("HintCount") is not { Length: > 0 } text) return;
        // Text that is no number counts as -1 and, like 0, ends in an empty key.
        int count = int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : -1;
        hintText.Key = count < 1 ? "" : "Hint" + Rng.Effects.Range(1, count + 1);
        hintText.Apply();
    }

    protected override void _StartAnimation()
    {
        Detach();
        HideProgress();
        Fade(Background, 0, 1, CloseAnimationTime);
        Move(TopDoor, TopOpen, TopShut, CloseAnimationTime);
        Move(BottomDoor, BottomOpen, BottomShut, CloseAnimationTime).OnFinished.SetOnce(() => ShowProgress(LoadStarted, ShowRotLoader));
    }

    protected override void _EndAnimation()
    {
        GuiBase.ResizeScreen();
        HideProgress(OpenAnimationTime);
        Fade(Background, 1, 0, OpenAnimationTime);
        Move(TopDoor, TopShut, TopOpen, OpenAnimationTime);
        // Both doors take the same time, so the lower one's end stands for both.
        Move(BottomDoor, BottomShut, BottomOpen, OpenAnimationTime).OnFinished.SetOnce(Finish);
    }

    static Tween Move(Widget door, Vector3 from, Vector3 to, float seconds)
    {
        var tween = TweenPosition.Begin(door.Owner, seconds, to);
        tween.from = from;
        tween.Method = EaseMethod.EaseIn;
        tween.Reset();
        return tween;
    }

    public override void SetProgress(float progress)
    {
        // The mean of both shares: a scene at 0.6 and a timer at 0.2 show 0.4, so the bar is full
        // only when both are done.
        if (bannerAdTimer != null) SetAvgProgressFromTwoSources(progress, bannerAdTimer.GetCompletePercent());
        else _SetProgress(progress);
    }

    protected override void OnLevelWasLoadedNew(SceneEntry scene, SceneMode mode)
    {
        if (bannerAdTimer is not { IsEnded: false } timer)
            EndLoading(scene, mode);
        else
            StartRoutine(UIUtils.TimeoutCoroutineWithProgress(timer.Left, _ => _SetProgress((timer.GetCompletePercent() + 1) * 0.5f),
                () => EndLoading(scene, mode)));
    }

    void EndLoading(SceneEntry scene, SceneMode mode)
    {
        _SetProgress(1);
        // This only schedules the opening, so the advertisement goes while the doors are still
        // shut.
        base.OnLevelWasLoadedNew(scene, mode);
        if (bannerAdTimer != null) EngineAdManager.HideAd(VideoAdsPlace.LoadingScreen);
    }
}
