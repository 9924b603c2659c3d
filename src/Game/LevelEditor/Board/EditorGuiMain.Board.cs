/*
 * Draws the level's board in the editor and marks the square under the pointer. EditCells gives
 * the board to DrawMapInner, which measures the squares, opens the scroll view, lets the stroke
 * act and then draws layer by layer, with teleports, gates and pointer on top. The measures
 * cellSize, boardCorner and boardOnScreen are set there in each frame, and Square, MiddleOf and
 * the drawing methods rely on them. DrawThumbnail works apart from these, with a size of its own.
 */
using System.Numerics;
using static Mirelglow.EditorControls;

namespace Mirelglow;

// The board as the editor shows it.
public sealed partial class EditorGuiMain
{
    /// <summary>
    /// FullCell limits a square before zoom is applied, so zooming in can pass it.
    /// </summary>
    const float FullCell = 70, Rim = 16, SmallKey = 32;

    static readonly Color warning = Color.Parse("#FF7FB0"), hover = Color.White.WithAlpha(0.6f);

    /// <summary>
    /// The corner is measured inside the scrolled content; boardOnScreen is the same point with the
    /// view's place added and the scrolling taken off.
    /// </summary>
    Vector2 scrollPosition, boardCorner, boardOnScreen;
    float cellSize;

    /// <summary>In the window's pixels from the bottom left, as the last frame showed it.</summary>
    public Vector2 MiddleOf(int column, int row)
    {
        // The half leads to the middle of the square. The editor counts downwards from the top, so
        // the height is turned round at the end.
        var place = (boardOnScreen + new Vector2(column + 0.5f, row + 0.5f) * cellSize) * RuntimeLevelEditor.Scale;
        return new(place.X, Screen.Height - place.Y);
    }

    /// <summary>
    /// Squares beyond the board work too: DrawGates asks for the ones just outside it.
    /// </summary>
    Rect Square(int column, int row) => new(boardCorner.X + column * cellSize, boardCorner.Y + row * cellSize, cellSize, cellSize);

    protected override void EditCells(Rect board, Rect side)
    {
        var skin = EditorSkin.Current;
        Gui.Box(side, skin.Panel);
        Gui.Box(board, skin.Panel);
        // The strip keeps its room, or the board would jump under a stroke.
        var strip = board.CutBottom(40, -Rim);
        DrawMapInner(board.Inset(BarWidth + 2));
        if (problem != LevelProblem.None) DrawProblem(new(strip.X + 20, strip.Y + 4, strip.Width - 40, 28));
        DrawSide(side.Inset(16));
    }

    void DrawProblem(Rect line)
    {
        Gui.Picture(line.CutLeft(line.Height), EditorSkin.Picture("sign-warning"), warning);
        Gui.Label(line, EditorSkin.Text("EditorProblem", problem), EditorSkin.Current.Light);
    }

