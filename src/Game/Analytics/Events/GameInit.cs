namespace Mirelglow;

/// <summary>The player came online.</summary>
public sealed class GameInit() : GameStat(EStatisticEvent.GameStart)
{
    /// <summary>Tells only that there is no login. The login's own token never goes into the statistics.</summary>
    [Json] public string? token;
    [Json] public string? localSaveHash, remoteSaveHash;
    [Json] public int diamonds;
    [Json] public string? processor = Device.Facts.Processor, device = Utils.GetDeviceName(), gpu = Device.Facts.Graphics;
    [Json] public string? language = Localization.language;
    [Json] public string? deviceId = DeviceUniqueIdentifier.Alias;

    public static void PlayerAuthorized(AuthData? authData, string? localSaveHash, string? remoteSaveHash, int diamonds, string platform)
    {
        if (The.setup is not { statisticEnabled: true, levelOfStatistic: > 1 }) return;
        StatisticCollector.Add(new GameInit
        {
            token = authData == null ? "unauthorized" : null,
            localSaveHash = localSaveHash,
            remoteSaveHash = remoteSaveHash,
            diamonds = diamonds,
            Platform = platform,
        });
        StatisticCollector.Apply();
    }

    public override List<StatisticParameter>? GetParameters() => null;
    public override string GetEventNameForDDNA() => "gameStarted";
}
