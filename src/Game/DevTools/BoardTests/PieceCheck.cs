/*
 * Tests the templates of the pieces against the level files by really making the pieces on a board
 * of four empty squares. TryOut gathers the files, Run opens the board once, Named picks the kinds
 * out of the level text, and FindProblem makes one piece of a kind and clears it away. The kinds
 * share one board and one log, so each try has to leave the squares empty and count only its own
 * errors.
 */
namespace Mirelglow;

/// <summary>Makes one of each kind of piece that levels name. What is missing is found where the first of them asks for it.</summary>
sealed class PieceCheck : IContentCheck
{
    // A cake needs four squares.
    const string EmptyLevel = """
        goal Scores
        score 1
        moves 1
        no-refill
        board
          _ _
          _ _
        """;

    public void Check(string folder, IContentIndex index, ContentFault fault) { }

    /// <summary>
    /// Ordinal sorting gives the folders the same order under any culture, which matters because
    /// the first line to name a kind gets the error.
    /// </summary>
    public void TryOut(string folder, ContentFault fault) =>
        Run(Directory.EnumerateDirectories(Path.Combine(folder, "levels")).Order(StringComparer.Ordinal).SelectMany(LevelFiles.In), fault);

    public static void Run(IEnumerable<string> files, ContentFault fault)
    {
        var level = new SceneObject("Level").Add<LevelConfig>();
        var place = new LevelParameters { levelConfig = level, campaign = Campaign.FirstCampaign, index = 1 };
        level.SetLevelParameters(place);
        LevelReader.Read(nameof(EmptyLevel), EmptyLevel, level, place, fault);
        The.gameKind = GameKind.Editor;
        var board = BareBoard.Open(level);
        Host.Current.Run();
        // DistinctBy keeps the first use of a kind, so a missing piece is reported once and not in
        // every level that has it.
        foreach (var (kind, line) in files.SelectMany(file => Named(file, fault)).DistinctBy(static use => use.Kind))
            if (FindProblem(board, kind) is { } problem) line.Error(problem);
    }

    static IEnumerable<(ItemKind Kind, LevelLine Line)> Named(string file, ContentFault fault) =>
        from entry in LevelEntry.Read(file, File.ReadAllText(file), fault)
        from line in entry.Name switch { "where" => entry.Body, "generate" or "changeling" => [entry.Head], _ => [] }
        from word in line.Words
        // It lies under a candy.
        where EnumText.TryParse(word, out ItemKind kind) && kind is not (ItemKind.None or ItemKind.MovingJelly)
        select (EnumText.Read<ItemKind>(word), line);

    static string? FindProblem(GameLogic board, ItemKind kind)
    {
        var errors = Host.Current.Log.UnexpectedErrors;
        // The log still holds the errors of earlier kinds. Only those added after this count
        // belong to the present one.
        int before = errors.Count;
        board.cells[0, 0].FillCandy(null, null, kind, null, silent: true, initialConfig: null);
        var made = board.cells[0, 0].candy;
        // A large piece can lie on several squares, so all are emptied, while its object is
        // destroyed just once.
        foreach (var cell in board.cells) cell.candy = null;
        if (made != null) Entity.Destroy(made.Owner);
        if (errors.Count > before) return $"no {kind} can be made: {errors[before].Text}";
        if (made == null) return $"no {kind} can be made";
        return made.GetKind() == kind || made.GetPreciseKind() == kind || kind == ItemKind.NormalWithChangeling
            ? null : $"{nameof(PieceSetup)} makes a {made.GetKind()} of a {kind}";
    }
}
