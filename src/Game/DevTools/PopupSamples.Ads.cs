/*
 * Calls SampleAds.Offer before opening either popup, so the offers are made by the time it shows.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<TarvikPopupMoreGames5>] static void OtherGames()
    {
        SampleAds.Offer();
        TarvikPopupMoreGames5.ShowPopup();
    }

    [Sample<MoreGamesPopup>] static void GamesThatPay()
    {
        SampleAds.Offer();
        MoreGamesPopup.ShowPopup();
    }
}
