namespace Mirelglow;

/// <summary>The game's identifiers at advertising networks.</summary>
public sealed class AdConfiguration : IRecord
{
    [Json] public string? adMobRewardedAdId, admobAppId, adMobInterstitialAdId, adMobBannerAdId, engineAdZoneId,
        engineAdId, applovinSdkKey, heyzapId, tapsellId;
}