    void DrawMapInner(Rect view)
    {
        Vector2 squares = new(level2.numberOfColumns, level2.numberOfRows);
        // Only the Shift mode needs room for its row and column keys; it is left to the right of
        // the board and below it.
        var keys = currentMode == LevelEditorMode.Shift ? new Vector2(rowTools.Length * SmallKey + 8, SmallKey + 4) : default;
        // As many rows as the game shows are in view before anybody zooms.
        var fitting = (view.Size - keys - new Vector2(2 * Rim)) / Vector2.Min(squares, new(squares.X, GameLogic.MaxVerticalVisibleRows));
        // A view 400 wide without keys has 368 left inside the rims; nine columns give 40.9,
        // rounded down to 40 at zoom 1. Zoom comes after fitting, so a magnified board can outgrow
        // the view and is scrolled.
        cellSize = MathF.Floor(Math.Min(FullCell, Math.Min(fitting.X, fitting.Y)) * cellScale);
        // The content is never smaller than the view, which centres a small board. Where the board
        // is larger, the difference is zero and it begins right after the rim.
        Vector2 needed = squares * cellSize + keys + new Vector2(2 * Rim), content = Vector2.Max(needed, view.Size);
        boardCorner = Vector2.Round((content - needed) / 2) + new Vector2(Rim);

        BeginScroll(view, content, ref scrollPosition);
        // Taken after BeginScroll, which may move the scroll position that it gets by reference.
        boardOnScreen = new Vector2(view.X, view.Y) + boardCorner - scrollPosition;
        // Before the squares are drawn, so that a stroke shows at once.
        var touch = Gui.Surface(Rect.Between(default, content));
        FollowStroke(touch);

        // A cake reaches into the view from the row above it.
        int first = Math.Max(0, (int)((scrollPosition.Y - boardCorner.Y) / cellSize) - 1);
        // Only rows in view are drawn. With squares of 40, a corner at 16, scrolling of 216 and a
        // view 400 high, these are rows 4 to 15, cut to the board's end.
        int last = Math.Min(level2.numberOfRows - 1, (int)((scrollPosition.Y + view.Height - boardCorner.Y) / cellSize));
        // Layer by layer: what stands over a square's edge must not be covered by the next one's floor.
        for (var layer = Layer.Floor; layer <= Layer.Mode; layer++)
            for (int row = first; row <= last; row++)
                for (int column = 0; column < level2.numberOfColumns; column++)
                    DrawLayer(layer, level2.GetCell(column, row)!, column, row);
        DrawTeleports();
        DrawGates();
        if (touch.IsHovering && currentMode is not (LevelEditorMode.Shift or LevelEditorMode.Test or LevelEditorMode.Generator)
            && SquareAt(touch.Point) is var (x, y))
            DrawPointer(Square(x, y));
        if (currentMode == LevelEditorMode.Shift) DrawRowAndColumnButtons();
        Gui.EndScroll();
    }

    /// <summary>The top of any level, small enough for a list.</summary>
    public void DrawThumbnail(Rect place, LevelConfig shown)
    {
        // The longer side of the shown part fills the width less 8. The height of the place isn't
        // looked at, so it should be no less than the width.
        int rows = Math.Min(shown.numberOfRows, GameLogic.MaxVerticalVisibleRows), columns = shown.numberOfColumns;
        float size = (place.Width - 8) / Math.Max(rows, columns);
        Gui.Box(place, EditorSkin.Current.Track);
        var board = Rect.Around(place.Center, new Vector2(columns, rows) * size);
        // The index runs row by row: with nine columns, 20 is column 2 in row 2. A square shows
        // one picture, its jelly if the piece on it is a Normal one, otherwise the piece.
        for (int i = 0; i < rows * columns; i++)
            if (shown.GetCell(i % columns, i / columns) is { isAvalable: true } cell)
                Show(board.Tile(i, columns, rows, 0), cell is { IsJelly: true, startItem: ItemKind.Normal }
                    ? pictures.Jelly(cell.cellKind)
                    : pictures.Piece(cell.startItem, cell.startColor));
    }

    // Each takes its pictures from one atlas, so that it goes out in one call.
    enum Layer { Floor, Jelly, Piece, PieceOfChance, Cover, Signs, Numbers, Mode }

