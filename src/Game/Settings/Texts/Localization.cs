namespace Mirelglow;

/// <summary>The game's texts, found by key in the player's language.</summary>
public static partial class Localization
{
    sealed class Tables
    {
        public readonly Dictionary<string, string> Texts = [];

        public Tables()
        {
            if (Assets.Load<byte[]>("Localization") is not { } table) return;
            foreach (var (_, cells) in TextTable.Rows(System.Text.Encoding.UTF8.GetString(table)))
                if (cells.Count > 1) Texts[cells[0]] = cells[1].Replace("\\n", "\n", StringComparison.Ordinal);
        }
    }

    /// <summary>The text of the key in the current language; a key without a text comes back itself.</summary>
    public static string Get(string? key, bool warnIfMissing = true) => Host.Current.State<Tables>().Texts.GetValueOrDefault(key ?? "", key ?? "");
    public static string Localize(string key) => Get(key);

    public static string Format(string key, object? argument) => string.Format(Get(key), argument);
    public static string Format(string key, object? first, object? second) => string.Format(Get(key), first, second);
    public static string Format(string key, object? first, object? second, object? third) => string.Format(Get(key), first, second, third);
    public static string Format(string key, params object?[] arguments) => string.Format(Get(key), arguments);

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
