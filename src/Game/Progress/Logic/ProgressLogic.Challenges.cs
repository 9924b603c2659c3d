namespace Mirelglow;

// Challenges of the server's events, and the presents hidden on the map.
// The server's events come in anew from time to time: first all challenges are invalidated, then those still announced
// are added, then the rest is cleaned up.
public static partial class ProgressLogic
{
    static List<Challenge> Challenges => The.progress?.Challenges ?? [];

    public static void InvalidateChallenges() => Challenges.ForEach(challenge => challenge.valid = false);
    public static void CleanupChallenges() => Challenges.RemoveAll(challenge => !challenge.valid || challenge.IsExpired);

    public static void AddChallenge(ChallengeEvent challengeEvent)
    {
        if (Challenges.Find(challenge => challenge.id == challengeEvent.id) is { } known)
        {
            known.valid = true;
            return;
        }
        if (challengeEvent.NotStarted) return;
        var furthest = GetMaxUnlockedLevelAndCampaign();
        var (campaign, index) = (furthest?.campaign ?? Campaign.None, (furthest?.levelIndex ?? 0) + challengeEvent.levels);
        if (CampaignLevelIndex.ConstructValidLevelIndex(campaign, index) is not { } target)
        {
            Log.Info($"Could not create challenge : bad level: {EnumText.Name(campaign)}-{index}");
            return;
        }
        Challenges.Add(new Challenge(target.campaign, target.levelIndex, challengeEvent));
        Saves.SaveProgress();
    }

    /// <summary>Pays the challenges of a won level; whether there was one.</summary>
    public static bool TriggerChallenge(Campaign campaign, int level)
    {
        bool isPaid = false;
        int removed = 0;
        foreach (var challenge in Challenges.ToArray())
        {
            bool isReached = !challenge.NotStarted && challenge.campaign == campaign && challenge.targetLevel == level;
            if (!challenge.IsExpired && !isReached) continue;
            Challenges.Remove(challenge);
            removed++;
            if (challenge.IsExpired) continue;
            if (challenge.reward?.Process() is { } won) RewardFlight.Start(won);
            isPaid = true;
        }
        if (removed > 0) Saves.SaveProgress();
        return isPaid;
    }

    /// <summary>The player has found a present on the map. Answers what it gave, if anything.</summary>
    public static Reward? SetBonusReceived(string bonusId)
    {
        if (The.progress is not { } progress || The.bonusSetup.GetHiddenBonus(bonusId)?.GetReward() is not { } reward
            || !progress.SetBonusReceived(bonusId))
            return null;
        var given = reward.Process();
        // With the mark, or the present could be taken again after a kill.
        Saves.SaveProgress();
        return given;
    }
}
