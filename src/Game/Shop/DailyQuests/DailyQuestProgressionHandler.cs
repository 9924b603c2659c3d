namespace Mirelglow;

/// <summary>Gathers the changes of all quests, by their ids, until a level is won.</summary>
public static class DailyQuestProgressionHandler
{
    sealed class Memory
    {
        public Dictionary<int, DailyQuestProgression> UpdatedQuests = [];
    }

    static Memory State => Host.Current.State<Memory>();

    public static void FireProgression(int questId, int was, int now)
    {
        if (State.UpdatedQuests.TryGetValue(questId, out var known)) known.UpTo(now);
        else State.UpdatedQuests.Add(questId, new DailyQuestProgression(was, now));
    }

    /// <summary>Hands them over, and begins anew.</summary>
    public static Dictionary<int, DailyQuestProgression> PopProgressions()
    {
        var changes = State.UpdatedQuests;
        State.UpdatedQuests = [];
        return changes;
    }
}
