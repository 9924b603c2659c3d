namespace Mirelglow;

// The factories give none without a login.

/// <summary>Asks for today's quests.</summary>
[MissingTextsAreNone]
public sealed class PlayerDailyQuestsRequest : AbstractRequest
{
    [Json] public string? gameId;

    public override string url => "dailyquests/getPlayerDailyQuests";

    public static PlayerDailyQuestsRequest? GetPlayerDailyQuests(string? gameId) =>
        Server.WrapRequest(new PlayerDailyQuestsRequest { gameId = gameId });
}

public sealed class PlayerDailyQuestsResponse : IRecord
{
    [Json] public List<PlayerDailyQuest?>? quests;
    /// <summary>The server's day, counted from 1970.</summary>
    [Json] public int day = DailyQuestHandler.Today;

    public override string ToString() =>
        "Player daily quest list response: " + string.Concat((quests ?? []).OfType<PlayerDailyQuest>().Select(quest =>
            $"\nquestId: {quest.questId} | questType: {quest.questType} | reward: {quest.reward} "
            + $"| progress: {quest.progress} | gameId: {quest.gameId}"));
}

/// <summary>Tells how far a quest is.</summary>
[MissingTextsAreNone]
public sealed class DailyQuestUpdateRequest : AbstractRequest
{
    internal const string Path = "dailyquests/updateQuestProgress";

    [Json] public int dailyQuestId;
    [Json] public string? gameId;
    [Json] public int progress;
    /// <summary>On which the quest was dealt: a late report must not count for the next day's. 0 for the present one.</summary>
    [Json] public int day;

    public override string url => Path;

    public static DailyQuestUpdateRequest? CreateRequest(int dailyQuestId, string? gameId, int progress, int day = 0) =>
        Server.WrapRequest(new DailyQuestUpdateRequest { dailyQuestId = dailyQuestId, gameId = gameId, progress = progress, day = day });
}

/// <summary>Closes a quest and claims its reward, which is due only when <see cref="WWWRequestEncoder.IsConfirmed"/> says so.</summary>
[MissingTextsAreNone]
public sealed class DailyQuestDoneRequest : AbstractRequest
{
    [Json] public int questId;
    [Json] public string? gameId;
    /// <summary>On which it was dealt.</summary>
    [Json] public int day;
    /// <summary>Tells a claim that is repeated from that of another device.</summary>
    [Json] public string? claim;

    public override string url => "dailyquests/dailyQuestDone";

    public static DailyQuestDoneRequest? CreateRequest(int dailyQuestId, string? gameId, int day, string claim) =>
        Server.WrapRequest(new DailyQuestDoneRequest { questId = dailyQuestId, gameId = gameId, day = day, claim = claim });
}

/// <summary>The server can't delete a quest: this travels as a report of its progress.</summary>
public sealed class DailyQuestDeleteRequest(int dailyQuestId, string? gameId, int progress) : AbstractRequest
{
    public int dailyQuestId = dailyQuestId, progress = progress;
    public string? gameId = gameId;

    public override string url => DailyQuestUpdateRequest.Path;
    public override string Serialize() => NoBody;

    public static DailyQuestUpdateRequest? CreateRequest(int dailyQuestId, string? gameId, int progress) =>
        DailyQuestUpdateRequest.CreateRequest(dailyQuestId, gameId, progress);
}
