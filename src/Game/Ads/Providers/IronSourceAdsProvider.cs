namespace Mirelglow;

/// <summary>Videos for a reward, and pictures between two screens, from an advertising network.</summary>
public sealed class IronSourceAdsProvider : AbstractAdsProvider
{
    sealed class Shared
    {
        public bool Initialized;
        /// <summary>Of the video that is being shown.</summary>
        public OnAdFinished? CurrentHandler;
    }

    static Shared State => Host.Current.State<Shared>();
    static IAdNetwork Network => DeviceServices.Current.Ads;

    public override bool IsReady(VideoAdsPlace place) => EngineAdManager.IsRewarded(place) ? Network.HasVideo : Network.HasInterstitial;

    public override bool IsShowing() => Network.IsShowing;

    public override void SetAge(int age) => SetUp();

    // Once in a run, and only when it is needed: the network keeps the age that it is told here.
    static void SetUp()
    {
        if (State.Initialized) return;
        State.Initialized = true;
        Network.SetUp(The.config.ironsrcApiKey ?? "", EngineAdManager.GetAge());
        Network.AvailabilityChanged += VideoAdButton.VideoStateChange;
        Network.Rewarded += static () => EndVideo(isWatched: true);
        Network.Closed += static () => EndVideo(isWatched: false);
        new SceneObject(nameof(IronSourceLifecycle)).Add<IronSourceLifecycle>();
    }

    // Whichever event comes first answers, so a repeated one can't pay twice.
    static void EndVideo(bool isWatched)
    {
        if (State.CurrentHandler is not { } handler) return;
        State.CurrentHandler = null;
        Audio.IsPaused = false;
        handler(isWatched);
    }

    public override void TryPreloadAd(VideoAdsPlace place)
    {
        SetUp();
        if (IsPreloaded(place) && !Network.HasInterstitial) Network.LoadInterstitial();
    }

    static bool IsPreloaded(VideoAdsPlace place) =>
        place is VideoAdsPlace.LoseLevelAuto or VideoAdsPlace.WinLevelAuto or VideoAdsPlace.LoadingScreen
            or VideoAdsPlace.SkipLevel or VideoAdsPlace.LoseLevelButton or VideoAdsPlace.AfterLoseLevelAuto
            or VideoAdsPlace.AfterWinLevelAuto or VideoAdsPlace.AutoGiftBox;

    public override void Show(EngineAdManager manager, VideoAdsPlace place, OnAdFinished onFinished)
    {
        SetUp();
        if (!EngineAdManager.IsRewarded(place))
        {
            // The game goes on behind the picture, so nobody waits until it is closed.
            manager.StartRoutine(EngineAdManager.AdsTimeout(onFinished));
            Network.ShowInterstitial();
            return;
        }
        State.CurrentHandler = onFinished;
        Audio.IsPaused = true;
        Network.ShowVideo();
    }
}
