/*
 * Turns text and numbers into the forms that saves, labels and logs use, and turns escaped names
 * back into characters. Numbers are formatted with the invariant culture, so the separators and
 * signs do not follow the language of the device. The methods keep no state between calls: they
 * share only the table of Roman signs, the escape pattern and the Epsilon of the other half of
 * this class. EncodeNonAsciiCharacters and DecodeEncodedNonAsciiCharacters are a pair, so a change
 * to the escape in one needs the same change in the other.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Mirelglow;

public static partial class Utils
{
    /// <summary>
    /// ToRoman takes the largest value that still fits, so the order has to stay descending, with
    /// pairs such as CM before the D below them. 1994 gives M, CM, XC and IV.
    /// </summary>
    static readonly (int Value, string Sign)[] romanSigns =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"),
        (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>
    /// Letters past f match too, so a backslash, "u" and "zzzz" reach int.Parse and fail there
    /// instead of staying as they are.
    /// </summary>
    [GeneratedRegex(@"\\u([a-zA-Z0-9]{4})")]
    private static partial Regex EscapedCharacter { get; }

    /// <summary>Names in saves hold no character above 127: each becomes a backslash, "u" and four digits.</summary>
    public static string EncodeNonAsciiCharacters(string text)
    {
        if (Ascii.IsValid(text)) return text;
        var encoded = new StringBuilder();
        foreach (char letter in text)
            if (letter < 128) encoded.Append(letter);
            else encoded.Append(CultureInfo.InvariantCulture, $"\\u{(int)letter:x4}");
        return encoded.ToString();
    }

    /// <exception cref="FormatException">Four letters after a backslash and "u" are no number.</exception>
    public static string DecodeEncodedNonAsciiCharacters(string? text) =>
        EscapedCharacter.Replace(text ?? "", found =>
        {
            // Four hexadecimal digits reach FFFF at most, so the cast to char loses nothing.
            int code = int.Parse(found.Groups[1].ValueSpan, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
            return ((char)code).ToString();
        });

    public static string ToRoman(int number)
    {
        // Zero passes and gives an empty text, because no sign fits into it. 4000 would need a
        // fourth M.
        if (number is < 0 or > 3999) throw new ArgumentOutOfRangeException(nameof(number), "insert value betwheen 1 and 3999");
        var text = new StringBuilder();
        foreach (var (value, sign) in romanSigns)
            for (; number >= value; number -= value) text.Append(sign);
        return text.ToString();
    }

    /// <summary>
    /// Insert throws on a negative count, so such a count is raised to zero and gives an empty
    /// text.
    /// </summary>
    public static string Multiply(string text, int count) => new StringBuilder().Insert(0, text, Math.Max(0, count)).ToString();

    public static string ToMb(long bytes)
    {
        double megabytes = bytes / 1024.0 / 1024.0;
        // Small sizes keep one decimal, larger ones none: 1572864 bytes give "1.5", and 12.4
        // megabytes give "12".
        return megabytes.ToString(megabytes >= 10 ? "0" : "0.#", CultureInfo.InvariantCulture);
    }

    /// <summary>With its sign, also a plus: "+1.5".</summary>
    public static string NormSigned(float value) =>
        Math.Abs(value) <= Epsilon ? "0" : value.ToString(value > 0 ? "+0.###" : "0.###", CultureInfo.InvariantCulture);

    public static string Format00(int number) => number.ToString("00", CultureInfo.InvariantCulture);

    /// <summary>One digit after the point; halves go to the even neighbour.</summary>
    public static float RoundForUI(float value) => MathF.Round(value * 10) / 10;

    /// <summary>A fraction as the progress displays show it: 0.123456 gives "12%".</summary>
    public static string Percent(float fraction) => MathF.Round(fraction * 100).ToString(CultureInfo.InvariantCulture) + "%";

    /// <summary>
    /// Null and empty texts go back as they came, since text[0] would throw on them.
    /// </summary>
    public static string? GetCapitalized(string? text) => string.IsNullOrEmpty(text) ? text : char.ToUpperInvariant(text[0]) + text[1..];

    public static void LimitLength(ref string text, int max)
    {
        if (text.Length > max) text = text[..max];
    }

    public static void AppendSemicolon(StringBuilder builder, string text) => builder.Append(text).Append(';');
    public static void AppendLine(StringBuilder builder, string text) => builder.AppendLine(text);

    /// <exception cref="FormatException">After the log has named the format.</exception>
    public static void AppendFormatLine(StringBuilder builder, string format, params ReadOnlySpan<object?> arguments)
    {
        try
        {
            // The line is formatted completely before it is appended, so a bad format leaves the
            // builder as it was.
            builder.AppendLine(string.Format(CultureInfo.InvariantCulture, format, arguments));
        }
        catch (FormatException error)
        {
            Log.Error("Failed to format:" + format);
            Log.Exception(error);
            throw;
        }
    }

    public static string JoinPath(params string[] parts) => string.Join(Path.DirectorySeparatorChar, parts);

    /// <summary>
    /// The last part keeps the rest, separators included: "a;b;c" in two parts gives "a" and "b;c".
    /// </summary>
    public static string[] Split(string text, char separator, int mostParts = int.MaxValue) => text.Split(separator, mostParts);
    public static int IndexOfAny(string text, char[] characters, int start) => text.IndexOfAny(characters, start);
    /// <summary>
    /// The search runs backwards, from start towards the beginning of the text.
    /// </summary>
    public static int LastIndexOfAny(string text, char[] characters, int start) => text.LastIndexOfAny(characters, start);
}
