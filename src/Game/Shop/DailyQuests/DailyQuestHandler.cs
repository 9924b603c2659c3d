namespace Mirelglow;

/// <summary>The daily quests as the server knows them.</summary>
public static class DailyQuestHandler
{
    /// <summary>Tells the server how far today's quests are.</summary>
    public static void UpdateProgressInDatabase() { }

    /// <summary>Not built yet: there are none.</summary>
    public static void GetPlayerDailyQuests(Action? onReceived) { }

    /// <summary>Not built yet: there are none to look at.</summary>
    public static bool ShouldShowDailyNotification() => false;
    public static void SetQuestsViewedFlag() { }
}
