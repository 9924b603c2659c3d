using static Mirelglow.EditorControls;

namespace Mirelglow;

/// <summary>The brushes, the colours of the chosen one and the jelly that goes under it.</summary>
public sealed class Palette
{
    const float CardHeight = 72, StripHeight = 48, TileGap = 4;

    static readonly BrushKind[] tools =
    [
        BrushKind.Cage, BrushKind.Wall, BrushKind.HorizontalWall, BrushKind.Changeling,
        BrushKind.Pasable, BrushKind.Available, BrushKind.Collector,
        BrushKind.Empty, BrushKind.Default, BrushKind.Copy, BrushKind.Paste, BrushKind.GeneratorOn,
        BrushKind.GeneratorOff, BrushKind.InputGate, BrushKind.OutputGate,
    ];

    static readonly CellKind[] jellyModeKinds = [CellKind.Normal, CellKind.Jelly1, CellKind.Jelly2, CellKind.Jelly3, CellKind.Jelly4];

    /// <summary>Chance first, then the candies' colours and the elements.</summary>
    public static readonly ColorKind[] Colours =
        [.. Enumerable.Range(0, (int)ColorKind.ResourceStone + 1).Select(static value => (ColorKind)value)];

    public readonly List<Brush> brushes = [];
    public int selectedBrush;
    public ColorKind currentBrushColor;
    public CellKind currentJellyMode;

    /// <summary>The chosen brush with its colour and jelly.</summary>
    public Brush Current
    {
        get
        {
            var brush = brushes[selectedBrush];
            return brush.Kind != BrushKind.Candy
                ? brush
                : brush with { Jelly = currentJellyMode, Colour = brush.TakesColour ? currentBrushColor : brush.Colour };
        }
    }

    public void FillBushes(EditorPictures pictures)
    {
        brushes.Clear();
        brushes.AddRange(PieceSetup.All.Where(static piece => piece.Has(PieceTraits.HasBrush))
            .Select(static piece => new Brush(BrushKind.Candy, piece.Kind)));
        brushes.AddRange(Colours.Select(static colour => new Brush(BrushKind.Candy, ItemKind.Harvest, colour)));
        brushes.AddRange(jellyModeKinds[1..].Append(CellKind.MovingJelly).Select(static jelly => new Brush(BrushKind.Jelly, Jelly: jelly)));
        brushes.AddRange(tools.Select(static kind => new Brush(kind)));
        brushes.AddRange(EnumText.Values<GravityDirection>().Select(static way => new Brush(BrushKind.Gravity, Gravity: way)));
        brushes.RemoveAll(brush => pictures.Of(brush) == null);
    }

    public void DrawPalette(Rect room, EditorPictures pictures)
    {
        var card = room.CutTop(CardHeight);
        // A low, wide palette has its jellies beside the card.
        var jellies = room.Width > room.Height * 1.5f ? card.CutRight(260, 12).Centred(260, StripHeight) : room.CutTop(StripHeight);
        var colours = room.CutTop(StripHeight, 12);
        DrawBrushes(room, pictures);

        var brush = Current;
        Gui.Enabled = brush.Kind == BrushKind.Candy;
        if (jellies.Width > 300)
            Gui.Label(jellies.CutLeft(jellies.Width - 266), Localization.Get("EditorJellyBelow"), EditorSkin.Current.Light);
        for (int i = 0; i < jellyModeKinds.Length; i++)
            if (Choice(jellies.Tile(i, jellyModeKinds.Length, gap: TileGap),
                pictures.Jelly(jellyModeKinds[i]) ?? EditorSkin.Picture("editor-none"),
                    Gui.Enabled && currentJellyMode == jellyModeKinds[i]))
                currentJellyMode = jellyModeKinds[i];
        Gui.Enabled = brush.TakesColour;
        EditItemColor(colours, brush.TakesColour ? brush.Item : ItemKind.Normal, ref currentBrushColor, pictures);
        Gui.Enabled = true;
        DrawCard(card, Current, pictures);
    }

    /// <summary>A colour in which the game has no such piece gives way to chance.</summary>
    public static bool EditItemColor(Rect strip, ItemKind item, ref ColorKind chosen, EditorPictures pictures)
    {
        var before = chosen;
        if (pictures.Piece(item, chosen) == null) chosen = ColorKind.None;
        for (int i = 0; i < Colours.Length; i++)
            if (pictures.Piece(item, Colours[i]) is { } picture
                && Choice(strip.Tile(i, Colours.Length, gap: TileGap), picture, Gui.Enabled && chosen == Colours[i]))
                chosen = Colours[i];
        return chosen != before;
    }

    // As large as they can be while all are in view.
    void DrawBrushes(Rect room, EditorPictures pictures)
    {
        int perRow = 7;
        while (Rows(perRow) * room.Width / perRow > room.Height * 1.08f && perRow < brushes.Count) perRow++;
        var grid = room with { Height = Math.Min(room.Height, Rows(perRow) * room.Width / perRow) };
        for (int i = 0; i < brushes.Count; i++)
            if (Choice(grid.Tile(i, perRow, Rows(perRow), TileGap), pictures.Of(brushes[i]), i == selectedBrush, (int)brushes[i].Gravity))
                selectedBrush = i;

        int Rows(int inRow) => (brushes.Count + inRow - 1) / inRow;
    }

    static void DrawCard(Rect card, Brush brush, EditorPictures pictures)
    {
        var skin = EditorSkin.Current;
        var sample = card.CutLeft(card.Height, 10);
        Gui.Box(sample, skin.Well);
        bool hasJelly = brush.Kind == BrushKind.Candy && brush.Jelly != CellKind.Normal;
        if (hasJelly) Fit(sample.Inset(4), pictures.Jelly(brush.Jelly)!);
        Fit(sample.Inset(6), pictures.Of(brush)!, (int)brush.Gravity);
        Gui.Box(sample, skin.Ring);

        bool hasColour = brush.Kind == BrushKind.Candy && CandyHelper.HasColor(brush.Item);
        var details = hasColour || hasJelly ? card.CutBottom(30, 0) : default;
        Gui.Label(card, brush.Name, skin.Title);
        if (hasColour) Gui.Label(details.CutLeft(details.Width * 0.45f), EditorSkin.Text("BrushColour", (int)brush.Colour), skin.Faint);
        if (hasJelly) Gui.Label(details, EditorSkin.Text("Brush", brush.Jelly), skin.Faint);
    }
}
