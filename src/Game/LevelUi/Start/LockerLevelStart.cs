using System.Globalization;

namespace Mirelglow;

/// <summary>The start of a level that locks the way: also tells its stars and what it gives.</summary>
public sealed class LockerLevelStart : DifficultySelectorPopup
{
    /// <summary>The player's stars, and those that the level asks for.</summary>
    public LabelWidget? StarAmountTxt;
    public LabelWidget? RewardTxt, RewardFullTxt, RewardAmount;
    public SpriteWidget? RewardIcon;
    [NotStored] public LevelConfigAbstract? level;

    public static new bool PopupExists() => PopupManager.PopupExists<LockerLevelStart>();

    public static void ShowPopup(Action? onClose, LevelConfigAbstract level)
    {
        if (!PopupExists() || PrefabLibrary.GetPreloadedPopup<LockerLevelStart>() is not { } popup)
        {
            DifficultySelectorPopup.ShowPopup(level, onClose);
            return;
        }
        popup.onClose = onClose;
        popup.level = level;
        popup.SetLevel(level);
        popup.StartAnimation();
    }

    public override void Init()
    {
        if (currentLevel is { levelParameters: { } place } shown)
        {
            ShowStars(shown.GetAutoUnlockRequirements().stars is > 0 and var automatic ? automatic : shown.GetRequirements().stars);
            ShowReward(place.rewards.FirstOrDefault());
        }
        base.Init();
    }

    void ShowStars(int needed)
    {
        if (StarAmountTxt == null) return;
        StarAmountTxt.Owner.Active = needed > 0;
        StarAmountTxt.Text = $"{ProgressLogic.GetSpendableStars()} / {needed}";
    }

    void ShowReward(Reward? reward)
    {
        foreach (var part in new Widget?[] { RewardTxt, RewardFullTxt, RewardIcon, RewardAmount })
            if (part != null) part.Owner.Active = reward != null;
        if (reward == null) return;
        var bonus = new BonusResponse(reward);
        if (RewardTxt != null) RewardTxt.Text = RewardHelper.GetRewardName(bonus, icons: false, addAmount: true);
        if (RewardFullTxt != null) RewardFullTxt.Text = RewardHelper.GetRewardName(bonus, icons: true, addAmount: true);
        if (RewardIcon != null) RewardIcon.SpriteName = RewardHelper.GetRewardSpriteName(reward);
        if (RewardAmount != null) RewardAmount.Text = "x" + reward.amount.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>For a play button of the popup's own.</summary>
    public void StartBonusLevel()
    {
        if (level != null) StartLevel(level);
    }
}
