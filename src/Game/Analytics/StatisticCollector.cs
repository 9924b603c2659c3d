using System.Globalization;

namespace Mirelglow;

/// <summary>Collects what players meet, in batches.</summary>
public static class StatisticCollector
{
    public static void Init() { }
    /// <summary>Keeps the event for the next batch.</summary>
    public static void Add(GameStat stat) { }
    /// <summary>Sends when something waits.</summary>
    public static void Apply() { }
    public static void Flush() { }
    public static void SetUserId(string id) { }

    /// <summary>Reports an error message of the engine.</summary>
    public static void Error(LogKind kind, string text, string? stack, bool flush) { }

    public static void SendEventHit(string eventCategory, List<StatisticParameter> parameters) { }
    public static void SendEventHit(string eventCategory, string eventAction, string eventLabel, int eventValue) =>
        SendEventHit(eventCategory, StatisticParameter.CreateStatisticParameters(eventAction, eventLabel, eventValue));

    /// <summary>Event numbers between commas; <see cref="EStatisticEvent.None"/> alone when none is valid.</summary>
    public static List<EStatisticEvent> ParseAnalyticsSettingsString(string text)
    {
        var kinds = new List<EStatisticEvent>();
        foreach (string part in text.Split(','))
            if (int.TryParse(part, CultureInfo.InvariantCulture, out int number) && Enum.IsDefined((EStatisticEvent)number)
                && !kinds.Contains((EStatisticEvent)number))
                kinds.Add((EStatisticEvent)number);
        return kinds.Count > 0 ? kinds : [EStatisticEvent.None];
    }
}
