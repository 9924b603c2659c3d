using System.Globalization;

namespace Glow;

/// <summary>
/// Dates as saves hold them: month/day/year hours:minutes:seconds, the same in every system language.
/// Whether a date is UTC or local is the record's rule; the text doesn't say.
/// </summary>
public static class DateText
{
    public static string Write(DateTime date) => date.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>False, with a log line, when the text is no date.</summary>
    public static bool TryRead(string text, out DateTime date)
    {
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out date)) return true;
        Log.Info("Wrong date format: " + text);
        return false;
    }
}
