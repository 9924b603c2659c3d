/*
 * Fills the grid with one row per reward, without the no-advertisements perk where the game has
 * none.
 */
namespace Mirelglow;

/// <summary>Lists what a subscription brings, in a row.</summary>
public sealed class SubscriptionViewRewards : Component
{
    public required SubscriptionReward RewardPrefab;
    public required UIGridScaler panel;

    public void InitOfferData(OfferData offer)
    {
        // A copy, because for a bundle the offer's list is the order's own Goods, which RemoveAll
        // would shorten.
        List<Reward> perks = [.. offer.rewards ?? []];
        if (!LevelAds.AreInGame) perks.RemoveAll(static perk => perk.rewardType == RewardType.NOADS);
        panel.Fill(RewardPrefab, perks, static (row, reward) => row.SetReward(reward));
    }
}
