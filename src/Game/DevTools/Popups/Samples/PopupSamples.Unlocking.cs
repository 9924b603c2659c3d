/*
 * Shows level and place unlocking together with the bonus level popups. Every sample first has
 * SampleLevels reach a made-up state, then locks a level, adds bonus levels or sets a price, and
 * opens its popup last. OfferPlace, PressLocked and BonusLevels hold these three preparations,
 * which change the shared config and save.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<WorldMapPopup>] static void LevelGrid()
    {
        SampleLevels.Reach();
        WorldMapPopup.ShowPopup(null);
    }

    [Sample<CampaignUnlockPopup>] static void PlaceForSale() => OfferPlace("ForSale", new LevelRequirements { gold = 30 });

    [Sample<CampaignUnlockPopup>] static void PlaceForRubies() =>
        OfferPlace("ForRubies", new LevelRequirements { ruby = 250, stars = 60 });

    // From its template: listed with the others it would take the place of ours.
    static void OfferPlace(string template, LevelRequirements asked)
    {
        SampleLevels.Reach();
        asked.prevLevelCompleted = true;
        // Replaces the place's requirements in the shared config and leaves them there, so a later
        // popup for FourthCampaign sees them too. It must precede SetCampaign.
        The.config.campaignInfo[Campaign.FourthCampaign].requirements = asked;
        // Moves the bonus by the distance to 22: with 10 gold it adds 12, with 30 it takes 8 away.
        // The aim of 22 lies below the 30 that PlaceForSale asks.
        The.progress!.bonusGold += 22 - The.progress.GetCurrentGold();
        var popup = AddChild(GuiBase.GetPopupParent()!, Assets.Load<CampaignUnlockPopup>("map/popups/" + template)!);
        // Pressing buy only cancels the popup, so the sample spends nothing through this callback.
        popup.onCheckBuy = popup.Cancel;
        popup.SetCampaign(Campaign.FourthCampaign);
        popup.InitBuyForStarsWidget();
        popup.InitButtons();
        popup.StartAnimation();
    }

    /// <summary>
    /// Sends two keys where three are asked, so the requirement stays unmet; LevelFits sends all
    /// four of its four.
    /// </summary>
    [Sample<LevelUnlockPopup>] static void LevelLocked() =>
        PressLocked(new LevelRequirements { ruby = 500, stars = 40, keys = 3, hours = 2 }, keys: 2);

    [Sample<LevelUnlockFitsPopup>] static void LevelFits() => PressLocked(new LevelRequirements { keys = 4 }, keys: 4);
    [Sample<PopupBonusStart>] static void BonusStart() => PopupBonusStart.ShowPopup(null, BonusLevels().Open);
    [Sample<PopupBonusRestart>] static void BonusRestart() => PopupBonusRestart.ShowPopup(null, BonusLevels().Open);
    [Sample<BonusUnlockedPopup>] static void BonusNews() => BonusUnlockedPopup.ShowPopup(BonusLevels().Open);
    [Sample<PopupBonusUnavailable>] static void BonusClosed() => PopupBonusUnavailable.ShowPopup(null, BonusLevels().Closed);
    [Sample<PopupBonusUnlockFits>] static void BonusForStars() => PopupBonusUnlockFits.ShowPopup(BonusLevels().ForStars, null);

    [Sample<PopupBonusPassed>] static void BonusPassed()
    {
        // Won takes its level from The.levelAbstract, so putting the bonus level there is enough
        // to make the win popup show it.
        The.levelAbstract = BonusLevels().Open;
        WonWithVideo();
    }

    static (LevelConfigAbstract Open, LevelConfigAbstract ForStars, LevelConfigAbstract Closed) BonusLevels()
    {
        SampleLevels.Reach();
        return SampleLevels.AddBonusLevels();
    }

    /// <summary>
    /// Locks a level, sends it keys and then takes the ordinary route for opening a level. The
    /// requirements, not the caller, thus decide which popup appears. The lock must come first, as
    /// it returns the level the keys go to.
    /// </summary>
    static void PressLocked(LevelRequirements asked, int keys)
    {
        SampleLevels.Reach();
        var level = SampleLevels.Lock(asked);
        SampleLevels.SendKeys(level, keys);
        GuiBase.TryShowDifficultySelectorPopup(CampaignLevelIndex.ConvertLevelConfig(level), loadMenuOnCancel: false, null);
    }
}
