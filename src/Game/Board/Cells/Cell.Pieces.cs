/*
 * Makes the pieces that a square will hold. FillCandy is the general way in: it works out a start
 * position, looks up the maker for the kind in PieceSetup and hands it a NewPiece. The Add methods
 * each build one class of piece in the same order: settle the colour, create the object through
 * Make, then call ManualStart with this cell, which puts the piece into the square. Until
 * ManualStart has run, the candy field does not know the new piece.
 */
using System.Numerics;

namespace Mirelglow;

// The factory of pieces. A start position is where the piece appears; from there it moves into the square by itself.
public sealed partial class Cell
{
    /// <summary>
    /// Limits the draws in AddRandomColorCandy, since on some squares any colour could make a line.
    /// Draws may repeat a colour, so 20 tries are not 20 different colours.
    /// </summary>
    const int ColourTries = 20;

    /// <summary>Makes one piece of this kind here, as <see cref="PieceSetup"/> says.</summary>
    /// <param name="offsetX">With an offset, in squares, the piece appears beside the square and moves in.</param>
    /// <param name="color">None: one is drawn that makes no match at once.</param>
    /// <param name="initialConfig">The level's own record, for the first pieces.</param>
    public void FillCandy(int? offsetX, int? offsetY, ItemKind kind, ColorKind? color, bool silent, CellConfig? initialConfig)
    {
        // One offset is enough, the other then counts as 0: offsetY -1 alone on row 3 starts the
        // piece at row 2, one square above. Without both, start stays null and Make uses the
        // square's own centre.
        Vector3? start = offsetX != null || offsetY != null ? GetTargetPosition(column + (offsetX ?? 0), row + (offsetY ?? 0)) : null;
        if (PieceSetup.Of(kind).Make is { } make) make(this, new NewPiece(kind, start, color, silent, initialConfig));
        else if (kind != ItemKind.None) Log.Error($"{nameof(PieceSetup)} does not say what makes a {EnumText.Name(kind)}");
        // Has to come after make, because it passes on the piece that the square holds by then.
        if (kind == ItemKind.NormalWithChangeling || initialConfig is { changeling: true }) board.AddChangeling(candy);
    }

    /// <summary>Draws colours until the new piece makes no line. When all do, the square stays empty.</summary>
    public void AddRandomColorCandy(Action<ColorKind?> addCandy, ColorKind? color)
    {
        // A given colour is used as it is, even if it makes a line. None means a draw here, just
        // like null; the Add methods below replace only null and pass None on.
        if (color is not (null or ColorKind.None))
        {
            addCandy(color);
            return;
        }
        for (int i = 0; i < ColourTries; i++)
        {
            // The hold covers just the draw and the making. It is released before CanBurn is asked
            // on the next line.
            using (board.Matches.Hold(null)) addCandy(board.GetRandomColor());
            // Also ends when addCandy left the square empty, as there is nothing to test or take
            // back.
            if (candy is not { } made || !made.CanBurn()) return;
            // Takes the rejected piece back fully before the next draw: out of the board's record,
            // out of the square, then the object itself. This also runs after the last try, which
            // is why the square ends up empty.
            board.ForgetCreated(made);
            made.ClearCell();
            Destroy(made.Owner);
        }
    }

    /// <summary>A new piece, which its <c>ManualStart</c> will put into the square.</summary>
    public T? Make<T>(ItemKind kind, Vector3? start = null, ColorKind colour = ColorKind.None) where T : CandyObject, new() =>
        Make<T>(Prefabs?.GetPrefab(kind, colour, assert: true), start);

    // The board says what is missing.
    T? Make<T>(SceneObject? template, Vector3? start) where T : CandyObject, new() =>
        board.AddChild(template, start ?? localPosition)?.GetOrAdd<T>();

    /// <summary>
    /// Fetches the template itself, not through the Make that takes a kind, so that it can name the
    /// missing colour in the log. Null tells the caller that no piece was made.
    /// </summary>
    public NormalCandy? AddNormalCandy(ColorKind? color, Vector3? startPosition = null, CellConfig? initialConfig = null,
        CandyObject.MovementKind? customMovementKind = null)
    {
        var colour = color ?? board.GetRandomColor();
        var template = Prefabs?.GetPrefab(ItemKind.Normal, colour, assert: true);
        if (template == null)
        {
            Log.Error($"Adding NormalCandy for color {EnumText.Name(colour)} failed! Prefab is null!");
            return null;
        }
        if (Make<NormalCandy>(template, startPosition) is not { } made) return null;
        // Set before ManualStart, so that the piece already has it when it starts. Null leaves the
        // piece's own value alone.
        if (customMovementKind != null) made.customMovementKind = customMovementKind;
        made.ManualStart(this, colour, initialConfig);
        return made;
    }

