/*
 * Shuffles, draws and looks up list elements, and turns texts or numbers into enum values. Random
 * choices use Rng.Rules, so each call moves that generator on and changes what later draws give.
 * The element look-ups end in GetListElement or its Sprite twin, which answer a bad index through
 * Missing instead of throwing.
 */
namespace Mirelglow;

public static partial class Utils
{
    public static void Shuffle<T>(IList<T> list)
    {
        int n = list.Count;
        while (n > 1)
        {
            // Range gets the old n, and n is lowered before the swap: with 5 elements k is drawn
            // from 0 to 4 and swapped with place 4, which is then settled.
            int k = Rng.Rules.Range(0, n--);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }

    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);

    /// <summary>
    /// Runs at once; an action that adds to or removes from the List being walked makes the loop
    /// throw.
    /// </summary>
    public static void ForEach<T>(IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence) action(element);
    }

    public static T GetRandomEnum<T>() where T : struct, Enum
    {
        var values = EnumText.Values<T>();
        return values[Rng.Rules.Range(0, values.Count)];
    }

    /// <summary>
    /// The draw comes before the check, so a null or empty list asks for a number from 0 to 0, and
    /// then GetListElement logs the error and gives the default.
    /// </summary>
    public static T? GetRandomListElement<T>(IReadOnlyList<T>? list) =>
        GetListElement(list, Rng.Rules.Range(0, list?.Count ?? 0), log: true);

    public static SceneObject? GetRandomArrayElement(SceneObject[]? array, bool log) =>
        GetListElement(array, Rng.Rules.Range(0, array?.Length ?? 0), log);

    /// <summary>The element; nothing for a place outside the list, with an error line when asked for.</summary>
    public static T? GetListElement<T>(IReadOnlyList<T>? list, int index, bool log)
    {
        if (list is not { Count: > 0 }) return Missing<T>("Empty array", log);
        if (index < 0) return Missing<T>("Index is negative: " + index, log);
        if (index >= list.Count) return Missing<T>($"Index {index} is greater than array length: {list.Count}", log);
        return list[index];
    }

    public static SceneObject? GetArrayElement(SceneObject[]? array, int index, bool log) => GetListElement(array, index, log);

    public static Sprite? GetArrayElement(Sprite[]? array, int index, bool log)
    {
        if (array is not { Length: > 0 }) return Missing<Sprite>("Empty array", log);
        if (index < 0) return Missing<Sprite>("Index is negative", log);
        if (index >= array.Length) return Missing<Sprite>("Index is greater than array length", log);
        return array[index];
    }

    /// <summary>
    /// For a value type the default is its zero value and not null, so callers can't tell it from a
    /// real element.
    /// </summary>
    static T? Missing<T>(string why, bool log)
    {
        if (log) Log.Error(why);
        return default;
    }

    /// <summary>The member of exactly that name; digits are no name.</summary>
    public static T ToEnum<T>(string? text, T absent) where T : struct, Enum => EnumText.TryParse(text, out T value) ? value : absent;

    /// <summary>The value with that number, also when no member has it.</summary>
    public static T ToEnum<T>(long number, T absent) where T : struct, Enum
    {
        try
        {
            // The checked cast throws for a number outside the int range, so 3000000000 ends in
            // the catch and gives absent instead of a wrapped value.
            return (T)Enum.ToObject(typeof(T), checked((int)number));
        }
        catch (OverflowException error)
        {
            Log.Error("Utils.ToEnum(long): " + error.Message);
            return absent;
        }
    }

    /// <summary>
    /// An int passes the checked cast in every case, so absent is not returned on this way.
    /// </summary>
    public static T ToEnum<T>(int number, T absent) where T : struct, Enum => ToEnum((long)number, absent);
}
