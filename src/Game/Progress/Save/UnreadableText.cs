namespace Mirelglow;

/// <summary>Sets stored texts aside that can't be read, before anything new is written in their place.</summary>
static class UnreadableText
{
    /// <summary>The copy is never overwritten; the log names it.</summary>
    public static void Keep(string key, string text)
    {
        int number = 1;
        while (Store.Get(Aside(key, number), "") is { Length: > 0 } kept)
        {
            if (kept == text) return;
            number++;
        }
        Store.Set(Aside(key, number), text);
        Store.Save();
        Log.Error($"'{key}' can't be read; it is kept as '{Aside(key, number)}'.");
    }

    static string Aside(string key, int number) => $"{key}.unreadable-{number}";
}
