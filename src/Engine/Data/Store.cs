using System.Diagnostics.CodeAnalysis;

namespace Glow;

/// <summary>
/// The player's stored values under case-sensitive keys. An absent key, or one of another kind, gives the caller's default.
/// </summary>
public static class Store
{
    static Preferences Values => Host.Current.Store;

    public static int Get(string key, int absent) => Values.Get(key, absent);
    public static float Get(string key, float absent) => Values.Get(key, absent);

    [return: NotNullIfNotNull(nameof(absent))]
    public static string? Get(string key, string? absent) => Values.Get(key, absent);

    public static void Set(string key, int value) => Values.Set(key, value);
    public static void Set(string key, float value) => Values.Set(key, value);

    /// <summary>An empty text is a value; none removes the key.</summary>
    public static void Set(string key, string? value) => Values.Set(key, value);

    public static bool Has(string key) => Values.Has(key);
    public static void Delete(string key) => Values.Delete(key);

    /// <summary>False when for some seconds nothing could be written.</summary>
    public static bool CanSave => Values.CanSave;

    /// <summary>Writes all changes to the disk now. Without this they are written within ten seconds.</summary>
    public static void Save() => Values.Save();
}
