namespace Mirelglow;

/// <summary>Advertisements before and after the popups that end a level.</summary>
static class LevelAds
{
    static bool AreDue => TarvikHelper.ShouldShowAdsNow() && (The.config.HasFlag(Flag.ShowAdsBetweenLevels) || GlobalSetup.testAds);

    /// <summary>Goes on after the advertisement, however it ended; at once when none is due.</summary>
    public static void ShowThen(VideoAdsPlace place, Action whenDone)
    {
        if (!AreDue)
        {
            whenDone();
            return;
        }
        Log.Info("EngineAdManager.ShowAdWhenReady");
        EngineAdManager.ShowAdWhenReady(place, _ => whenDone());
    }
}