    void DrawLayer(Layer layer, CellConfig cell, int column, int row)
    {
        var square = Square(column, row);
        // The order of the cases matters. Mode marks come first because they are drawn on
        // unavailable squares too; after the floor of such a square the discard case ends its
        // drawing, so all cases below it deal with available squares.
        switch (layer)
        {
            case Layer.Mode: DrawModeMarks(cell, square, column, row); break;
            case Layer.Floor when !cell.isAvalable:
                Show(square, pictures.Of(cell.isPassable ? BrushKind.Pasable : BrushKind.Available));
                break;
            case var _ when !cell.isAvalable: break;
            case Layer.Floor:
                Show(square, EditorSkin.Picture((column + row) % 2 == 0 ? "editor-square-light" : "editor-square-dark"));
                break;
            case Layer.Jelly:
                if (cell.IsJelly) Show(square, pictures.Jelly(cell.cellKind));
                if (cell.collector) Show(square, pictures.Of(BrushKind.Collector));
                break;
            // The condition holds for both layers, so a piece is drawn in exactly one of them.
            case Layer.Piece or Layer.PieceOfChance when IsOfChance(cell) == (layer == Layer.PieceOfChance): DrawPiece(cell, square); break;
            case Layer.Cover: DrawCover(cell, square); break;
            case Layer.Signs: DrawSigns(cell, square); break;
            // A count of zero shows only while lives are being edited.
            case Layer.Numbers when HasLives(cell) && (LivesOf(cell) > 0 || currentMode == LevelEditorMode.Lives):
                Gui.Label(Corner(square, 3), EditorSkin.Number(LivesOf(cell)), EditorSkin.Current.Count);
                break;
        }
    }

    /// <summary>
    /// True for a piece whose kind has colours but which has none set. Harvest is left out, as it
    /// is in Brush.TakesColour.
    /// </summary>
    static bool IsOfChance(CellConfig cell) =>
        cell.startColor == ColorKind.None && CandyHelper.HasColor(cell.startItem) && cell.startItem != ItemKind.Harvest;

    void DrawPiece(CellConfig cell, Rect square)
    {
        if (cell.startItem == ItemKind.None) return;
        CandyHelper.GetCandyDimensions(cell.startItem, out int width, out int height);
        // What fills its square steps back a little, so that the jelly under it shows.
        var covered = square with { Width = width * cellSize, Height = height * cellSize };
        // The inset is a share of one square, whatever the piece covers: at 40 a piece of two by
        // two spans 80 and steps back by 4.8 or 1.2 on each side. A piece without a picture shows
        // the warning sign, so it can't be overlooked.
        var place = covered.Inset(cellSize * (cell.IsJellyInvisible() ? 0.12f : 0.03f));
        Show(place, pictures.Piece(cell.startItem, cell.startColor) ?? EditorSkin.Picture("sign-warning"));
    }

    void DrawCover(CellConfig cell, Rect square)
    {
        if (cell.IsJellyOverCandy()) Show(square, pictures.Jelly(cell.cellKind));
        if (cell.changeling) Show(square, pictures.Of(BrushKind.Changeling));
        if (cell.cage) Show(square, pictures.Of(BrushKind.Cage));
        // A wall is a quarter of a square thick and centred on the edge, right or top: at 40 the
        // right one reaches from 35 to 45, into the neighbour. That is why covers wait until the
        // floors and pieces of all squares are drawn.
        float wall = cellSize / 4;
        if (cell.wall) Show(square with { X = square.Right - wall / 2, Width = wall }, pictures.Of(BrushKind.Wall));
        if (cell.wallHorizontal) Show(square with { Y = square.Top - wall / 2, Height = wall }, pictures.Of(BrushKind.HorizontalWall));
    }

    // Each has a corner of its own.
    void DrawSigns(CellConfig cell, Rect square)
    {
        if (cell.generator != GeneratorState.Default)
            Show(Corner(square, 0),
                pictures.Of(cell.generator == GeneratorState.ForceEnabled ? BrushKind.GeneratorOn : BrushKind.GeneratorOff));
        // The direction's number goes straight into the call, here and in DrawPointer, so both
        // depend on how the enum is numbered.
        if (cell.gravity != GravityDirection.Down)
            Gui.Picture(Corner(square, 1), EditorSkin.Picture("editor-fall"), null, (int)cell.gravity);
        // The negative inset lets the flag grow a little beyond its corner.
        if (cell.checkpoint > 0) DrawFlag(Corner(square, 2).Inset(-cellSize * 0.06f), cell.checkpoint);
    }

