namespace Mirelglow;

public static partial class RewardHelper
{
    /// <summary>Shows a bonus of the server or of the game.</summary>
    public static void ShowPopup(BonusResponse bonus, Action? onClose) => ShowPopupReward(bonus, onClose);

    /// <summary>Discounts and collectibles have no popup, and then nothing closes.</summary>
    public static void ShowPopupReward(BonusResponse bonus, Action? onClose)
    {
        if (bonus.rewardType is RewardType.DISCOUNT or RewardType.COLLECTABLE) return;
        if (!PopupManager.PopupExists<SmallItemPopup>())
        {
            // Closing gives the bonus: nobody may lose it for want of a popup.
            onClose?.Invoke();
            return;
        }
        string name = bonus.rewardType == RewardType.NOADS ? Localization.Get("NoAdsReward") : GetRewardName(bonus, icons: false, addAmount: true);
        SmallItemPopup.ShowPopup(GetRewardSpriteName(bonus), name, onClose);
    }
}
