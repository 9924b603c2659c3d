/*
 * Drops daily quests a day after their start, and draws a new one only when none still runs and a
 * day has passed since the results of one were last given. A day is 24 hours from the stored
 * second, not a calendar date.
 */
namespace Mirelglow;

// One quest out of a pool for each day.
public sealed partial class QuestManager
{
    static readonly TimeSpan day = TimeSpan.FromDays(1);

    /// <summary>When the village opens.</summary>
    public void CheckDailyQuests()
    {
        var pool = The.questSetup.GetDailyQuests();
        // A finished quest that waits for its results counts as running too, and holds back a new
        // one.
        if (ExpireDailyQuests(pool) > 0) return;
        if (ProgressLogic.GetMaxUnlockedLevelAndCampaign() is not { } highest) return;
        if (highest.campaign == Campaign.FirstCampaign && highest.levelIndex < The.questSetup.GetMinLevelForDailyQuests()) return;
        // With 0 the wait is long over, so the first daily quest comes at once; expiry writes no
        // stats and adds no wait.
        if (Timestamp.OfUnix(GetLastDoneTimestamp(pool)).IsOver(day)) StartRandomDailyQuest(pool);
    }

    /// <summary>Drops those of yesterday; answers how many still run.</summary>
    public int ExpireDailyQuests(List<QuestConfig> pool)
    {
        int running = 0;
        foreach (var config in pool)
        {
            if (GetQuestProgress(config.GetQuestType()) is not { } quest) continue;
            if (!Timestamp.OfUnix(quest.startedTime).IsOver(day))
            {
                running++;
                continue;
            }
            // Freed before the removal, or a condition still listening would report for a quest
            // that has left the table.
            foreach (var condition in config.conditions) condition.Free();
            GetAllQuestProgresses()!.Remove(config.GetQuestType());
            Logger.d(LogPrefixKind.CityBuilder, "Remove daily quest: " + EnumText.Name(config.GetQuestType()));
        }
        return running;
    }

    /// <summary>Unix seconds; 0 when none was ever done.</summary>
    public int GetLastDoneTimestamp(List<QuestConfig> pool)
    {
        int last = 0;
        foreach (var config in pool) last = Math.Max(last, GetQuestStats(config.GetQuestType())?.doneTimestamp ?? 0);
        return last;
    }

    public void StartRandomDailyQuest(List<QuestConfig> pool)
    {
        // Filtered before the draw, so a quest with unmet preconditions cannot use it up.
        var allowed = pool.FindAll(config => IsAllowedToStart(config.GetQuestType()));
        if (allowed.Count > 0) StartQuest(allowed[Rng.Rules.Range(0, allowed.Count)].GetQuestType());
    }
}
