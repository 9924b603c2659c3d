namespace Mirelglow;

/// <summary>A booster was used in a level.</summary>
public sealed class ActivateBooster(LevelConfigAbstract? level) : AbstractLevelStat(level)
{
    [Json] public string? boosterName;
    [Json] public int usedAmount, finalAmount;
    [Json] public int score;
    [Json] public int startingRubies, deltaRubies, finalRubies;
    [Json] public BoosterSource boosterSource;
    /// <summary>Given for this level only.</summary>
    [Json] public bool temp;

    public static void CollectBoosterStat(LevelConfigAbstract? level, string boosterName, int usedAmount, int finalAmount, int score,
        int startingRubies, int deltaRubies, int finalRubies, bool temp, BoosterSource boosterSource)
    {
        StatisticCollector.Add(new ActivateBooster(level)
        {
            boosterName = boosterName,
            usedAmount = usedAmount,
            finalAmount = finalAmount,
            score = score,
            startingRubies = startingRubies,
            deltaRubies = deltaRubies,
            finalRubies = finalRubies,
            temp = temp,
            boosterSource = boosterSource,
        });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() =>
        [new("booster", boosterName ?? ""), new("amount", usedAmount), new("level", levelid ?? ""), new("levelIndex", indexTotal)];
}
