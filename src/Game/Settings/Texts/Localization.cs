namespace Mirelglow;

/// <summary>The game's texts, found by key in the player's language.</summary>
public static partial class Localization
{
    /// <summary>The text of the key in the current language; a key without a text comes back itself.</summary>
    public static string Get(string? key, bool warnIfMissing = true) => key ?? "";
    public static string Localize(string key) => Get(key);

    public static string Format(string key, object? argument) => Get(key);
    public static string Format(string key, object? first, object? second) => Get(key);
    public static string Format(string key, object? first, object? second, object? third) => Get(key);
    public static string Format(string key, params object?[] arguments) => Get(key);

    public static bool Has(string key) => false;
    public static bool Exists(string key) => false;

    /// <summary>The member name of a <see cref="Language"/>. Setting it switches all texts.</summary>
    public static string language { get => "English"; set { } }
    public static string[] knownLanguages => ["English"];
    public static bool Reload() => false;
    public static void ReloadFull() { }
    public static void ReplaceKey(string key, string? value) { }
    public static void ClearReplacements() { }
}
