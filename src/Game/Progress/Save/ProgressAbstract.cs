using System.Globalization;

namespace Mirelglow;

/// <summary>All that the game remembers about one player. Names of the fields are keys of the save.</summary>
public abstract partial class ProgressAbstract : IRecord, IAfterReading
{
    /// <summary>The generation that new saves get.</summary>
    public const int CurrentSaveFormat = 4;

    [Json] public int SaveVersion;
    [Json(IsCount = true)] public Dictionary<SpellKind, int> Boosters = [];
    /// <summary>Entries come with the first question for them.</summary>
    [Json] public Dictionary<Campaign, CampaignProgress> ProgressByCampaign = [];
    [Json] public List<Artifact> Artifacts = [];
    [Json] public List<Challenge> Challenges = [];
    /// <summary>Bonuses that are given only once.</summary>
    [Json] public Dictionary<BonusKind, RewardsStatus> RewardStatus = [];
    [Json] public Dictionary<string, FriendInvitation> InvitedFriends = [];
    [Json] public List<DailyQuestConfig> CurrentDailyQuests = [];
    [Json(IsCount = true)] public int bonusGold;
    /// <summary>Beside those earned in levels.</summary>
    [Json(IsCount = true)] public int bonusStars;
    [Json(IsCount = true)] public int spentStars;
    [Json] public Mailbox mailbox = new();
    [Json] public Dictionary<string, HiddenBonus> hiddenBonuses = [];
    [Json] public OrderedDictionary<string, Achievement> achievements = [];
    [Json] public CitybuilderProgress citybuilderProgress = new();
    /// <summary>Comes with the first collectible.</summary>
    [Json(IsCount = true)] public Dictionary<CollectibleKind, int>? collectibles;

    public virtual void AddGold(int amount) => bonusGold += amount;
    public virtual int GetCurrentGold() => bonusGold;
    public virtual void ConsumeGold(int amount) => bonusGold = Math.Max(0, bonusGold - amount);

    /// <summary>Called for each save loaded from this device.</summary>
    public virtual void Check() { }

    public abstract string Serialize();

    /// <summary>A save can't be without the level that everybody begins with.</summary>
    public void OnDeserialized()
    {
        // What can't be rebuilt reads as none.
        Artifacts.RemoveAll(artifact => artifact == null);
        Challenges.RemoveAll(challenge => challenge == null);
        CurrentDailyQuests.RemoveAll(quest => quest == null);
        mailbox.items.RemoveAll(item => item == null);
        GetCampaignProgress(Campaign.FirstCampaign).UnlockLevel(1);
    }

    public CampaignProgress GetCampaignProgress(Campaign campaign)
    {
        if (!ProgressByCampaign.TryGetValue(campaign, out var progress))
            ProgressByCampaign[campaign] = progress = new CampaignProgress();
        return progress;
    }

    public RewardsStatus GetRewardStatus(BonusKind bonusKind)
    {
        if (RewardStatus.TryGetValue(bonusKind, out var status)) return status;
        Log.Info("No reward state for " + EnumText.Name(bonusKind));
        return RewardsStatus.GetEmpty();
    }

    public HiddenBonus? GetBonus(string bonusId) => hiddenBonuses.GetValueOrDefault(bonusId);
    public BonusStatus GetBonusStatus(string bonusId) => GetBonus(bonusId)?.status ?? BonusStatus.None;

    /// <summary>False when it was received before.</summary>
    public bool SetBonusReceived(string? bonusId)
    {
        if (string.IsNullOrEmpty(bonusId))
        {
            Log.Error("Bonus was not received, because it is empty id");
            return false;
        }
        if (!hiddenBonuses.TryGetValue(bonusId, out var bonus))
            hiddenBonuses[bonusId] = bonus = new HiddenBonus();
        if (bonus.status == BonusStatus.Received) return false;
        bonus.status = BonusStatus.Received;
        bonus.receivedAt = Timestamp.Now;
        return true;
    }

    /// <summary>For what can be had again after a while: only the time counts.</summary>
    public bool SetRepeatedBonusReceived(string bonusId)
    {
        var bonus = GetBonus(bonusId) ?? new HiddenBonus();
        bonus.receivedAt = Timestamp.Now;
        bonus.bonusId = bonusId;
        hiddenBonuses[bonusId] = bonus;
        return true;
    }

    public int GetInvitedFriendsCount() => InvitedFriends.Count;

    public bool CanInvite(string uid) =>
        The.progress?.InvitedFriends.GetValueOrDefault(uid) is not { } invitation
        || Timestamp.OfTicks(invitation.invitedOn).IsOver(TimeSpan.FromDays(GlobalSetup.InviteOnceInDays));

    public void AddCollectible(CollectibleKind kind, int delta)
    {
        collectibles ??= [];
        collectibles[kind] = collectibles.GetValueOrDefault(kind) + delta;
    }

    public int GetCollectiblesCount(CollectibleKind kind)
    {
        if (The.progress == null) Log.Info("No progress");
        return The.progress == null ? 0 : collectibles?.GetValueOrDefault(kind) ?? 0;
    }

    public string GetDescription() => $"Completed: {ProgressLogic.GetTotalCompletedLevelsCount(this)}";

    /// <summary>What a list of saves shows: when, on which device, how far.</summary>
    public string GetPackedNiceDescription() => string.Create(CultureInfo.InvariantCulture,
        $"{Clock.LocalText("yyyy-MM-dd HH:mm")};{Utils.GetDeviceName()};{ProgressLogic.GetTotalCompletedLevelsCount(this)};");

    /// <summary>
    /// Whether this save shows more progress; of equal ones neither does. A server may send anything, so only what this game knows
    /// counts: its own levels, and versions up to its own.
    /// </summary>
    public bool IsBetterThan(ProgressAbstract otherProgress)
    {
        int won = ProgressLogic.GetTotalCompletedLevelsCount(this), wonThere = ProgressLogic.GetTotalCompletedLevelsCount(otherProgress);
        // Nobody can have spent more stars than there are.
        if ((long)spentStars - bonusStars > won * The.setup.maxStars) return false;
        int version = Math.Min(SaveVersion, CurrentSaveFormat), versionThere = Math.Min(otherProgress.SaveVersion, CurrentSaveFormat);
        return version == versionThere ? won > wonThere : version > versionThere;
    }
}
