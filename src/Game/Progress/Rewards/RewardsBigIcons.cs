namespace Mirelglow;

/// <summary>The large picture of one kind of reward. Of several, the one that fits the bonus is shown.</summary>
public sealed class RewardsBigIcons : Component
{
    public RewardType rewardType;
    public SpriteWidget? icon;

    public static void Set(List<RewardsBigIcons> icons, BonusResponse bonus)
    {
        foreach (var each in icons)
        {
            if (each == null) continue;
            each.Owner.Active = each.rewardType == bonus.rewardType;
            if (each.Owner.Active) each.SetSprite(RewardHelper.GetRewardSpriteName(bonus));
        }
    }

    public void SetSprite(string spriteName)
    {
        if (icon != null && spriteName != "") icon.SpriteName = spriteName;
    }
}
