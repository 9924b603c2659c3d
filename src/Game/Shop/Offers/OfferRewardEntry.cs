namespace Mirelglow;

/// <summary>One of an offer's goods, and how much of it.</summary>
public sealed class OfferRewardEntry : Component
{
    public required SpriteWidget rewardImage;
    public required LabelWidget rewardCounter;
    public int MaxSpriteDimension = 80;

    public void SetReward(Reward reward)
    {
        rewardImage.SpriteName = RewardHelper.GetRewardSpriteName(reward);
        rewardCounter.Text = reward.rewardType == RewardType.NOADS ? Localization.Get("NoAdsShort") : RewardHelper.GetRewardAmount(reward);
        SyncSpriteSize();
    }

    public void SyncSpriteSize() => UIUtils.TakeNaturalSize(rewardImage, MaxSpriteDimension);
}
