/*
 * EngineAdManager makes a provider for None, IronSource and TarvikHouseAds; a place configured
 * with another value is skipped with a warning.
 */
namespace Mirelglow;

/// <summary>Where a place's advertisements come from.</summary>
public enum AdType
{
    None = 0,
    EngineAds = 1,
    AdMobAds = 2,
    TarvikHouseAds = 3,
    AdMobMediationInterstitial = 4,
    HeyzapMediationInterstitial = 5,
    HeyzapMediationRewardedVideo = 6,
    HeyzapMediationBanner = 7,
    AdMobMediationBanner = 8,
    TapsellInterstitial = 9,
    TapsellRewardedVideo = 10,
    IronSource = 11,
}
