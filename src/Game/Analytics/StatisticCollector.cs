namespace Mirelglow;

/// <summary>Collects what players meet, in batches.</summary>
public static class StatisticCollector
{
    /// <summary>Reports an error message of the engine.</summary>
    public static void Error(LogKind kind, string text, string? stack, bool flush) { }

    /// <summary>Event numbers between commas; <see cref="EStatisticEvent.None"/> alone when none is valid.</summary>
    public static List<EStatisticEvent> ParseAnalyticsSettingsString(string text)
    {
        var kinds = new List<EStatisticEvent>();
        foreach (string part in text.Split(','))
            if (int.TryParse(part, System.Globalization.CultureInfo.InvariantCulture, out int number) && Enum.IsDefined((EStatisticEvent)number)
                && !kinds.Contains((EStatisticEvent)number))
                kinds.Add((EStatisticEvent)number);
        return kinds.Count > 0 ? kinds : [EStatisticEvent.None];
    }
}
