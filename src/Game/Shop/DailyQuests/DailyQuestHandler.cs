namespace Mirelglow;

/// <summary>
/// The player's daily quests. The server deals them for a day; the game counts and pays. Nothing that was played is lost: the larger
/// count holds, and what is finished is paid before it leaves the list.
/// </summary>
public static partial class DailyQuestHandler
{
    sealed class Memory
    {
        /// <summary>Those whose handlers are on the bus. The progress and its list may be replaced at any time.</summary>
        public readonly List<DailyQuestConfig> Counting = [];
        public bool IsSynced;
        /// <summary>How often the server was asked, and the day of the last time.</summary>
        public int Questions, DayOfQuestion;
        public int LastDailiesAmount, NewQuestsAmount;
    }

    static Memory State => Host.Current.State<Memory>();

    public static List<DailyQuestConfig> currentDailyQuests => The.progress?.CurrentDailyQuests ?? [];

    /// <summary>The server has answered since it was last asked.</summary>
    public static bool syncedDailyQuests => State.IsSynced;

    public static int Today => (int)(Clock.UtcNow - DateTime.UnixEpoch).TotalDays;

    /// <summary>The last question had no answer, or a new day has begun since.</summary>
    public static bool IsListDue => !State.IsSynced || State.DayOfQuestion != Today;

    /// <summary>There is a server, and a way to it.</summary>
    public static bool IsOnline => !ServerChoice.IsOffline && Net.IsReachable(The.config.lobbyServerAddress);

    /// <param name="onReceived">Only when the server has answered.</param>
    public static void GetPlayerDailyQuests(Action? onReceived)
    {
        State.IsSynced = false;
        State.DayOfQuestion = Today;
        int question = ++State.Questions;
        Server.SendPostRequest(PlayerDailyQuestsRequest.GetPlayerDailyQuests(The.config.gameId), answer =>
        {
            if (!WWWRequestEncoder.TryDecodeResponse(answer, PlayerDailyQuestsResponse.Deserialize, out var response) || response == null)
                return;
            // An earlier answer may still list a quest that was paid since. Outside the campaign another progress stands in.
            if (question == State.Questions && !ScenesLogic.IsOutsideCampaign) Apply(response);
            onReceived?.Invoke();
        });
    }

    /// <summary>
    /// Replaces the player's quests, unless a finished one would go unpaid. That is claimed first, and then the list asked for anew.
    /// </summary>
    public static void Apply(PlayerDailyQuestsResponse response)
    {
        if (The.progress is not { } progress) return;
        var leaving = progress.CurrentDailyQuests.FindAll(quest => quest.isCompleted
            && (IsOver(quest) || response.quests?.Exists(dealt => dealt?.questId == quest.questId) != true));
        leaving.ForEach(ClaimLate);
        if (leaving.Count > 0) return;
        // They come back if the clock only shows another day for a while.
        progress.CurrentDailyQuests.FindAll(IsOver).ForEach(Report);
        foreach (var quest in State.Counting.ToArray()) StopCounting(quest);
        if (response.quests == null) Log.Error("info.quests is null");
        else Log.Info("### info.quests = " + response.quests.Count);
        var before = progress.CurrentDailyQuests;
        progress.CurrentDailyQuests = [];
        foreach (var dealt in response.quests ?? [])
        {
            if (AllDailyQuests.FindQuestByNameAndSetProgress(dealt?.questType, dealt?.progress ?? 0) is not { } quest) continue;
            quest.day = response.day;
            if (dealt!.questId > 0) quest.questId = dealt.questId;     // by its own number the server closes it
            // The server may not have heard of the last levels, or may have answered before them.
            if (before.Find(old => old.questId == quest.questId && !IsOver(old)) is { } known
                && known.currentProgress > quest.currentProgress)
            {
                quest.currentProgress = known.currentProgress;
                Report(quest);
            }
            quest.isCompleted = quest.currentProgress >= quest.completedValue;
            if (quest.isCompleted) ClaimOf(quest);
            else StartCounting(quest);
            progress.CurrentDailyQuests.Add(quest);
        }
        State.IsSynced = true;

        bool IsOver(DailyQuestConfig quest) => quest.day > 0 && quest.day != response.day;
    }

    static void StartCounting(DailyQuestConfig quest)
    {
        // A handler counts for all quests of its name.
        if (State.Counting.Exists(other => other.questType == quest.questType)) return;
        State.Counting.Add(quest);
        The.gameEventManager.InstallEventHandler(quest.eventType, quest.eventHandler!);
    }

    static void StopCounting(DailyQuestConfig quest)
    {
        if (State.Counting.Remove(quest)) The.gameEventManager.RemoveEventHandler(quest.eventType, quest.eventHandler!);
    }

    public static void IncrementDailyQuestProgress(string type, int amount)
    {
        foreach (var quest in currentDailyQuests)
        {
            if (quest.isCompleted || quest.questType != type) continue;
            DailyQuestProgressionHandler.FireProgression(quest.questId, quest.currentProgress, quest.currentProgress + amount);
            if (Reaches(quest, quest.currentProgress + amount)) DailyQuestCompleted.ReportDailyQuestCompleted(type);
        }
    }

    /// <summary>Unlike counting, this is neither shown after the level nor reported.</summary>
    public static void SetDailyQuestProgress(string type, int amount)
    {
        foreach (var quest in currentDailyQuests)
            if (!quest.isCompleted && quest.questType == type) Reaches(quest, amount);
    }

    /// <summary>Sets the count; whether that completes the quest.</summary>
    static bool Reaches(DailyQuestConfig quest, int count)
    {
        quest.currentProgress = count;
        if (count < quest.completedValue) return false;
        Log.Info($"##### {quest.questType} Completed");
        quest.isCompleted = true;
        ClaimOf(quest);
        StopCounting(quest);
        The.gameEventManager.Fire(new GameEventDailyQuestCompleted(quest.questType!));
        return true;
    }

    /// <summary>Tells the server how far today's quests are.</summary>
    public static void UpdateProgressInDatabase()
    {
        foreach (var quest in currentDailyQuests) Report(quest);
    }

    static void Report(DailyQuestConfig quest) =>
        Server.SendPostRequest(DailyQuestUpdateRequest.CreateRequest(quest.questId, The.config.gameId, quest.currentProgress, quest.day));

    /// <summary>A reward waits, or there are more quests than at the player's last look.</summary>
    public static bool ShouldShowDailyNotification() =>
        currentDailyQuests.Exists(static quest => quest.isCompleted) || State.LastDailiesAmount < currentDailyQuests.Count;

    public static void SetQuestsViewedFlag()
    {
        State.NewQuestsAmount = currentDailyQuests.Count - State.LastDailiesAmount;
        State.LastDailiesAmount = currentDailyQuests.Count;
    }

    /// <summary>How many were new at the last look. Only the first who asks learns it.</summary>
    public static int GetNewQuestsAmount()
    {
        int amount = State.NewQuestsAmount;
        State.NewQuestsAmount = 0;
        return amount;
    }

    /// <summary>A made-up answer with every quest of the table.</summary>
    public static PlayerDailyQuestsResponse GenerateDebugQuests() =>
        new()
        {
            quests = [.. AllDailyQuests.allDailyQuests.Select(row =>
                new PlayerDailyQuest { questId = row.questId, questType = row.questType, gameId = "", reward = "" })],
        };
}
