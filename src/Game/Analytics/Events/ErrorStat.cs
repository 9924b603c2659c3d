namespace Mirelglow;

/// <summary>An error line of the log.</summary>
public sealed class ErrorStat : GameStat
{
    [Json] public string? errorType, logString, stackTrace;

    public override List<StatisticParameter>? GetParameters() => null;
    public override string? GetEventNameForDDNA() => null;
}
