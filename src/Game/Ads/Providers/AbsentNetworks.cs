/*
 * Holds the ad providers of networks that are not built in, each with its own answer to IsReady
 * and Show. Several Show methods go through Fail, which logs an error and calls the finish
 * callback at once, so that the caller is not left waiting. The answers to IsReady differ by
 * class: some depend on the premium account, one also on the place, and others are a plain no.
 */
namespace Mirelglow;

/// <summary>
/// A provider of a network that this game is built without. The manager refuses their kinds, so none is ever made in play.
/// </summary>
public abstract class AbsentNetworkProvider : AbstractAdsProvider
{
    /// <summary>Who has paid sees nothing unasked.</summary>
    protected static bool IsForbidden(string advertisement)
    {
        if (Wealth.IsPremiumAccount()) Log.Info(advertisement + " not ready because of premium");
        return Wealth.IsPremiumAccount();
    }

    /// <summary>
    /// The callback gets countsAsShown as its result, which is false unless the provider asks
    /// otherwise.
    /// </summary>
    protected void Fail(string network, OnAdFinished onFinished, bool countsAsShown = false)
    {
        Log.Error($"{GetType().Name} called without {network} Feature!");
        onFinished(countsAsShown);
    }
}

public sealed class HeyzapMediationBanner : AbsentNetworkProvider
{
    public override bool IsReady(VideoAdsPlace place) => !IsForbidden(nameof(HeyzapMediationBanner));
    public override void Show(EngineAdManager manager, VideoAdsPlace place, OnAdFinished onFinished) { }
}

public sealed class HeyzapMediationInterstitial : AbsentNetworkProvider
{
    public override bool IsReady(VideoAdsPlace place)
    {
        // Called only for the log line it writes for premium accounts; the answer is no for
        // everybody.
        _ = IsForbidden(nameof(HeyzapMediationInterstitial));
        return false;
    }

    public override void Show(EngineAdManager manager, VideoAdsPlace place, OnAdFinished onFinished) => Fail("Heyzap", onFinished);
}

public sealed class HeyzapMediationRewardedVideo : AbsentNetworkProvider
{
    public override bool IsReady(VideoAdsPlace place) => false;
    public override void Show(EngineAdManager manager, VideoAdsPlace place, OnAdFinished onFinished) => Fail("Heyzap", onFinished);
}

/// <summary>It would be ready once the network had named an advertisement for its zone.</summary>
public sealed class TapsellAds(bool isRewardedAd) : AbsentNetworkProvider
{
    public string AdId { get; init; } = "";
    public string ZoneId { get; init; } = "";

    /// <summary>
    /// A rewarded ad skips the premium test, and its log line with it, since the player asks for
    /// it. Both ids are needed in either case.
    /// </summary>
    public override bool IsReady(VideoAdsPlace place) =>
        (isRewardedAd || !IsForbidden("Tapsell interstitial")) && AdId != "" && ZoneId != "";

    public override void Show(EngineAdManager manager, VideoAdsPlace place, OnAdFinished onFinished) { }
    public void RequestAnAd() => Log.Info("TapsellAds: Request ad for zoneId=" + ZoneId);
}

public sealed class AdMobMediationBanner : AbsentNetworkProvider
{
    public override bool IsReady(VideoAdsPlace place) => !IsForbidden(nameof(AdMobMediationBanner));
    public override void Show(EngineAdManager manager, VideoAdsPlace place, OnAdFinished onFinished) => Fail("AdMob", onFinished);
}

public sealed class AdMobMediationInterstitial : AbsentNetworkProvider
{
    /// <summary>
    /// Premium matters only at the two automatic places: there a premium account gets no, while at
    /// any other place the answer is yes for everybody.
    /// </summary>
    public override bool IsReady(VideoAdsPlace place) =>
        place is not (VideoAdsPlace.LoseLevelAuto or VideoAdsPlace.WinLevelAuto) || !Wealth.IsPremiumAccount();

    /// <summary>
    /// Unlike the other failures here, this one tells the caller that the advertisement was shown,
    /// although an error is logged.
    /// </summary>
    public override void Show(EngineAdManager manager, VideoAdsPlace place, OnAdFinished onFinished) =>
        Fail("AdMob", onFinished, countsAsShown: true);
}
