using System.Text;

namespace Mirelglow;

// The tables: the game's own, and a shared one that fills what it lacks.
public static partial class Localization
{
    /// <summary>All that a run knows of texts.</summary>
    sealed class State
    {
        public Func<string, byte[]?>? LoadFunction;
        public Func<string, string>? UpdateLanguage;
        public Action? OnLocalize;

        public bool HasGameTable, HasEngineTable;
        public string[] Languages = [];
        /// <summary>
        /// One place for each language, in the order of <see cref="Languages"/>. Reading all rows at once would delay the menu.
        /// </summary>
        public Dictionary<string, Lazy<string?[]>> Texts = new(StringComparer.Ordinal);
        /// <summary>Texts of a table with a single language.</summary>
        public Dictionary<string, string> Plain = new(StringComparer.Ordinal);
        public readonly Dictionary<string, string> Replacements = new(StringComparer.Ordinal);

        /// <summary>-1 while the current language has not been looked for.</summary>
        public int Column = -1;
        public string Language = "";
        /// <summary>Whether the player's and the device's wishes were heard. Loading a table alone doesn't.</summary>
        public bool IsLanguageChosen;
    }

    static State Run => Host.Current.State<State>();

    /// <summary>Reads a table by name in place of the content.</summary>
    public static Func<string, byte[]?>? loadFunction { get => Run.LoadFunction; set => Run.LoadFunction = value; }

    /// <summary>Called whenever texts have changed, before the labels read them.</summary>
    public static Action? onLocalize { get => Run.OnLocalize; set => Run.OnLocalize = value; }

    /// <summary>Language names in the order of the table's columns.</summary>
    public static string[] knownLanguages
    {
        get
        {
            if (!Run.HasGameTable) LoadDictionary(StoredLanguage ?? "", merge: false);
            return Run.Languages;
        }
    }

    /// <summary>Fills gaps from the tables as they are now; texts that are there stay.</summary>
    public static bool Reload()
    {
        var run = Run;
        run.HasGameTable = run.HasEngineTable = false;
        if (!LoadDictionary(run.Language, merge: true)) return false;
        Tell();
        return true;
    }

    /// <summary>Reads all tables afresh.</summary>
    public static void ReloadFull()
    {
        var run = Run;
        run.HasGameTable = run.HasEngineTable = false;
        run.Languages = [];
        run.Texts.Clear();
        if (!LoadDictionary(run.Language, merge: false)) Log.Error("Not loaded dict");
        Tell();
    }

    /// <param name="value">The language whose single table serves when there is no common one.</param>
    public static bool LoadDictionary(string value, bool merge)
    {
        var run = Run;
        byte[]? game = run.HasGameTable ? null : ReadTable("Localization");
        byte[]? engine = run.HasEngineTable ? null : ReadTable("EngineLocalization");
        // Asked once: a missing table stays missing until a reload.
        run.HasGameTable = run.HasEngineTable = true;
        if (LoadCSV(game, merge))
        {
            LoadCSV(engine, merge: true);
            return true;
        }
        return Load(string.IsNullOrEmpty(value) ? run.Language : value);
    }

    /// <summary>Takes the table that a language has for itself, if there is one.</summary>
    public static bool Load(string languageName)
    {
        if (languageName == "" || ReadTable(languageName) is not { } single) return false;
        Set(languageName, single);
        return true;
    }

    static byte[]? ReadTable(string name) => Run.LoadFunction != null ? Run.LoadFunction(name) : ReadInstalledTable(name);

    internal static byte[]? ReadInstalledTable(string name) => Assets.Load<byte[]>(name + ".csv");

    static bool LoadCSV(byte[]? bytes, bool merge)
    {
        if (bytes == null) return false;
        var rows = TextTable.Rows(Encoding.UTF8.GetString(bytes)).ToList();
        if (rows is not [{ Cells: { Count: >= 2 } header }, ..]) return false;
        var run = Run;
        string[] languages = [.. header.Skip(1)];
        var texts = rows.Skip(1).Where(static row => row.HasTexts && row.Key != "");
        if (merge && run.Languages.Length > 0)
            Merge(run, languages, texts);
        else
            Fill(run, languages, texts);
        if (merge) Tell();
        return true;
    }

