/*
 * Shows popups about lives and rewards with fixed sample values, each found through its attribute.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<LifePopup>] static void BuyLife()
    {
        // Init runs only where no wealth exists yet, and has to come before the values are set.
        if (Wealth.playerWealth == null) Wealth.Init();
        Wealth.Set(WealthType.LIVES, 1);
        Wealth.SetSecondsTilNextIncome(WealthType.LIVES, 1234);
        LifePopup.ShowPopup();
    }

    [Sample<LiveLostPopup>] static void LifeLost() => LiveLostPopup.ShowPopup(LostCondition.MovesOut, lives: 3, hasUnlimitedLives: false, () => { });

    /// <summary>
    /// Where a step yields null, the rest is skipped without an error.
    /// </summary>
    [Sample<CustomContentPopup>] static void Chest() => CustomContentPopup.ShowPopup(CustomPopupTab.Tab3, 0, null, instant: true)?.GetTab(CustomPopupTab.Tab3)?
        .Get<RewardCollectPopup>()?.Sync(GuiBase.GetPopupParent()!.Position, "BoosterMega", 3, useLootboxAnimation: true);
}