    /// <param name="orientation">None given: one by chance.</param>
    public void AddLineCandy(ColorKind? color, Vector3? startPosition = null, LineCandyOrientation? orientation = null, bool silent = false)
    {
        // Drawn before the branch, so a null colour uses up a random draw even when line bombs,
        // which take no colour, are made.
        var colour = color ?? board.GetRandomColor();
        var way = orientation ?? (board.RandomRange(0, 2) == 1 ? LineCandyOrientation.Horizontal : LineCandyOrientation.Vertical);
        bool isHorizontal = way == LineCandyOrientation.Horizontal;
        if (board.useLineBombs)
            Make<LineBomb>(isHorizontal ? ItemKind.LineBombHorizontal : ItemKind.LineBombVertical, startPosition)?.ManualStart(this,
                way, silent);
        else
            Make<LineCandy>(isHorizontal ? ItemKind.LineHorizontal : ItemKind.LineVertical, startPosition, colour)?.ManualStart(this,
                colour, way, silent);
    }

    public void AddWrappedCandy(ColorKind? color, Vector3? startPosition = null, bool silent = false)
    {
        var colour = color ?? board.GetRandomColor();
        Make<WrappedCandy>(ItemKind.Wrapped, startPosition, colour)?.ManualStart(this, colour, silent);
    }

    public void AddWrappedBomb(Vector3? startPosition = null) =>
        Make<WrappedBomb>(ItemKind.WrappedBomb, startPosition)?.ManualStart(this, ColorKind.None, silent: false);

    /// <summary>
    /// Unlike AddWrappedBomb it hands the piece back, for callers that go on working with it; null
    /// when none could be made.
    /// </summary>
    public WrappedBomb? AddWrappedBigBomb(Vector3? startPosition = null)
    {
        var made = Make<WrappedBigBomb>(ItemKind.WrappedBigBomb, startPosition);
        made?.ManualStart(this, ColorKind.None, silent: false);
        return made;
    }

    public void AddBombCandy(ColorKind? color, Vector3? startPosition = null)
    {
        var colour = color ?? board.GetRandomColor();
        Make<BombCandy>(ItemKind.Bomb, startPosition, colour)?.ManualStart(this, colour);
    }

    public void AddMegaCandy(Vector3? startPosition = null, bool silent = false) =>
        Make<MegaCandy>(ItemKind.Mega, startPosition)?.ManualStart(this, silent);

    public void AddHarvestCandy(ColorKind? color, Vector3? startPosition = null)
    {
        // Harvest has a draw of its own: GetRandomColor would choose by the rule for ordinary
        // pieces.
        var colour = color ?? board.GetRandomHarvestColor();
        Make<HarvestCandy>(ItemKind.Harvest, startPosition, colour)?.ManualStart(this, colour);
    }

    /// <summary>
    /// One class serves several kinds, so piece.Kind is used twice: to find the prefab and to tell
    /// the piece what it is.
    /// </summary>
    public void AddBonusCandy(NewPiece piece, int value)
    {
        var colour = piece.Colour ?? board.GetRandomColor();
        Make<BonusCandy>(piece.Kind, piece.Start, colour)?.ManualStart(this, colour, piece.Config, piece.Kind, value);
    }

    public void AddColorlessBonusCandy(NewPiece piece)
    {
        // Without a config, or with one that names no booster, the piece carries the killer.
        var booster = piece.Config?.bonusBooster ?? SpellKind.Killer;
        // The cast yields no real colour: the spell's number travels in the colour argument to
        // pick the prefab, so the numbers of SpellKind matter to the lookup.
        if (Make<ColorlessBonusCandy>(piece.Kind, piece.Start, (ColorKind)booster) is { } made)
            made.ManualStart(this, piece.Config, piece.Kind, booster, 1);
        else Log.Error($"ColorlessBonus candy not found at position {column}:{row}");
    }

    /// <param name="spawnColor">Of what the chocolate has eaten; -1 for none.</param>
    public Chocolate? AddChocolate(int spawnColor = -1)
    {
        if (Make<Chocolate>(ItemKind.Chocolate) is not { } made) return null;
        made.ManualStart(this);
        // Only after ManualStart, when the chocolate already belongs to its square.
        if (spawnColor != -1) made.SpawnColor(spawnColor);
        return made;
    }

    public void AddHigherCreme(ItemKind kind, ItemKind becomes)
    {
        // No assert here, because a missing prefab is handled below by borrowing the look of
        // Creme2. The piece still starts with the kind that was asked for, so only its picture
        // differs.
        var template = Prefabs?.GetPrefab(kind, ColorKind.None, assert: false);
        if (template == null)
        {
            Log.Error("No creme3 orefab");
            template = Prefabs?.GetPrefab(ItemKind.Creme2, ColorKind.None, assert: true);
        }
        Make<Creme2Candy>(template, null)?.ManualStart(this, kind, becomes);
    }
}
