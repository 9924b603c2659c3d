/*
 * Turns rewards from several sources into changes of the player's wealth, progress or mailbox, and
 * converts reward lists to and from text. The short Process overloads only unpack a reward, a
 * bonus or a configuration entry; they meet in the long one, which switches on the type, changes
 * the state and calls Refresh for the kinds that name a counter. A pack goes through its members
 * one by one. Friend events may instead become a letter through AddMailWithBonus.
 */
using System.Text;

namespace Mirelglow;

/// <summary>Hands rewards to the player, and shows them.</summary>
public static partial class RewardHelper
{
    /// <summary>Ends each member of a reward list's text.</summary>
    public const char jsonSeparator = '№';

    /// <summary>
    /// The separator follows each reward, the last one too, so two rewards give two pieces and two
    /// separators, and an empty sequence gives an empty text.
    /// </summary>
    public static string Serialize(IEnumerable<Reward> rewards)
    {
        var text = new StringBuilder();
        foreach (var reward in rewards)
            text.Append(reward.Serialize().Replace("\r", "").Replace("\n", "").Replace("\t", "")).Append(jsonSeparator);
        return text.ToString();
    }

    public static List<Reward> Unserialize(string? text)
    {
        var rewards = new List<Reward>();
        // Null reads as empty and gives an empty list. Dropping empty entries removes the piece
        // behind the last separator, which is no reward.
        foreach (string part in (text ?? "").Split(jsonSeparator, StringSplitOptions.RemoveEmptyEntries))
        {
            // A piece that can't be read is logged and left out; the others still count.
            if (RecordOperations.Deserialize<Reward>(part) is { } reward) rewards.Add(reward);
            else Log.Error("Impossible to unserialize Rewards from: " + part);
        }
        return rewards;
    }

    /// <summary>
    /// The multiplication comes before the long overload drops the fraction: 2.5 with a count of 2
    /// hands over 5, not 4.
    /// </summary>
    public static Reward Process(Reward reward, TransactionType transactionType, int count = 1) =>
        Process(reward.rewardType, transactionType,
            reward.amount * count, reward.GetSpellKind(), reward.GetArtifactKind(), reward.GetHours(), reward.GetRewardsArray());

    /// <summary>Throws, and gives nothing, when the bonus names no booster or artifact.</summary>
    public static Reward Process(BonusResponse bonus) => Process(bonus.rewardType, TransactionType.BonusIncome,
        bonus.amount, bonus.GetSpellKind(), bonus.GetArtifactKind(), bonus.GetHours(), bonus.GetRewardsArray());

    /// <summary>A reward of the configuration. Throws, and gives nothing, when it names no booster or artifact.</summary>
    public static Reward Process(RewardType rewardType, TransactionType transactionType, float cfgRewardAmount, string? cfgRewardName) =>
        Process(rewardType, transactionType, cfgRewardAmount,
            rewardType == RewardType.BOOSTER ? Enum.Parse<SpellKind>(cfgRewardName ?? "") : SpellKind.None,
            rewardType == RewardType.ITEM ? Enum.Parse<ArtifactKind>(cfgRewardName ?? "") : ArtifactKind.None,
            rewardType == RewardType.UNLIMITED_LIVES ? cfgRewardAmount : 0,
            rewardType == RewardType.REWARDSPACK ? Unserialize(cfgRewardName) : null);

    /// <summary>Unlimited lives begin at once; everything else waits in the mailbox.</summary>
    public static void Process(FriendEventConfig friendEvent)
    {
        // A letter from AddMailWithBonus carries only a type and an amount, so the hours would
        // have no place in it.
        if (friendEvent.eventRewardType == RewardType.UNLIMITED_LIVES)
            Process(friendEvent.eventRewardType, TransactionType.BonusIncome, friendEvent.rewardAmount, friendEvent.spellKind,
                friendEvent.artifactKind, friendEvent.hours, friendEvent.rewardsArray);
        else
            AddMailWithBonus(friendEvent.rewardAmount, friendEvent.eventRewardType);
    }

