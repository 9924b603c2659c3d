/*
 * Turns one XML element into checked values. Each getter goes through Value or Children, which
 * note the name asked for, and ReportUnread later faults whatever nobody asked for.
 * Catalogue.EntryOf hands out the same Entry for the same element, so the names noted by several
 * readers add up. All reading must be done before Catalogue.Check.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Mirelglow.Backend;

/// <summary>
/// An element of the catalogue. An attribute without a value for its absence is required.
/// A wrong value is noted and something is answered in its place, so that one start finds all faults.
/// </summary>
sealed class Entry(Catalogue catalogue, XElement element)
{
    static readonly string[] timeForms = ["yyyy-MM-dd", "yyyy-MM-dd'T'HH:mm"];

    readonly HashSet<string> knownAttributes = [], knownChildren = [];

    /// <summary>The text between its tags.</summary>
    public string Content => element.Value.Trim();

    public List<Entry> Children(string name)
    {
        knownChildren.Add(name);
        // EntryOf also registers each child with the catalogue, which is how Check comes to look
        // inside it.
        return [.. element.Elements(name).Select(catalogue.EntryOf)];
    }

    public Entry? Child(string name)
    {
        var children = Children(name);
        if (children.Count > 1) children[1].Fault("may stand here only once");
        return children.FirstOrDefault();
    }

    /// <summary>
    /// An empty string as absent makes the attribute optional; only null makes it required.
    /// </summary>
    public string Text(string name, string? absent = null) => Value(name, isRequired: absent == null) ?? absent ?? "";

    public string OneOf(string name, params string[] known)
    {
        string? text = Value(name, isRequired: true);
        // The unknown text is still returned, so callers need a default branch, as Bonus.Read has.
        if (text != null && !known.Contains(text)) Fault($"unknown {name} '{text}', known are {string.Join(", ", known)}");
        return text ?? "";
    }

    /// <summary>
    /// The value for absence isn't held to the range: Period reads everyDays with least 1 and
    /// absent 0, so 0 can only mean that it was left out.
    /// </summary>
    public int Number(string name, int least, int most = int.MaxValue, int? absent = null)
    {
        if (Value(name, isRequired: absent == null) is not { } text) return absent ?? least;
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int number) && number >= least && number <= most) return number;
        Fault($"{name} is '{text}', not a whole number from {least} " + (most == int.MaxValue ? "on" : $"to {most}"));
        return least;
    }

    /// <summary>In Unix milliseconds.</summary>
    public long Time(string name, long absent)
    {
        if (Value(name, isRequired: false) is not { } text) return absent;
        // Read as UTC, so a date alone means its midnight there.
        if (DateTimeOffset.TryParseExact(text, timeForms, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time))
            return time.ToUnixTimeMilliseconds();
        Fault($"{name} is '{text}', not a time like 2031-05-01 or 2031-05-01T18:00");
        return absent;
    }

    public void Fault(string message) => catalogue.Fault(element, $"<{element.Name}>: {message}");

    string? Value(string name, bool isRequired)
    {
        knownAttributes.Add(name);
        // An empty attribute counts as a missing one.
        if (element.Attribute(name)?.Value is { Length: > 0 } text) return text;
        if (isRequired) Fault($"{name} is missing");
        return null;
    }

    public void ReportUnread()
    {
        foreach (var attribute in element.Attributes().Where(attribute => !knownAttributes.Contains(attribute.Name.ToString())))
            Fault($"unknown attribute '{attribute.Name}', {Known(knownAttributes)}");
        // Faults go straight to the catalogue: EntryOf could add to the dictionary that Check is
        // walking through, which would throw.
        foreach (var child in element.Elements().Where(child => !knownChildren.Contains(child.Name.ToString())))
            catalogue.Fault(child, $"<{child.Name}>: unknown in <{element.Name}>, {Known(knownChildren)}");
    }

    static string Known(HashSet<string> names) => names.Count == 0 ? "it takes none" : "known are " + string.Join(", ", names.Order());
}
