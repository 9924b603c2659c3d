namespace Mirelglow;

/// <summary>Lists the goods of an offer in a row. The last is the end of advertisements, where the purchase brings it.</summary>
public sealed class SpecialOfferViewRewards : Component
{
    public required OfferRewardEntry offerRewardEntryPrefab;
    public required UIGridScaler panel;

    public void InitOfferData(OfferData offer)
    {
        List<Reward> goods = Order.Of(offer).Goods;
        bool isListed = goods.RemoveAll(static reward => reward.rewardType == RewardType.NOADS) > 0;
        if (LevelAds.AreInGame && (isListed || GlobalSetup.GiveNoAds(offer.targetProductId))) goods.Add(new Reward(RewardType.NOADS, 0));
        panel.Fill(offerRewardEntryPrefab, goods, static (entry, reward) => entry.SetReward(reward));
    }
}
