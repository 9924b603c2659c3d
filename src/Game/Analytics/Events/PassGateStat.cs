namespace Mirelglow;

/// <summary>The player opened a locked level.</summary>
public sealed class PassGateStat : GameStat
{
    [Json] public string? gatePassed;
    [Json] public int startingRubies, deltaRubies, finalRubies;

    public static void ReportPassGateStat(string gatePassedName, int startingRubies, int deltaRubies, int finalRubies)
    {
        StatisticCollector.Add(new PassGateStat
        {
            gatePassed = gatePassedName,
            startingRubies = startingRubies,
            deltaRubies = deltaRubies,
            finalRubies = finalRubies,
        });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() => null;
}
