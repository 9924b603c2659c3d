namespace Glow;

/// <summary>The player's stored values under case-sensitive keys. An absent key, or one of another kind, gives the caller's default.</summary>
public static class Store
{
    static Dictionary<string, object> Values => Host.Current.State<Dictionary<string, object>>();

    public static int Get(string key, int absent) => Values.GetValueOrDefault(key) is int value ? value : absent;
    public static float Get(string key, float absent) => Values.GetValueOrDefault(key) is float value ? value : absent;
    public static string? Get(string key, string? absent) => Values.GetValueOrDefault(key) is string value ? value : absent;

    public static void Set(string key, int value) => Values[key] = value;
    public static void Set(string key, float value) => Values[key] = value;
    public static void Set(string key, string value) => Values[key] = value;

    public static bool Has(string key) => Values.ContainsKey(key);
    public static void Delete(string key) => Values.Remove(key);
    public static void Save() { }
}
