namespace Mirelglow;

/// <summary>Lists what a subscription brings, in a row.</summary>
public sealed class SubscriptionViewRewards : Component
{
    public SubscriptionReward RewardPrefab;
    public UIGridScaler panel;

    public void InitOfferData(OfferData offer) =>
        panel.Fill(RewardPrefab, offer.rewards ?? [], static (row, reward) => row.SetReward(reward));
}
