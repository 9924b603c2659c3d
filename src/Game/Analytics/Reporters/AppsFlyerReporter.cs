namespace Mirelglow;

/// <summary>For the service that tells which advertisement brought a player. It gets all names as they are.</summary>
public sealed class AppsFlyerReporter : AbstractStatisticReporter
{
    public override void Init()
    {
        Log.Info("AappsFlyer init");
        Log.Info("AappsFlyer startSDK");
    }

    public override void Write(GameUpdate update)
    {
        foreach (var stat in update.stats)
        {
            Log.Warning($"Appsfly Game stat {stat} write");
            var parameters = stat.GetParameters();
            if (parameters == null) Log.Warning($"Game stat {stat} has zero parameters..");
            Log.Warning($"Appsfly Game stat {stat} sendEvent");
            OutsideService.Attribution.LogEvent(EnumText.Name(stat.StatisticEvent), StatisticParameter.LastOfEachName(parameters ?? []));
        }
    }

    public override void SetUserId(string id) => OutsideService.Attribution.SetUserId(id);
}
