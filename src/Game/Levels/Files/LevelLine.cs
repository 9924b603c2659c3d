using System.Globalization;

namespace Mirelglow;

/// <summary>The words of one line of a level file, taken one after another. What doesn't fit is reported and read as 0.</summary>
sealed class LevelLine(string file, int number, string[] words, ContentFault fault)
{
    int at;

    public IReadOnlyList<string> Words => words;
    public bool HasMore => at < words.Length;

    public void Error(string message) => fault(file, number, message);

    public string Word(string what)
    {
        if (HasMore) return words[at++];
        Error($"{what} is missing");
        return "";
    }

    /// <summary>All that is left, as a text.</summary>
    public string Rest()
    {
        string rest = string.Join(' ', words[at..]);
        at = words.Length;
        return rest;
    }

    /// <summary>Takes the next word if it is this one.</summary>
    public bool Takes(string word)
    {
        bool isNext = HasMore && words[at] == word;
        if (isNext) at++;
        return isNext;
    }

    public int Number(string what)
    {
        string word = Word(what);
        if (int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) || word == "") return value;
        Error($"'{word}' is no whole number ({what})");
        return 0;
    }

    public float Fraction(string what)
    {
        string word = Word(what);
        if (float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) || word == "") return value;
        Error($"'{word}' is no number ({what})");
        return 0;
    }

    public T Member<T>() where T : struct, Enum
    {
        string word = Word(typeof(T).Name);
        if (EnumText.TryParse(word, out T value) || word == "") return value;
        Error($"unknown {typeof(T).Name} '{word}'{ContentTypes.Similar(word, Enum.GetNames<T>())}");
        return default;
    }

    /// <summary>A member if the next word is one; else nothing is taken.</summary>
    public bool TryMember<T>(out T value) where T : struct, Enum
    {
        value = default;
        if (!HasMore || !EnumText.TryParse(words[at], out value)) return false;
        at++;
        return true;
    }

    public T OptionalMember<T>() where T : struct, Enum => TryMember(out T value) ? value : default;

    /// <summary>Everything on the line must have been understood.</summary>
    public void End()
    {
        if (HasMore) Error($"'{words[at]}' is not understood here");
    }
}
