using System.Text;

namespace Mirelglow;

/// <summary>Fetches newer text tables from the spreadsheet where they are written. They serve until the program ends.</summary>
public static class LocalizationsDownloader
{
    const string Beginning = "LanguageEnglish";

    sealed class State
    {
        public readonly Dictionary<string, byte[]> Tables = new(StringComparer.Ordinal);
        /// <summary>Answers are taken in the order of asking, or an old one could replace a newer.</summary>
        public readonly Queue<(string Table, Transfer Transfer)> Downloads = new();
    }

    static State Run => Host.Current.State<State>();

    /// <summary>The fetched table of that name, else the content's.</summary>
    public static byte[]? customResourceLoad(string name) => Run.Tables.GetValueOrDefault(name) ?? Localization.ReadInstalledTable(name);

    /// <summary>Whether a table of that name was fetched in this run.</summary>
    public static bool HasInOperationalMemory(string path) => Run.Tables.ContainsKey(path);

    /// <summary>Asks for both tables in the background. Without an address of the spreadsheet service there is nothing to ask.</summary>
    public static void RedownloadLocalizationsOnlyToCacheAndResources()
    {
        if (LocalSettings.Get("spreadsheetsUrl") is not { Length: > 0 } service) return;
        var config = The.config;
        Ask(service, "Localization", config.localizationDocId, config.localizationTabId);
        Ask(service, "EngineLocalization", config.engineLocalizationDocId, config.engineLocalizationTabId);
    }

    static void Ask(string service, string table, string? document, string? tab)
    {
        if (string.IsNullOrEmpty(document) || string.IsNullOrEmpty(tab))
        {
            Log.Error("localizationTabId not set");
            return;
        }
        string id = Net.Escape(document);
        Run.Downloads.Enqueue(
            (table, Net.Get($"{service}/spreadsheets/d/{id}/export?format=csv&id={id}&gid={Net.Escape(tab)}", _ => TakeFinished())));
    }

    static void TakeFinished()
    {
        var downloads = Run.Downloads;
        while (downloads.TryPeek(out var next) && next.Transfer.IsFinished)
        {
            downloads.Dequeue();
            string text = next.Transfer.Reply.Text;
            if (!ValidLocalizationText(text) || !IsWhole(next.Table, text)) continue;
            Log.Info($"{next.Table} downloaded.");
            Run.Tables[next.Table] = Encoding.UTF8.GetBytes(text);
            Localization.ReloadFull();
        }
    }

    /// <summary>A table that was cut short, or has lost a column, would leave the game with fewer texts than it came with.</summary>
    static bool IsWhole(string table, string text)
    {
        string installed = Encoding.UTF8.GetString(Localization.ReadInstalledTable(table) ?? []);
        string? missing = NamesIn(installed).Except(NamesIn(text)).FirstOrDefault();
        if (missing != null) Log.Warning($"The downloaded {table} lacks '{missing}': the texts stay as they are.");
        return missing == null;

        static IEnumerable<string> NamesIn(string csv) =>
            TextTable.Rows(csv).Take(1).SelectMany(header => header.Cells).Concat(TextTable.Keys(csv));
    }

    /// <summary>An error page, or a sheet of another kind, must not take the texts away.</summary>
    public static bool ValidLocalizationText(string text)
    {
        if (text.StartsWith(Beginning, StringComparison.Ordinal)) return true;
        if (text == "") Log.Warning("Empty translation document for update");
        else if (text.Length < Beginning.Length) Log.Error("First word in document is not " + Beginning);
        else Log.Error($"First word mismatch for translation document! Must be always: {Beginning} But having: {text[..Beginning.Length]}");
        return false;
    }
}
