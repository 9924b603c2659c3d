/*
 * Samples of popups that look different when other games or a video are on offer. WithGames and
 * WithVideo make the offer through SampleAds and only then run the action that opens the popup, so
 * that it can find the offer as it opens.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<TarvikPopupMoreGames5>] static void OtherGames() => WithGames(TarvikPopupMoreGames5.ShowPopup);
    [Sample<MoreGamesPopup>] static void GamesThatPay() => WithGames(MoreGamesPopup.ShowPopup);
    [Sample<TarvikPopupGameExit>] static void ExitWithGame() => WithGames(Exit);
    [Sample<CompletedGamePopup>] static void LastLevelWithGames() => WithGames(LastLevel);

    [Sample<LoseLevelPopup>] static void LostWithVideo() => WithVideo(VideoAdsPlace.LoseLevelButton, Lost);
    [Sample<BuySpellPopup>] static void MoreMovesForVideo() => WithVideo(VideoAdsPlace.BeforeLose, MoreMoves);

    [Sample<LoseLevelPopup>] static void LostSoonAfterVideo()
    {
        // Dates the last video to this very second, so that the popup opens with the limits on
        // this place freshly used.
        AdLimits.SetLastShownAt(VideoAdsPlace.LoseLevelButton, Utils.GetUnixTime());
        LostWithVideo();
    }

    static void WithGames(Action show)
    {
        SampleAds.Offer();
        show();
    }

    static void WithVideo(VideoAdsPlace place, Action show)
    {
        SampleAds.OfferVideo(place);
        show();
    }
}
