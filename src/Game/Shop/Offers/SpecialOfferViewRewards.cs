namespace Mirelglow;

/// <summary>Lists the goods of an offer in a row. The last is always the end of advertisements, which comes with every purchase.</summary>
public sealed class SpecialOfferViewRewards : Component
{
    public required OfferRewardEntry offerRewardEntryPrefab;
    public required UIGridScaler panel;

    public void InitOfferData(OfferData offer)
    {
        var pattern = offerRewardEntryPrefab.Owner;
        foreach (var old in panel.GetObjects())
            if (old != pattern) DestroyNow(old);
        panel.Clear();
        if (!pattern.IsTemplate) pattern.Active = false;
        var goods = (offer.rewards ?? []).Where(reward => reward is { rewardType: not RewardType.NOADS });
        foreach (var reward in goods.Append(new Reward(RewardType.NOADS, 0)))
        {
            var entry = AddChild(panel.Owner, offerRewardEntryPrefab);
            entry.SetReward(reward);
            panel.Add(entry.Owner);
            entry.Owner.Active = true;
        }
        panel.Reposition();
    }
}

/// <summary>One of an offer's goods, and how much of it.</summary>
public sealed class OfferRewardEntry : Component
{
    public required SpriteWidget rewardImage;
    public required LabelWidget rewardCounter;
    public int MaxSpriteDimension = 80;

    public void SetReward(Reward reward)
    {
        rewardImage.SpriteName = RewardHelper.GetRewardSpriteName(reward);
        rewardCounter.Text = RewardHelper.GetRewardAmount(reward.rewardType, reward.amount, doubleReward: false);
        SyncSpriteSize();
    }

    public void SyncSpriteSize()
    {
        rewardImage.TakeNaturalSize();
        if (rewardImage.Width > MaxSpriteDimension)
            (rewardImage.Width, rewardImage.Height) = (MaxSpriteDimension, rewardImage.Height * MaxSpriteDimension / rewardImage.Width);
    }
}
