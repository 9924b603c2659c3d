namespace Mirelglow;

/// <summary>Shows advertisements at their places. Without a provider there is none anywhere.</summary>
public static class EngineAdManager
{
    /// <summary>None when the place has no advertisement.</summary>
    public static VideoAdEvent? GetConfig(VideoAdsPlace place) => null;

    /// <summary>Whether it started.</summary>
    public static bool ShowAd(VideoAdsPlace place, Action finished) => false;

    public static void HideAd(VideoAdsPlace place) { }
}

/// <summary>What happens at a place for advertisements.</summary>
public sealed class VideoAdEvent
{
    public int limitAtOnce;
}
