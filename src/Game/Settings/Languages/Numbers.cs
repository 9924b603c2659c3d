using System.Globalization;

namespace Mirelglow;

/// <summary>Numbers as the player reads them: "12,500" and "2.99" in English, "12.500" and "2,99" in German.</summary>
public static class Numbers
{
    // Four digits are read at a glance, and several languages never part them.
    const double LeastGrouped = 10_000;

    /// <summary>For <c>string.Format</c>: writes the numbers among its arguments.</summary>
    public static readonly IFormatProvider InTexts = new Formatter();

    /// <param name="decimals">Without it, as many as the number has, and two at most.</param>
    public static string Write(double number, int? decimals = null)
    {
        string whole = Math.Abs(number) < LeastGrouped ? "0" : "#,0";
        string fraction = decimals is { } count ? new string('0', count) : "##";
        return WithOwnSigns(number.ToString($"{whole}.{fraction}", CultureInfo.InvariantCulture));
    }

    /// <summary>Reads a whole number that <see cref="Write"/> wrote.</summary>
    public static bool TryRead(string text, out int number) =>
        int.TryParse(text.Replace(Grammar.Current.Thousands, "", StringComparison.Ordinal), CultureInfo.InvariantCulture, out number);

    static string WithOwnSigns(string english)
    {
        if (!english.AsSpan().ContainsAny(',', '.')) return english;
        var grammar = Grammar.Current;
        return string.Join(grammar.Point, english.Split('.').Select(part => part.Replace(",", grammar.Thousands)));
    }

    // "{0:ход|хода|ходов}" in a text is the word that the number needs.
    static string FormFor(float number, string[] forms) =>
        forms[Math.Min((int)Grammar.Current.FormFor(Math.Abs(number)), forms.Length - 1)];

    sealed class Formatter : IFormatProvider, ICustomFormatter
    {
        public object? GetFormat(Type? kind) => kind == typeof(ICustomFormatter) ? this : null;

        public string Format(string? format, object? value, IFormatProvider? provider) => value switch
        {
            not (int or long or float or double) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
            _ when format?.Split('|') is { Length: > 1 } forms => FormFor(Convert.ToSingle(value, CultureInfo.InvariantCulture), forms),
            IFormattable number when !string.IsNullOrEmpty(format) => WithOwnSigns(number.ToString(format, CultureInfo.InvariantCulture)),
            _ => Write(Convert.ToDouble(value, CultureInfo.InvariantCulture)),
        };
    }
}
