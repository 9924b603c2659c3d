/*
 * Draws one reward in one of two forms: a discount shows its percentage in place of the picture,
 * and other perks show a sprite with their amount or a short text. Both forms use the counter
 * label.
 */
namespace Mirelglow;

/// <summary>One of a subscription's perks.</summary>
public sealed class SubscriptionReward : Component
{
    public required SpriteWidget rewardImage;
    public required LabelWidget rewardCounter, rewardPercentage;
    public int MaxSpriteDimension = 80;

    public void SetReward(Reward reward)
    {
        Log.Info(FormattableString.Invariant($"{reward.rewardType}  {reward.amount}"));
        bool isDiscount = reward.rewardType == RewardType.DISCOUNT;
        rewardPercentage.Owner.Active = isDiscount;
        rewardImage.Owner.Active = !isDiscount;
        rewardPercentage.Text = Localization.Format("PerkPercent", reward.amount);
        rewardCounter.Text = reward.rewardType switch
        {
            RewardType.DISCOUNT => Localization.Get("PerkDiscount"),
            RewardType.NOADS => Localization.Get("NoAdsShort"),
            _ => RewardHelper.GetRewardAmount(reward),
        };
        // The picture is hidden for a discount, so it needs no sprite or size.
        if (isDiscount) return;
        rewardImage.SpriteName = RewardHelper.GetRewardSpriteName(reward);
        // Follows the sprite name, since the natural size depends on the sprite.
        SyncSpriteSize();
    }

    public void SyncSpriteSize() => UIUtils.TakeNaturalSize(rewardImage, MaxSpriteDimension);
}
