namespace Mirelglow;

/// <summary>Steps that rewrite the whole board at one press. The main one builds a puzzle backwards, a move at a time.</summary>
public sealed class LevelGenerator
{
    const float NoiseStep = 0.3f;
    const int Endless = 1_000_000, ColourDraws = 10;

    static readonly CellKind[] jellies = [CellKind.Normal, CellKind.Jelly1, CellKind.Jelly2, CellKind.Jelly3, CellKind.Jelly4];
    static readonly ItemKind[] cremes = [ItemKind.Normal, ItemKind.Creme1, ItemKind.Creme2, ItemKind.Creme3, ItemKind.Creme4];

    readonly EditorGuiMain editor;
    readonly (string Name, Action Step)[] generatorList;
    float seed;

    public LevelGenerator(EditorGuiMain editor)
    {
        this.editor = editor;
        Action[] steps =
        [
            Clear, JellyPerlin, CremePerlin, CreateReverse, ReverseMove, ReplaceRandomsWithColors,
            JellyMirrorLeftToRight, CremeMirrorLeftToRight,
        ];
        generatorList = [.. steps.Select(static step => (step.Method.Name, step))];
    }

    LevelConfig level => (LevelConfig)editor.level!;
    IEnumerable<(int Column, int Row, CellConfig Cell)> Squares => editor.currentSection.Squares;

    public void DrawGUI(Rect room)
    {
        int columns = room.Width > room.Height * 1.5f ? 2 : 1, rows = generatorList.Length / columns;
        room = room with { Height = Math.Min(room.Height, rows * 58) };
        for (int i = 0; i < generatorList.Length; i++)
            if (EditorControls.Key(room.Tile(i, columns, rows), generatorList[i].Name)) Run(generatorList[i].Step);
    }

    /// <summary>As one change that can be undone.</summary>
    public void Run(Action step)
    {
        editor.SaveForUndo();
        seed = Rng.Rules.Range(0f, 1f) * Endless;
        step();
        editor.save();
    }

    public void Clear()
    {
        foreach (var (_, _, cell) in Squares) (cell.cellKind, cell.startItem) = (CellKind.Normal, ItemKind.None);
    }

    public void JellyPerlin()
    {
        foreach (var (column, row, cell) in Squares) cell.cellKind = ByNoise(jellies, column, row) ?? cell.cellKind;
    }

    public void CremePerlin()
    {
        foreach (var (column, row, cell) in Squares) cell.startItem = ByNoise(cremes, column, row) ?? cell.startItem;
    }

    T? ByNoise<T>(T[] layers, int column, int row) where T : struct =>
        (int)Math.Floor(layers.Length * Noise.Perlin(column * NoiseStep + (double)seed, row * NoiseStep)) is var index and >= 0
            && index < layers.Length ? layers[index] : null;

    /// <summary>A board of pebbles on which every candy is to be popped, for <see cref="ReverseMove"/> to fill.</summary>
    public void CreateReverse()
    {
        level.ItemGenerator = [new ItemGeneratorConfig { ItemKind = ItemKind.Dummy, Interval = 1, Count = Endless }];
        level.WinCondition = WinCondition.DestroyTargetItems;
        level.followCustom = [ItemKind.LastRow_OnlyFollow];
        level.TargetPieces = [new ItemCount { ItemKind = ItemKind.Normal, Count = -1 }];
        level.MoveLimit = 0;
        foreach (var (_, _, cell) in Squares) cell.startItem = ItemKind.Dummy;
    }

    /// <summary>
    /// Pushes a line of three in as if it had just been popped, and breaks it with a swap that the player must take back.
    /// </summary>
    public void ReverseMove()
    {
        string backup = editor.CreateBackup();
        var colour = (ColorKind)Draw(1, level.numberOfColours);
        var line = GenerateLine().OrderByDescending(static place => place.Y).ToList();
        if (!PushIn(line, colour) || !Break(line)) editor.RestoreFromBackup(backup);
    }