    /// <summary>The one that hands over. Answers what the player really got.</summary>
    public static Reward Process(RewardType rewardType, TransactionType transactionType, float amount, SpellKind boosterType,
        ArtifactKind artifactKind, float hours, List<Reward>? rewardsArray)
    {
        // Drops the fraction: 2.9 gives 2 and 0.5 gives 0.
        int whole = (int)amount;
        switch (rewardType)
        {
            case RewardType.RUBIES:
                Wealth.Add(WealthType.RUBIES, whole, transactionType);
                Refresh(ResourceType.Ruby);
                break;
            case RewardType.GOLD:
                The.progress?.AddGold(whole);
                Saves.SaveProgressToServer();
                Refresh(ResourceType.Gold);
                break;
            case RewardType.ITEM:
                ProgressLogic.AddArtifact(artifactKind);
                Refresh(ResourceType.Artifact);
                // One artifact is given whatever the amount says, so the answer names its kind
                // instead.
                return new Reward(artifactKind);
            case RewardType.LIFE:
                Wealth.Add(WealthType.LIVES, whole, TransactionType.BonusIncome);
                Refresh(ResourceType.Life, ResourceType.PremiumAccount);
                break;
            case RewardType.STARS:
                The.progress?.ReceiveStars(whole);
                Saves.SaveProgress();
                Refresh(ResourceType.Star);
                break;
            case RewardType.UNLIMITED_LIVES:
                // The length comes from hours alone; amount only goes into the answer, with its
                // fraction kept.
                Wealth.GiveEnchant(WealthType.UNLIMITED_LIVES, TimeSpan.FromHours(hours));
                Refresh(ResourceType.Life, ResourceType.PremiumAccount);
                return new Reward(rewardType, amount);
            case RewardType.BOOSTER:
                // None stands for a random booster. The answer names the one picked, so the caller
                // learns which it was.
                var given = boosterType == SpellKind.None ? PickBooster() : boosterType;
                GlobalLogic.ReceiveBooster(given, whole);
                return new Reward(given, whole);
            case RewardType.NOADS:
                Wealth.GiveEnchant(WealthType.NO_ADS);
                Refresh(ResourceType.NoAds);
                break;
            case RewardType.REWARDSPACK:
                if (rewardsArray is not { Count: > 0 }) Log.Error("Empty array of rewards!");
                // A null or empty list gives nothing beyond the log entry. The members' own
                // answers are dropped; the caller gets one reward for the pack.
                foreach (var member in rewardsArray ?? []) member.Process(transactionType);
                break;
        }
        return new Reward(rewardType, whole);
    }

    static void Refresh(params ReadOnlySpan<ResourceType> counters)
    {
        foreach (var counter in counters) GuiBase.UpdateResourceListeners(counter, "Process");
    }

    static SpellKind PickBooster()
    {
        // None means that there was nothing to pick. The fallback is the first configured spell,
        // or the enum's default value when that list is empty.
        if (The.spellSetup.PickRandomBooster() is var picked and not SpellKind.None) return picked;
        Log.Error("No boosters available when receiving random booster reward, adding first in list");
        return The.config.spellsInGame.FirstOrDefault();
    }

    /// <summary>
    /// A message of the game itself, which never runs out. It names no sender: the player's uid is the login, and no save may hold that.
    /// </summary>
    public static void AddMailWithBonus(float rewardAmount, RewardType type, string? message = null)
    {
        // The time counts milliseconds since 1970, so doubling it puts the end as far ahead as
        // 1970 lies behind: 1,700,000,000,000 becomes 3,400,000,000,000, some 54 years later.
        long now = Utils.UnixTimeMillis();
        var bonus = new BonusItem { type = EnumText.Name(type), item = "", amount = rewardAmount };
        The.progress?.mailbox.Add(new MailboxItem(WWWRequestEncoder.GetRandomData(), GiftType.MESSAGE, senderUid: "", expires: now * 2,
            sentTime: now, [bonus]) { message = message });
    }
}
