/*
 * Parses JSON by recursive descent, in one pass over a span of characters. Read makes a reader for
 * each text, and ReadValue chooses a method by the next letter; objects and arrays call it again
 * for what they hold. The methods share the position, which only moves forward, and the depth of
 * nesting. Peek skips blanks and stops on the next letter, where ReadName, ReadText and ReadNumber
 * expect to start. A fault is thrown as a FormatException, which Read turns into one logged error
 * and null.
 */
using System.Globalization;
using System.Text;

namespace Glow;

/// <summary>Turns JSON text into values. Raw line feeds and tabs inside texts are accepted: old saves carry them.</summary>
ref struct JsonReader(ReadOnlySpan<char> json)
{
    // Nothing of ours nests deeper than a dozen levels; a server's reply must not be able to exhaust the stack.
    const int MaxDepth = 256;

    // Level files repeat a few names thousands of times.
    readonly HashSet<string>.AlternateLookup<ReadOnlySpan<char>> names =
        new HashSet<string>().GetAlternateLookup<ReadOnlySpan<char>>();
    readonly ReadOnlySpan<char> json = json;
    int at;
    int depth;

    /// <param name="source">What the text is, for the log.</param>
    public static JsonValue? Read(string json, string source)
    {
        if (json.Length == 0) return new JsonObject();
        try
        {
            var reader = new JsonReader(json);
            var value = reader.ReadValue();
            // Blanks may follow the value, but '1 2' is a fault. The length is compared as well
            // because Peek also gives '\0' for a real NUL letter in the text.
            return reader.Peek() == '\0' && reader.at == json.Length ? value : throw reader.Fault("the end");
        }
        catch (FormatException e)
        {
            Log.Error($"{source} is no JSON: {e.Message}");
            return null;
        }
    }

    JsonValue ReadValue()
    {
        switch (Peek())
        {
            case '{': return ReadObject();
            case '[': return ReadArray();
            case '"': return ReadText();
            case 't': Expect("true"); return true;
            case 'f': Expect("false"); return false;
            case 'n': Expect("null"); return JsonValue.Null;
            default: return ReadNumber();
        }
    }

    JsonObject ReadObject()
    {
        Enter();
        var result = new JsonObject();
        if (Peek() != '}')
        {
            do
            {
                // After a comma this turns away '}' too, so {"a":1,} is a fault.
                if (Peek() != '"') throw Fault("a name");
                string name = ReadName();
                if (Peek() != ':') throw Fault("':'");
                at++;
                // A repeated name keeps its first place and takes the last value.
                result[name] = ReadValue();
            }
            while (Next(','));
        }
        Leave('}');
        return result;
    }

    JsonArray ReadArray()
    {
        Enter();
        var result = new JsonArray();
        if (Peek() != ']')
        {
            do
                result.Add(ReadValue());
            while (Next(','));
        }
        Leave(']');
        return result;
    }

    string ReadName()
    {
        // A name without a backslash is looked up as a span, so a repeat needs no new string. One
        // with an escape or no end goes to ReadText, with the position still on its opening quote.
        var rest = json[(at + 1)..];
        int end = rest.IndexOfAny('"', '\\');
        if (end < 0 || rest[end] == '\\') return ReadText();
        var name = rest[..end];
        at += end + 2;
        if (!names.TryGetValue(name, out string? known)) names.Set.Add(known = name.ToString());
        return known;
    }

    string ReadText()
    {
        at++;
        StringBuilder? text = null;
        while (true)
        {
            var rest = json[at..];
            int end = rest.IndexOfAny('"', '\\');
            if (end < 0) throw Fault("the end of a text");
            // Steps over the quote or backslash that ended the run. The builder is made only at
            // the first escape.
            at += end + 1;
            if (rest[end] == '"') return text == null ? rest[..end].ToString() : text.Append(rest[..end]).ToString();
            (text ??= new StringBuilder()).Append(rest[..end]).Append(ReadEscaped());
        }
    }

    char ReadEscaped()
    {
        char code = at < json.Length ? json[at++] : '\0';
        switch (code)
        {
            case '"' or '\\' or '/': return code;
            case 'b': return '\b';
            case 'f': return '\f';
            case 'n': return '\n';
            case 'r': return '\r';
            case 't': return '\t';
            // Four hex digits make one UTF-16 unit, so a surrogate pair arrives as two escapes.
            // Fewer than four end in the fault below.
            case 'u' when at + 4 <= json.Length
                && ushort.TryParse(json.Slice(at, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ushort letter):
                at += 4;
                return (char)letter;
            default: throw Fault("an escaped letter");
        }
    }

    JsonValue ReadNumber()
    {
        int length = json[at..].IndexOfAnyExcept("+-.0123456789Ee");
        var text = length < 0 ? json[at..] : json.Slice(at, length);
        if (text.Length == 0 || text[0] is not ('-' or (>= '0' and <= '9'))) throw Fault("a value");
        JsonValue result;
        // Trying whole numbers first keeps them exact: 9223372036854775807 is a long, one more is
        // a ulong, and 1.5, 1e3 or 18446744073709551616 become a double.
        if (long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long whole))
            result = whole;
        else if (ulong.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out ulong large))
            result = large;
        else if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number))
            result = number;
        else
            throw Fault("a number");
        at += text.Length;
        return result;
    }

    void Enter()
    {
        at++;
        // Leave counts down again, so only levels inside each other add up, not neighbours; the
        // 257th is a fault.
        if (++depth > MaxDepth) throw Fault("fewer levels");
    }

    void Leave(char bracket)
    {
        if (!Next(bracket)) throw Fault($"'{bracket}'");
        depth--;
    }

    void Expect(string word)
    {
        // The letter after the word is not checked here: 'truex' fails at the caller's next Peek.
        if (!json[at..].StartsWith(word)) throw Fault("a value");
        at += word.Length;
    }

    bool Next(char wanted)
    {
        if (Peek() != wanted) return false;
        at++;
        return true;
    }

    /// <summary>The next letter that is no blank, or '\0' at the end.</summary>
    char Peek()
    {
        while (at < json.Length && json[at] is ' ' or '\n' or '\r' or '\t' or '\uFEFF') at++;
        return at < json.Length ? json[at] : '\0';
    }

    // Says where, not what: the text may hold a login token.
    readonly FormatException Fault(string wanted) => new($"{wanted} expected at character {at} of {json.Length}");
}
