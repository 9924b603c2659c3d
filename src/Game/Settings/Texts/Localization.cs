namespace Mirelglow;

/// <summary>The game's texts, found by key in the player's language. They are looked up when they are shown, never kept.</summary>
public static partial class Localization
{
    const string TouchEnding = " Mobile";

    /// <summary>The text of the key in the current language; a key without a text comes back itself.</summary>
    public static string Get([TextKey] string? key)
    {
        if (string.IsNullOrEmpty(key)) return "";
        var run = Run;
        if (!IsReady(run)) return "";
        return Finish(FindVariant(run, key) ?? Find(run, key) ?? key);
    }

    public static string Localize([TextKey] string? key) => Get(key);

    /// <summary>The key's text with the arguments in its numbered places; the key itself when they don't fit.</summary>
    public static string Format([TextKey] string key, params ReadOnlySpan<object?> arguments)
    {
        try
        {
            return string.Format(Numbers.InTexts, Get(key), arguments);
        }
        catch (FormatException)
        {
            Log.Error($"string.Format({arguments.Length}): {key}");
            return key;
        }
    }

    /// <summary>Whether <see cref="Get"/> finds a text for the key.</summary>
    public static bool Has(string key) =>
        !string.IsNullOrEmpty(key) && IsReady(Run) && (FindVariant(Run, key) ?? Find(Run, key)) != null;

    /// <summary>Whether a table holds the key, also without a text in the player's language. Replacements don't count.</summary>
    public static bool Exists(string key) => IsReady(Run) && (IsInTable(key) || IsInTable(key + TouchEnding));

    static bool IsInTable(string key) => Run.Texts.ContainsKey(key) || Run.Plain.ContainsKey(key);

    /// <summary>Shows this text in place of the table's; an empty one gives the table its word back.</summary>
    public static void ReplaceKey(string key, string? value)
    {
        if (string.IsNullOrEmpty(value)) Run.Replacements.Remove(key);
        else Run.Replacements[key] = value;
    }

    public static void ClearReplacements() => Run.Replacements.Clear();

    /// <summary>"Click" is no word for a finger. Where only other languages have such a text, the common one is better.</summary>
    static string? FindVariant(State run, string key) => Ui.ControlScheme switch
    {
        ControlScheme.Touch => FindOwn(run, key + TouchEnding),
        ControlScheme.Controller => FindOwn(run, key + " Controller"),
        _ => null,
    };

    static string? Find(State run, string key) => FindOwn(run, key) ?? run.Texts.GetValueOrDefault(key)?.Value[0];

    /// <summary>Only in the player's language.</summary>
    static string? FindOwn(State run, string key)
    {
        if (run.Replacements.TryGetValue(key, out string? replacement)) return replacement;
        if (run.Texts.TryGetValue(key, out var texts) && texts.Value[run.Column] is { Length: > 0 } own) return own;
        return run.Plain.GetValueOrDefault(key);
    }

    static string Finish(string text) =>
        The.config is { } config && config.HasFlag(Flag.UppercaseLocalizationTextes)
            || GuiSettings.instance is { uppercaseLocalizationTextes: true }
            ? text.ToUpperInvariant() : text;
}
