namespace Mirelglow;

/// <summary>Told once how showing an advertisement went: whether it was watched.</summary>
public delegate void OnAdFinished(bool success);

/// <summary>Decides at which place an advertisement may be shown, shows it and pays its reward.</summary>
public sealed class EngineAdManager : Component
{
    public static VideoAdEvent? GetConfig(VideoAdsPlace place) => null;
    public static void SetConfig(string place, VideoAdEvent config) { }
    public static void ClearConfigs() { }

    /// <param name="modify">Counts this as a chance to show one.</param>
    public static AdsStatus IsReady(VideoAdsPlace place, bool modify) => AdsStatus.Hide;
    public static bool IsAdvertisementsEnabled(VideoAdsPlace place) => false;
    /// <summary>Whole seconds until the place's next advertisement.</summary>
    public static int TimeLeft(VideoAdsPlace place) => 0;

    /// <summary>Whether it started.</summary>
    public static bool ShowAd(VideoAdsPlace place, OnAdFinished onFinished)
    {
        onFinished(false);
        return false;
    }

    public static void ShowAdWhenReady(VideoAdsPlace place, OnAdFinished onFinished) => onFinished(false);
    public static void HideAd(VideoAdsPlace place) { }
    public static void TryPreloadAd(List<VideoAdsPlace> places) { }

    /// <summary>Pays the place's reward and answers the text for the player.</summary>
    public static string Reward(VideoAdsPlace place) => "";
    public static void SetRewardAmountForPlace(VideoAdsPlace place, int amount) { }
    /// <summary>-1 for a place without advertisements.</summary>
    public static int GetRewardAmount(VideoAdsPlace place) => -1;

    public static void SetAge(int age) { }
    public static int GetAge() => 0;
    /// <summary>A new board gives new chances.</summary>
    public static void OnGameStart() { }
}
