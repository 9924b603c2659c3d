using System.Collections;

namespace Mirelglow;

/// <summary>For the analytics service, which wants all names in lower case and listens only once it knows the user.</summary>
public sealed class FirebaseReporter : AbstractStatisticReporter
{
    const int maxCount = 25;

    /// <summary>They wait for the service.</summary>
    readonly List<GameStat> events = [];
    bool firebaseInitialized, hasDropped;

    public override void SetUserId(string id)
    {
        if (string.IsNullOrEmpty(id)) Log.Error("UserId provided during Analytics initialization is invalid");
        else CommonScript.StartCoroutine(InitializeRoutine(id));
    }

    IEnumerator InitializeRoutine(string userId)
    {
        Log.Info("InitializeFirebase...");
        yield return null;
        var service = OutsideService.Analytics;
        if (!service.IsAvailable)
        {
            Log.Error("Could not resolve all Firebase dependencies: Unavailable");
            yield break;
        }
        service.SetUserProperty("sign_up_method", "Google");
        service.SetUserId(userId);
        firebaseInitialized = true;
        events.ForEach(LogEvent);
        events.Clear();
        Log.Info("Firebase initialization done.");
    }

    public override void Write(GameUpdate update)
    {
        foreach (var stat in update.stats)
        {
            if (firebaseInitialized) LogEvent(stat);
            else if (events.Count < maxCount) events.Add(stat);
            else if (!hasDropped)
            {
                // No error: whoever plays without an account comes here, and an error is one more event.
                Log.Warning("Firebase No UserId was provided during Analytics initialization, events dropped");
                hasDropped = true;
            }
        }
    }

    static void LogEvent(GameStat stat)
    {
        string name = StatisticEventUtils.StringFormatForEvent(EnumText.Name(stat.StatisticEvent));
        if (stat.GetParameters() is not { } parameters)
        {
            OutsideService.Analytics.LogEvent(name, [new("Level", stat.LevelName)]);
            return;
        }
        if (The.config.HasFlag(Flag.DebugStatistics))
        {
            Log.Info("FirebaseReporter: Logging event: " + name);
            StatisticEventUtils.DebugLogStaticParameters(nameof(FirebaseReporter),
                StatisticEventUtils.FormatStatisticParametersForEvent(parameters));
        }
        OutsideService.Analytics.LogEvent(name, Renamed(parameters));
    }

    // Renames when it is read, which is on the worker that writes the line.
    static IEnumerable<ServiceParameter> Renamed(List<StatisticParameter> parameters)
    {
        foreach (var parameter in StatisticParameter.ConvertToFirebaseParameters(
            StatisticEventUtils.FormatStatisticParametersForEvent(parameters)))
            yield return parameter;
    }
}
