/*
 * Shows a lost life and a reward chest from fixed values.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<LiveLostPopup>] static void LifeLost() =>
        LiveLostPopup.ShowPopup(LostCondition.MovesOut, lives: 3, hasUnlimitedLives: false, () => { });

    /// <summary>
    /// Sync runs only if the page opens; a null result ends the sample quietly.
    /// </summary>
    [Sample<CustomContentPopup>] static void Chest() =>
        CustomContentPopup.ShowPage<RewardCollectPopup>(CustomPopupTab.Tab3, instant: true)?.Sync(GuiBase.GetPopupParent()!.Position,
            "BoosterMega", 3, useLootboxAnimation: true);
}
