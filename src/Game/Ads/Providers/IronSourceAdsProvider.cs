namespace Mirelglow;

/// <summary>Videos for a reward, and pictures between two screens, from an advertising network.</summary>
public sealed class IronSourceAdsProvider : AbstractAdsProvider
{
    static TestAdNetwork Network => Host.Current.State<TestAdNetwork>();

    public override bool IsReady(VideoAdsPlace place) => EngineAdManager.IsRewarded(place) ? Network.HasVideo : Network.HasInterstitial;

    public override bool IsShowing() => Network.IsShowing;

    public override void SetAge(int age) => SetUp();

    // Once in a run, and only when it is needed: the network keeps the age that it is told here.
    static void SetUp()
    {
        if (Network.IsSetUp) return;
        Network.SetUp(EngineAdManager.GetAge());
        new SceneObject(nameof(IronSourceLifecycle)).Add<IronSourceLifecycle>();
    }

    public override void TryPreloadAd(VideoAdsPlace place)
    {
        SetUp();
        if (IsPreloaded(place)) Network.LoadInterstitial();
    }

    static bool IsPreloaded(VideoAdsPlace place) => place is VideoAdsPlace.LoseLevelAuto or VideoAdsPlace.WinLevelAuto or VideoAdsPlace.LoadingScreen
        or VideoAdsPlace.SkipLevel or VideoAdsPlace.LoseLevelButton or VideoAdsPlace.AfterLoseLevelAuto or VideoAdsPlace.AfterWinLevelAuto or VideoAdsPlace.AutoGiftBox;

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
        Audio.IsPaused = true;
        Network.ShowVideo(watched =>
        {
            Audio.IsPaused = false;
            onFinished(watched);
        });
    }
}
