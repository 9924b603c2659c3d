/*
 * Turns a tree of JSON values into text by recursion: Write chooses by kind, and objects and
 * arrays call it again for what they hold, all appending to one builder. The depth passed along is
 * the number of tabs before an object's brackets; members get one more.
 */
using System.Buffers;
using System.Globalization;
using System.Text;

namespace Glow;

/// <summary>
/// Writes JSON in the one layout of the game. Level hashes and request signatures cover this text, so no blank may change:
/// one tab a level, each member on its own line, a filled nested object begins on a new line, arrays stay inline.
/// </summary>
static class JsonWriter
{
    /// <summary>
    /// Printable ASCII without the quote and the backslash. Whatever is not in here gets escaped,
    /// so the output is pure ASCII.
    /// </summary>
    static readonly SearchValues<char> plain = SearchValues.Create(
        " !#$%&'()*+,-./0123456789:;<=>?@ABCDEFGHIJKLMNOPQRSTUVWXYZ[]^_`abcdefghijklmnopqrstuvwxyz{|}~");

    public static string Write(JsonValue value)
    {
        var text = new StringBuilder();
        Write(text, value, 0);
        return text.ToString();
    }

    static void Write(StringBuilder text, JsonValue value, int depth)
    {
        switch (value.Kind)
        {
            case JsonKind.Object: WriteObject(text, (JsonObject)value, depth); break;
            case JsonKind.Array: WriteArray(text, (JsonArray)value, depth); break;
            case JsonKind.String: WriteText(text, value.AsString); break;
            case JsonKind.Long: text.Append(CultureInfo.InvariantCulture, $"{value.AsLong}"); break;
            case JsonKind.Ulong: text.Append(CultureInfo.InvariantCulture, $"{value.AsUlong}"); break;
            // NumberText gives 15 significant digits, so 0.30000000000000004 is written as 0.3. A
            // Number of 5.0 becomes 5, which reads back as a Long.
            case JsonKind.Number: text.Append(value.NumberText()); break;
            case JsonKind.Boolean: text.Append(value.AsBoolean ? "true" : "false"); break;
            default: text.Append("null"); break;
        }
    }

    static void WriteObject(StringBuilder text, JsonObject json, int depth)
    {
        if (json.Count > 0 && depth > 0) text.Append('\n');
        // The tabs come even without a line feed: an empty object at depth 1 is a tab, '{', a tab
        // and '}'. Hashes cover these tabs as well.
        text.Append('\t', depth).Append('{');
        string separator = "\n";
        foreach (var (name, value) in json)
        {
            text.Append(separator).Append('\t', depth + 1);
            WriteText(text, name);
            text.Append(':');
            Write(text, value, depth + 1);
            separator = ",\n";
        }
        if (json.Count > 0) text.Append('\n');
        text.Append('\t', depth).Append('}');
    }

    static void WriteArray(StringBuilder text, JsonArray json, int depth)
    {
        text.Append('[');
        for (int i = 0; i < json.Count; i++)
        {
            if (i > 0) text.Append(',');
            // Arrays add no depth, so an object in a member's array is indented like that member.
            Write(text, json[i], depth);
        }
        text.Append(']');
    }

    static void WriteText(StringBuilder text, ReadOnlySpan<char> value)
    {
        text.Append('"');
        for (int special; (special = value.IndexOfAnyExcept(plain)) >= 0; value = value[(special + 1)..])
        {
            text.Append(value[..special]);
            char letter = value[special];
            int shorthand = "\"\\\b\f\n\r\t".IndexOf(letter);
            if (shorthand >= 0) text.Append('\\').Append("\"\\bfnrt"[shorthand]);
            else text.Append(CultureInfo.InvariantCulture, $"\\u{(int)letter:x4}");
        }
        text.Append(value).Append('"');
    }
}
