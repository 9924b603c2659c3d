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
        string amount = reward.rewardType == RewardType.NOADS ? Localization.Get("NoAdsShort") : RewardHelper.GetRewardAmount(reward);
        // Who pays wants to read it, also where one goes without saying.
        rewardCounter.Text = amount != "" ? amount : Numbers.Write(1);
        SyncSpriteSize();
    }

    public void SyncSpriteSize() => UIUtils.TakeNaturalSize(rewardImage, MaxSpriteDimension);
}
