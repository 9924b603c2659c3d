/*
 * Puts into memory what a server would otherwise send, then opens the advertisement that atStart
 * names. OnCreated sets the addresses, reports the network as reachable and offers a video, all
 * before OnSceneStart tries to show anything.
 */
namespace Mirelglow;

/// <summary>Lets a scene show the advertisements that the game meets only when its server offers them.</summary>
[HookOrder(-300)]
public sealed class SampleAds : Component
{
    public enum Opens { Nothing, Video, Interstitial, MoreGames }

    public Opens atStart;

    /// <summary>What the catalogue's configuration would say.</summary>
    public static void Offer()
    {
        The.config.houseAdsBigUrl = "ads";
        The.config.houseAdsSmallUrl = "ads/smallbanner.php";
        The.config.moreGamesUrl = "ads/moregames.php";
    }

    /// <summary>
    /// The name of the place is both the key of the configuration and a field of the event, so both
    /// come from the same value.
    /// </summary>
    public static void OfferVideo(VideoAdsPlace place) => EngineAdManager.SetConfig(EnumText.Name(place),
        new VideoAdEvent
        {
            place = EnumText.Name(place), startTo = long.MaxValue, adType = AdType.IronSource, cooldownSeconds = 20, rewardAmount = 5,
        });

    protected override void OnCreated()
    {
        Offer();
        Host.Current.Transfers.Reach = Reach.Yes;
        OfferVideo(VideoAdsPlace.WorldMapAndShop);
    }

    protected override void OnSceneStart()
    {
        if (atStart == Opens.Video) Stage.First<VideoAdButton>()?.OnClick();
        else if (atStart == Opens.Interstitial) ShowInterstitial();
        else if (atStart == Opens.MoreGames) MoreGamesManager.Instance.Show();
    }

    public void ShowInterstitial()
    {
        // Both stored values are written before each showing, so what an earlier one left in them
        // does not count.
        Prefs.SetInt(PrefsKind.houseinstsecondtime, 1);
        Prefs.SetInt(PrefsKind.houseinstshowtimeout, 0);
        GuiBase.ShowBigHouseAds();
    }
}
