/*
 * Turns a list of rewards into one string and back, which is how a pack carries its members inside
 * a single Reward. The pack constructor of Reward calls Serialize, and Reward.GetRewardsArray
 * calls Unserialize when the members are needed. Both sides depend on jsonSeparator, so a change
 * to it makes texts written before unreadable as lists.
 */
using System.Text;

namespace Mirelglow;

/// <summary>Hands rewards to the player, and shows them.</summary>
public static partial class RewardHelper
{
    /// <summary>Ends each member of a reward list's text.</summary>
    public const char jsonSeparator = '№';

    /// <summary>
    /// The separator follows each member, the last one too: A and B become "A№B№", and no rewards
    /// give an empty string. Line breaks and tabs are taken out of each member's text. That text
    /// must not contain the separator itself, because Unserialize cuts wherever it meets one.
    /// </summary>
    public static string Serialize(IEnumerable<Reward> rewards)
    {
        var text = new StringBuilder();
        foreach (Reward reward in rewards)
            text.Append(reward.Serialize().Replace("\r", "").Replace("\n", "").Replace("\t", "")).Append(jsonSeparator);
        return text.ToString();
    }

    /// <summary>
    /// Builds a new list at each call, so a caller may change it without touching the reward:
    /// RewardFlight.Start removes the members that have no picture. Null and empty text both give
    /// an empty list.
    /// </summary>
    public static List<Reward> Unserialize(string? text)
    {
        var rewards = new List<Reward>();
        // Dropping empty entries matters: "A№B№" splits into "A", "B" and an empty piece after the
        // last separator, which would otherwise be reported as a broken reward.
        foreach (string part in (text ?? "").Split(jsonSeparator, StringSplitOptions.RemoveEmptyEntries))
        {
            // A piece that yields no reward is logged and left out while the rest are kept, so the
            // list can be shorter than the one that was written.
            if (RecordOperations.Deserialize<Reward>(part) is { } reward) rewards.Add(reward);
            else Log.Error("Impossible to unserialize Rewards from: " + part);
        }
        return rewards;
    }

    public static Reward Process(Reward reward, TransactionType transactionType, int count = 1) => throw new NotImplementedException();
    public static Reward Process(BonusResponse bonus) => throw new NotImplementedException();
    /// <summary>As a configuration names it.</summary>
    public static Reward Process(RewardType rewardType, TransactionType transactionType, float cfgRewardAmount, string? cfgRewardName) => throw new NotImplementedException();
    public static void Process(FriendEventConfig friendEvent) => throw new NotImplementedException();
    public static Reward Process(RewardType rewardType, TransactionType transactionType, float amount, SpellKind boosterType, ArtifactKind artifactKind, float hours, List<Reward>? rewardsArray) => throw new NotImplementedException();
    public static void AddMailWithBonus(float rewardAmount, RewardType type, string? message = null) => throw new NotImplementedException();

    public static string GetFontIcon(RewardType rewardType) => throw new NotImplementedException();
    public static string GetRewardAmount(RewardType rewardType, float amount, bool doubleReward) => throw new NotImplementedException();
    public static string GetRewardAmount(BonusResponse bonus, bool icons) => throw new NotImplementedException();
    public static string GetRewardName(BonusResponse bonus, bool icons, bool addAmount, bool overrideIcons = false) => throw new NotImplementedException();
    public static string GetRewardSpriteName(BonusResponse bonus) => throw new NotImplementedException();
    public static string GetRewardSpriteName(Reward reward) => throw new NotImplementedException();
    public static void ShowPopupReward(BonusResponse bonus, Action? onClose) => throw new NotImplementedException();
    public static void ShowPopup(BonusResponse bonus, Action? onClose) => throw new NotImplementedException();
}
