namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<LiveLostPopup>] static void LifeLost() =>
        LiveLostPopup.ShowPopup(LostCondition.MovesOut, lives: 3, hasUnlimitedLives: false, () => { });

    [Sample<CustomContentPopup>] static void Chest() =>
        CustomContentPopup.ShowPopup(CustomPopupTab.Tab3, 0, null, instant: true)?.GetTab(CustomPopupTab.Tab3)?
            .Get<RewardCollectPopup>()?.Sync(GuiBase.GetPopupParent()!.Position, "BoosterMega", 3, useLootboxAnimation: true);
}
