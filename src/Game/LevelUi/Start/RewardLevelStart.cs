namespace Mirelglow;

/// <summary>A start that also tells how many stars the level asks for, and what it gives.</summary>
public abstract class RewardLevelStart : DifficultySelectorPopup
{
    /// <summary>The player's stars, and those that the level asks for.</summary>
    public LabelWidget? StarAmountTxt;
    public LabelWidget? RewardTxt, RewardFullTxt, RewardAmount;
    public SpriteWidget? RewardIcon;

    [NotStored] public LevelConfigAbstract? level;

    /// <summary>False when there is no such popup.</summary>
    protected static bool TryShow<T>(Action? onClose, LevelConfigAbstract level) where T : RewardLevelStart
    {
        if (PrefabLibrary.GetPopupIfAny<T>() is not { } popup) return false;
        popup.onClose = onClose;
        popup.level = level;
        popup.SetLevel(level);
        popup.StartAnimation();
        return true;
    }

    /// <summary>Without a popup of its own the level begins like any other.</summary>
    protected static void ShowOrStart<T>(Action? onClose, LevelConfigAbstract level) where T : RewardLevelStart
    {
        if (!TryShow<T>(onClose, level)) ShowPopup(level, onClose);
    }

    public override void Init()
    {
        if (currentLevel is { levelParameters: { } place } shown)
        {
            ShowStars(shown.GetAutoUnlockRequirements().stars is > 0 and var automatic ? automatic : shown.GetRequirements().stars);
            ShowReward(place.rewards.FirstOrDefault(), RewardTxt, RewardFullTxt, RewardIcon, RewardAmount);
        }
        base.Init();
    }

    void ShowStars(int needed)
    {
        if (StarAmountTxt == null) return;
        StarAmountTxt.Owner.Active = needed > 0;
        StarAmountTxt.Text = $"{ProgressLogic.GetSpendableStars()} / {needed}";
    }

    /// <summary>Without a reward all its parts are hidden.</summary>
    public static void ShowReward(Reward? reward, LabelWidget? name, LabelWidget? fullName, SpriteWidget? icon, LabelWidget? amount)
    {
        foreach (var part in (Widget?[])[name, fullName, icon, amount]) part?.Owner.Active = reward != null;
        if (reward == null) return;
        var bonus = new BonusResponse(reward);
        name?.Text = RewardHelper.GetRewardName(bonus, icons: false, addAmount: true);
        fullName?.Text = RewardHelper.GetRewardName(bonus, icons: true, addAmount: true);
        icon?.SpriteName = RewardHelper.GetRewardSpriteName(reward);
        amount?.Text = "×" + Numbers.Write(reward.amount);
    }

    /// <summary>For a play button of the popup's own.</summary>
    public void StartBonusLevel()
    {
        if (level != null) StartLevel(level);
    }
}
