/*
 * Builds a large player progress in memory, then times turning it into save text and loading it
 * back from that text. Run fills in the levels and buildings and hands both jobs to Median, which
 * repeats each one and returns its middle time in milliseconds.
 */
using System.Diagnostics;

namespace Mirelglow;

/// <summary>How long the save of a player with 80 completed levels and a whole village takes to write and to read.</summary>
static class SaveMeasurement
{
    const int Rounds = 50;

    public static (double WriteMs, double ReadMs) Run()
    {
        var progress = new Progress();
        for (int level = 1; level <= 80; level++)
            progress.GetCampaignProgress(Campaign.FirstCampaign).levelProgress[level] =
                new LevelProgress(level * 1000, 3) { state = LevelStatus.Completed, TimesCompleted = 2, completionTime = 1_900_000_000 };
        foreach (var slot in MadeUpVillage.Slots)
        {
            var building = progress.citybuilderProgress.buildings[slot.slotId] = new BuildingProgress(slot.slotId,
                slot.allowedBuildings[0], 1) { state = BuildingStateKind.Ready };
            building.InitRegularProductionProgress();
        }
        // Made once outside the clock, so that the reading time holds no writing.
        string text = Saves.GetSaveTextAndHash(progress, out _);
        return (Median(() => Saves.GetSaveTextAndHash(progress, out _)), Median(() => Saves.LoadProgressFromString(text)));
    }

    static double Median(Action work)
    {
        var times = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // Sorted so that a few slow rounds, such as the first, don't move the result; of 50 times,
        // index 25 is the upper of the middle two.
        Array.Sort(times);
        return times[Rounds / 2];
    }
}
