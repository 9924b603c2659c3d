using System.Globalization;

namespace Mirelglow;

/// <summary>A level was won or lost.</summary>
public sealed class LevelStat(LevelConfigAbstract? level) : AbstractLevelStat(level)
{
    [Json] public int score, stars;
    /// <summary>A summary for those who read the log by eye.</summary>
    [Json] public string? raw;
    /// <summary>Why the level was lost; empty after a win.</summary>
    [Json] public string? comment;
    [Json] public bool win;
    /// <summary>It had been won before.</summary>
    [Json] public bool wasCompleted;
    [Json] public int usedBoosters;
    [Json] public int startingRubies, deltaRubies, finalRubies;
    [Json] public int usedMoves, usedTime;

    public static void CollectLevelStat(LevelConfigAbstract? level, int score, int stars, string comment,
        bool win, bool wasCompleted, int usedBoosters,
        int startingRubies, int deltaRubies, int finalRubies, int moves, int time)
    {
        string end = win ? "win" + stars.ToString(CultureInfo.InvariantCulture) : "lose" + comment;
        StatisticCollector.Add(new LevelStat(level)
        {
            StatisticEvent = win ? EStatisticEvent.LevelComplete : EStatisticEvent.LevelFail,
            score = score,
            stars = stars,
            comment = comment,
            win = win,
            wasCompleted = wasCompleted,
            usedBoosters = usedBoosters,
            startingRubies = startingRubies,
            deltaRubies = deltaRubies,
            finalRubies = finalRubies,
            usedMoves = moves,
            usedTime = time,
            raw = $"{The.config.bundleID}/{The.levelAbstract?.Name}/{end}",
        });
        StatisticCollector.Flush();
    }

    /// <summary>Takes a player's message to the support. No service here would read it, so nothing is recorded.</summary>
    public static void SupportEvent(string message, bool flush) { }

    public override string Value => score.ToString(CultureInfo.InvariantCulture);

    public override List<StatisticParameter>? GetParameters() => LevelParameters;

    public override string GetEventNameForDDNA() => win ? "missionCompleted" : "missionFailed";

    public override Dictionary<string, object?> GetDeltaDNAParameters() =>
        new(MissionParameters) { ["terminationReason"] = comment, ["userScore"] = score };
}
