using System.Collections;

namespace Mirelglow;

// A gift by chance, again and again.
public sealed partial class InteractableObject
{
    const float SecondsBetweenLooks = 5;

    /// <summary>Between two bonuses of one thing.</summary>
    static readonly TimeSpan rewardTimeout = TimeSpan.FromMinutes(5);

    static (Reward Reward, int Weight)[] Rewards =>
    [
        (new(SpellKind.Joker, 1), 200), (new(SpellKind.Killer, 1), 200), (new(SpellKind.Shuffle, 1), 200), (new(SpellKind.Mega, 1), 200),
        (new(CollectibleKind.AirElement, 5), 0), (new(CollectibleKind.StoneElement, 5), 0),
        (new(CollectibleKind.FireElement, 5), 0), (new(CollectibleKind.WaterElement, 5), 0),
        (new(RewardType.RUBIES, 5), 200),
    ];

    /// <summary>Its key in the save; empty for a thing without a bonus.</summary>
    public string rewardId = "";

    /// <summary>Shown while the bonus can be taken.</summary>
    public SceneObject? rewardAvailableParticles;

    RoutineHandle watch;
    bool hasStarted;

    public bool IsRewardAvailable() => rewardId != "" && IsEnabledByQuest
        && (The.progress?.GetBonus(rewardId) is not { } last || last.receivedAt.IsOver(rewardTimeout));

    public void SetRewardAvailable() => ShowReward(true);

    public void CollectReward()
    {
        ShowReward(false);
        The.progress?.SetRepeatedBonusReceived(rewardId);
        var reward = DrawReward();
        RewardHelper.Process(reward, TransactionType.BonusIncome);
        // The wallet reaches the disk by itself: the note of the taking must come with it.
        Saves.SaveProgress();
        string picture = reward.rewardType == RewardType.COLLECTABLE
            ? EnumText.Name(reward.collectible)
            : RewardHelper.GetRewardSpriteName(reward);
        CustomContentPopup.ShowPage<RewardCollectPopup>(CustomPopupTab.Tab3, instant: true)?.Sync(InInterface,
            picture, reward.amount, useLootboxAnimation: true);
        WatchReward();
    }

    // Guided steps hide the map's effects for a while, which ends the routine.
    protected override void OnEnabled()
    {
        if (hasStarted) WatchReward();
    }

    static Reward DrawReward()
    {
        var rewards = Rewards;
        int roll = Rng.Rules.Range(1, rewards.Sum(entry => entry.Weight));
        return rewards.First(entry => (roll -= entry.Weight) <= 0).Reward;
    }

    void ShowReward(bool isAvailable)
    {
        indicatorParticles?.Active = !isAvailable;
        rewardAvailableParticles?.Active = isAvailable;
    }

    void WatchReward()
    {
        watch.Stop();
        if (rewardId != "" && ActiveAndEnabled) watch = StartRoutine(WatchRoutine());
    }

    IEnumerator WatchRoutine()
    {
        while (!IsRewardAvailable()) yield return Wait.For(SecondsBetweenLooks);
        SetRewardAvailable();
    }
}
