namespace Mirelglow;

public static class DailyQuestHandler
{
    /// <summary>Tells the server how far today's quests are.</summary>
    public static void UpdateProgressInDatabase() { }
}