    static void Fill(State run, string[] languages, IEnumerable<TextRow> rows)
    {
        run.Texts.Clear();
        run.Languages = languages;
        if (run.Language == "") run.Language = StoredLanguage ?? languages[0];
        run.Column = Array.IndexOf(languages, run.Language);
        foreach (var row in rows)
        {
            if (run.Texts.ContainsKey(row.Key)) Log.Warning($"Localization key '{row.Key}' is already present");
            run.Texts[row.Key] = new(() => TextsOf(row.Cells, languages.Length), LazyThreadSafetyMode.None);
        }
    }

    static string?[] TextsOf(List<string> cells, int languages)
    {
        var texts = new string?[languages];
        for (int i = 0; i < languages && i + 1 < cells.Count; i++) texts[i] = WithPlainLineEnds(cells[i + 1]);
        return texts;
    }

    static void Merge(State run, string[] languages, IEnumerable<TextRow> rows)
    {
        int[] places = [.. languages.Select(name => Array.IndexOf(run.Languages, name))];
        foreach (var row in rows)
        {
            if (!run.Texts.TryGetValue(row.Key, out var known)) run.Texts[row.Key] = known = new(new string?[run.Languages.Length]);
            var (texts, cells) = (known.Value, row.Cells);
            for (int i = 0; i < places.Length && i + 1 < cells.Count; i++)
                if (places[i] >= 0 && string.IsNullOrEmpty(texts[places[i]])) texts[places[i]] = cells[i + 1];
        }
    }

    // Tables come from all systems, and spreadsheets double the line ends.
    static string WithPlainLineEnds(string text) => text.Replace("\n\n", "\n", StringComparison.Ordinal);

    /// <summary>Takes a table of a single language: a line "key = value" for each text, or "// remark".</summary>
    public static void Set(string languageName, byte[] bytes)
    {
        var texts = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (string line in Encoding.UTF8.GetString(bytes).Split('\n'))
        {
            string[] parts = line.Split('=', 2, StringSplitOptions.TrimEntries);
            if (line.StartsWith("//", StringComparison.Ordinal) || parts.Length < 2 || parts[0] == "" || parts[1] == "") continue;
            texts[parts[0]] = parts[1].Replace("\\n", "\n", StringComparison.Ordinal);
        }
        Set(languageName, texts);
    }

    public static void Set(string languageName, Dictionary<string, string> texts)
    {
        var run = Run;
        StoreLanguage(run, languageName);
        run.Plain = texts;
        run.HasGameTable = true;
        run.Column = -1;
        run.Languages = [languageName];
        Tell();
    }

    /// <summary>Changes a text of the table with a single language.</summary>
    public static void Set(string key, string value) => Run.Plain[key] = value;

    /// <summary>Changes one text. A new language begins with the texts of the first.</summary>
    public static void Set(string language, string key, string text)
    {
        var run = Run;
        if (Array.IndexOf(run.Languages, language) < 0)
        {
            run.Languages = [.. run.Languages, language];
            foreach (var (known, texts) in run.Texts.ToArray()) run.Texts[known] = new([.. texts.Value, texts.Value.FirstOrDefault()]);
        }
        if (!run.Texts.TryGetValue(key, out var places))
        {
            run.Texts[key] = places = new(new string?[run.Languages.Length]);
            places.Value[0] = text;
        }
        places.Value[Array.IndexOf(run.Languages, language)] = text;
    }

    /// <summary>All that shows texts reads them again.</summary>
    static void Tell()
    {
        var run = Run;
        if (run.OnLocalize is { } told)
        {
            // It may load texts itself, and must not be told of those.
            run.OnLocalize = null;
            told();
            run.OnLocalize = told;
        }
        foreach (var root in Stage.FindAll<UiRoot>()) Tell(root.Owner);
    }

    static void Tell(SceneObject shown)
    {
        if (!shown.Active) return;
        shown.CallByName("OnLocalize");
        foreach (var child in shown.Children) Tell(child);
    }
}
