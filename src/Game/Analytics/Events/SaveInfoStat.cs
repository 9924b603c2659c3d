namespace Mirelglow;

/// <summary>A step on a save's way to the server.</summary>
public sealed class SaveInfoStat() : GameStat(EStatisticEvent.SaveInfo)
{
    [Json] public string? localHash, lastKnownServerHash, serverHash, description, type;

    public static void CollectSaveInfo(string? localHash, string? lastKnownServerHash,
        string? serverHash, string? description, string? type)
    {
        if (The.setup is not { statisticEnabled: true, levelOfStatistic: > 0 }) return;
        StatisticCollector.Add(new SaveInfoStat
        {
            localHash = localHash,
            lastKnownServerHash = lastKnownServerHash,
            serverHash = serverHash,
            description = description,
            type = type,
        });
        StatisticCollector.Apply();
    }

    public override List<StatisticParameter>? GetParameters() => null;

    public override string ToString() =>
        $"{nameof(SaveInfoStat)}, LocalHash: {localHash}, LastKnownServerHash: {lastKnownServerHash}, ServerHash: {serverHash}, "
        + $"Description: {description}, Type: {type}";
}
