/*
 * Picks the popup that presents a bonus, first by its bonus type and then by its reward type.
 * Chained daily bonuses go to their own popup; the rest pass through ShowPopupReward, which hands
 * rubies, gold, artifacts, lives, stars and boosters to popups of their own and the plain kinds to
 * ShowPlainPopup. The caller's onClose goes along to the chosen popup, and nothing here gives the
 * reward itself.
 */
namespace Mirelglow;

public static partial class RewardHelper
{
    /// <summary>Shows a bonus of the server or of the game.</summary>
    public static void ShowPopup(BonusResponse bonus, Action? onClose)
    {
        if (bonus.bonusType == BonusType.PER_DAY_CHAINED) DailyBonusPopup.ShowPopup(bonus, onClose);
        else ShowPopupReward(bonus, onClose);
    }

    /// <summary>Discounts and collectibles have no popup, and then nothing closes.</summary>
    public static void ShowPopupReward(BonusResponse bonus, Action? onClose)
    {
        string name = bonus.rewardType == RewardType.NOADS
            ? Localization.Get("NoAdsReward")
            : GetRewardName(bonus, icons: false, addAmount: true);
        switch (bonus.rewardType)
        {
            case RewardType.RUBIES: BonusPopupRuby.ShowPopup(bonus, onClose); break;
            case RewardType.GOLD: BonusPopupGold.ShowPopup(bonus, onClose); break;
            case RewardType.ITEM: BonusPopupArtifact.ShowPopup(bonus, onClose); break;
            case RewardType.LIFE: BonusPopupLife.ShowPopup(bonus, onClose); break;
            case RewardType.STARS: BonusPopupStars.ShowPopup(bonus, onClose); break;
            // The cast drops the fraction, as Process does when it hands boosters over, so 2.9
            // shows 2.
            case RewardType.BOOSTER: BonusPopupBooster.ShowPopup(GetRewardSpriteName(bonus), name, onClose, (int)bonus.amount); break;
            case RewardType.UNLIMITED_LIVES or RewardType.NOADS or RewardType.REWARDSPACK:
                ShowPlainPopup(GetRewardSpriteName(bonus), name, onClose);
                break;
        }
    }

    internal static void ShowPlainPopup(string spriteName, string name, Action? onClose)
    {
        // Closing gives the bonus: nobody may lose it for want of a popup.
        if (PopupManager.PopupExists<SmallItemPopup>()) SmallItemPopup.ShowPopup(spriteName, name, onClose);
        else onClose?.Invoke();
    }
}
