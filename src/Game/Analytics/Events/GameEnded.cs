namespace Mirelglow;

/// <summary>The player left the game.</summary>
public sealed class GameEnded() : GameStat(EStatisticEvent.GameEnded)
{
    public static void GameEndedEvent()
    {
        StatisticCollector.Add(new GameEnded());
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() => [];
    public override string GetEventNameForDDNA() => "gameEnded";
}