    /// <summary>
    /// Numbers run row by row: 0 and 1 above, 2 and 3 below. DrawSigns uses the first three, and
    /// the count of lives the last.
    /// </summary>
    static Rect Corner(Rect square, int number) => square.Tile(number, 2, 2, 0);

    void DrawFlag(Rect place, int number)
    {
        Show(place, pictures.Checkpoint(number));
        Gui.Label(new(place.X + place.Width * 0.14f, place.Y + place.Height * 0.1f, place.Width * 0.74f, place.Height * 0.52f),
            EditorSkin.Number(number), EditorSkin.Current.Count);
    }

    void DrawTeleports()
    {
        // Counts over the whole board and not just the rows in view, so that numbers stay the same
        // while scrolling and an exit is drawn even when its entrance is out of sight.
        int number = 0;
        for (int row = 0; row < level2.numberOfRows; row++)
            for (int column = 0; column < level2.numberOfColumns; column++)
            {
                if (level2.GetCell(column, row) is not { isAvalable: true, teleport: { enabled: true } exit }) continue;
                number++;
                DrawRing(Square(column, row), pictures.Prefabs.teleportIn, 0.36f, number);
                // An exit for which there is no cell gets no ring, though its number is used up.
                // Entrances sit low and exits high: rings 0.44 of a square high, 0.36 off the
                // middle, don't overlap in a square that has both.
                if (level2.GetCell(exit.column, exit.row) != null)
                    DrawRing(Square(exit.column, exit.row), pictures.Prefabs.teleportOut, -0.36f, number);
            }
    }

    // The two ends of a teleport bear the same number.
    void DrawRing(Rect square, SceneObject? template, float down, int number)
    {
        var place = Rect.Around(square.Center + new Vector2(0, down * cellSize), new Vector2(1, 0.44f) * cellSize);
        Show(place, pictures.GetTexture(template));
        Gui.Label(place, EditorSkin.Number(number), EditorSkin.Current.Caption);
    }

    void DrawGates()
    {
        foreach (var gate in level2.gate)
        {
            if (gate == null) continue;
            gate.GetShiftedCoords(level2.numberOfColumns, level2.numberOfRows, 1, 1, out int x, out int y);
            Vector2 outside = Square(x, y).Center;
            Vector2 inside = Square(Math.Clamp(x, 0, level2.numberOfColumns - 1), Math.Clamp(y, 0, level2.numberOfRows - 1)).Center;
            // At squares of 40 the sign is 25.6 wide and sits on the board's edge. Above 50 half
            // of it would pass the rim, so it moves inwards: at 70 it is 44.8 wide, the factor
            // falls from 0.5 to about 0.41, and its outer side ends at the rim's 16.
            float size = cellSize * 0.64f;
            // As far out as the rim has room.
            var middle = Vector2.Lerp(inside, outside, 0.5f + Math.Min(0, Rim - size / 2) / cellSize);
            Show(Rect.Around(middle, new(size)), pictures.Of(gate.section < 1 ? BrushKind.InputGate : BrushKind.OutputGate));
        }
    }

    void DrawPointer(Rect square)
    {
        // The brush's picture keeps its proportions, and its longer side takes 0.8 of the square:
        // 100 by 50 becomes 32 by 16 at 40. Without a picture only the ring is drawn.
        if (currentMode == LevelEditorMode.Palette && pictures.Of(palette.Current) is { } picture)
            Gui.Picture(Rect.Around(square.Center, picture.Size * (0.8f * cellSize / Math.Max(picture.Size.X, picture.Size.Y))),
                picture, hover, (int)palette.Current.Gravity);
        Gui.Box(square, EditorSkin.Current.Ring);
    }

    static void Show(Rect place, Sprite? picture)
    {
        // Lets callers pass on a lookup that found no picture; nothing is drawn then.
        if (picture != null) Gui.Picture(place, picture);
    }
}
