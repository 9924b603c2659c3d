namespace Mirelglow;

/// <summary>A line that begins at the left edge, and the indented lines below it: a board, or what its signs mean.</summary>
sealed class LevelEntry(LevelLine head)
{
    public LevelLine Head { get; } = head;
    public string Name { get; } = head.Word("a word");
    public List<LevelLine> Body { get; } = [];

    /// <summary>Lines that begin with # are comments.</summary>
    public static List<LevelEntry> Read(string file, string text, ContentFault fault)
    {
        var entries = new List<LevelEntry>();
        int number = 0;
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            number++;
            if (line.IsWhiteSpace() || line[0] == '#') continue;
            var words = new LevelLine(file, number, line.ToString().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries), fault);
            if (!char.IsWhiteSpace(line[0])) entries.Add(new LevelEntry(words));
            else if (entries.Count > 0) entries[^1].Body.Add(words);
            else words.Error("indented lines belong to a line above them");
        }
        return entries;
    }
}