    bool PushIn(List<(int X, int Y)> line, ColorKind colour)
    {
        // A small board may have no room for the line.
        if (line.Exists(place => At(place) == null)) return false;
        for (int i = 0; i < line.Count; i++)
        {
            if (At((line[i].X, 0))!.startItem != ItemKind.Dummy)
            {
                if (!editor.currentSection.CanAddRow) return false;
                level.AddRow(level.offsetY, ItemKind.Dummy);
                for (int other = 0; other < line.Count; other++) line[other] = (line[other].X, line[other].Y + 1);
            }
            var (x, y) = line[i];
            for (int row = 0; row < y; row++) Exchange(At((x, row))!, At((x, row + 1))!);
            At(line[i])!.startItem = ItemKind.Normal;
            At(line[i])!.startColor = colour;
        }
        return true;
    }

    bool Break(List<(int X, int Y)> line)
    {
        var moved = line[Draw(0, line.Count)];
        var swaps = GenerateSwaps();
        Utils.Shuffle(swaps);
        foreach (var (dx, dy) in swaps)
        {
            if (At((moved.X + dx, moved.Y + dy)) is not { } partner || IsLike(partner, At(moved)!)) continue;
            bool hadCombos = HasCombos(line);
            Exchange(At(moved)!, partner);
            if (hadCombos || HasCombos([]))
            {
                Log.Info("COMBO!!");
                return false;
            }
            level.MoveLimit++;
            break;
        }
        return true;
    }

    /// <summary>Among the rows that the game shows last.</summary>
    public IEnumerable<(int X, int Y)> GenerateLine()
    {
        int top = Math.Max(0, level.numberOfRows - GameLogic.MaxVerticalVisibleRows);
        bool isUpright = Draw(0, 2) != 0;
        int x = Draw(0, level.numberOfColumns - (isUpright ? 1 : 4)), y = Draw(top, level.numberOfRows - (isUpright ? 4 : 1));
        return Enumerable.Range(0, 3).Select(step => isUpright ? (x, y + step) : (x + step, y));
    }

    static List<(int X, int Y)> GenerateSwaps() => [(-1, 0), (1, 0), (0, -1), (0, 1)];

    /// <summary>A line of three begins on a square that is not excluded.</summary>
    public bool HasCombos(List<(int X, int Y)> excluded) => Squares.Any(square =>
        !excluded.Contains((square.Column, square.Row))
            && (Followers(square.Column, square.Row, 1, 0) >= 2 || Followers(square.Column, square.Row, 0, 1) >= 2));

    public int GetColoredLineLength(int x, int y, int dx, int dy) => 1 + Followers(x, y, dx, dy) + Followers(x, y, -dx, -dy);

    // How many like it follow a square.
    int Followers(int x, int y, int dx, int dy)
    {
        int count = 0;
        while (At((x + (count + 1) * dx, y + (count + 1) * dy)) is { } next && IsLike(next, At((x, y))!)) count++;
        return count;
    }

    public void ReplaceRandomsWithColors()
    {
        foreach (var (x, y, cell) in Squares.Where(static square =>
            CandyHelper.HasColor(square.Cell.startItem) && square.Cell.startColor == ColorKind.None))
            for (int draw = 0; draw < ColourDraws; draw++)
            {
                cell.startColor = (ColorKind)Draw(1, level.numberOfColours + 1);
                if (GetColoredLineLength(x, y, 1, 0) <= 2 && GetColoredLineLength(x, y, 0, 1) <= 2) break;
            }
    }

    public void JellyMirrorLeftToRight() => Mirror(static (source, target) => target.cellKind = source.cellKind);

    public void CremeMirrorLeftToRight() => Mirror(static (source, target) =>
    {
        if (CandyHelper.IsCreme(source.startItem)) target.startItem = source.startItem;
    });

    void Mirror(Action<CellConfig, CellConfig> copy)
    {
        foreach (var (column, row, cell) in Squares)
            if (column < level.numberOfColumns / 2) copy(cell, At((level.numberOfColumns - 1 - column, row))!);
    }

    CellConfig? At((int X, int Y) place) => level.GetCell(place.X, place.Y);

    static int Draw(int least, int beyond) => beyond > least ? Rng.Rules.Range(least, beyond) : least;

    static bool IsLike(CellConfig one, CellConfig other) =>
        CandyHelper.HasColor(one.startItem) && CandyHelper.HasColor(other.startItem) && one.startColor == other.startColor;

    static void Exchange(CellConfig one, CellConfig other) =>
        (one.startItem, one.startColor, other.startItem, other.startColor) =
            (other.startItem, other.startColor, one.startItem, one.startColor);
}
