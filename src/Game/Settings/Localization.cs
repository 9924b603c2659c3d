using System.Globalization;
using System.Text;

namespace Mirelglow;

/// <summary>The texts that players see, by key and language.</summary>
public static class Localization
{
    sealed class Tables
    {
        public readonly Dictionary<string, string> Texts = [];

        public Tables()
        {
            if (Assets.Load<byte[]>("Localization") is not { } table) return;
            int column = -1;
            foreach (var (_, cells) in TextTable.Rows(Encoding.UTF8.GetString(table)))
            {
                if (column < 0) column = Math.Max(1, cells.IndexOf(The.config.defaultLanguage.ToString()));
                else if (column < cells.Count) Texts[cells[0]] = cells[column].Replace("\\n", "\n", StringComparison.Ordinal);
            }
        }
    }

    /// <summary>The key's text in the current language; the key itself when it has none.</summary>
    public static string Get(string key, bool warnIfMissing = true) => Host.Current.State<Tables>().Texts.GetValueOrDefault(key, key);

    public static bool Has(string key) => Host.Current.State<Tables>().Texts.ContainsKey(key);

    public static string Format(string key, params object?[] arguments)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, Get(key), arguments);
        }
        catch (FormatException)
        {
            Log.Error($"string.Format({arguments.Length}): {key}");
            return key;
        }
    }
}
