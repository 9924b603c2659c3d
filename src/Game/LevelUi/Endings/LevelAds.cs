namespace Mirelglow;

/// <summary>Advertisements before and after the popups that end a level.</summary>
static class LevelAds
{
    /// <summary>Without them nothing comes unasked, and the shop must not sell their end.</summary>
    public static bool AreInGame => The.config.HasFlag(Flag.ShowAdsBetweenLevels) || GlobalSetup.testAds;
    public static bool AreDue => AreInGame && TarvikHelper.ShouldShowAdsNow();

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
