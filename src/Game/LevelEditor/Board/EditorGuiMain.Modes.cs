using System.Numerics;
using static Mirelglow.EditorControls;

namespace Mirelglow;

// What each mode shows on the squares and in the side panel.
public sealed partial class EditorGuiMain
{
    const int MostLessonSteps = 8, MostLives = 99;

    static readonly Color unseen = Color.Parse("#50408090");

    static readonly (string Sign, string TextKey, Action<Section, int> Change)[] rowTools =
    [
        ("sign-close", "EditorRowRemove", static (section, row) => section.RemoveRow(row)),
        ("sign-plus", "EditorRowInsert", static (section, row) => section.AddRow(row)),
        ("NormalRed1", "EditorRowRandomize", static (section, row) => section.RandomizeRow(row)),
        ("editor-rubber", "EditorRowClear", static (section, row) => section.ClearRow(row)),
        ("sign-replay", "EditorRowDefault", static (section, row) => section.SetDefaultRow(row)),
        ("Jelly1", "EditorRowJelly", static (section, row) => section.SetJellyRow(row)),
        ("Dummy", "EditorRowDummy", static (section, row) => section.SetDummyRow(row)),
    ];

    // By their tiles in a pad of three by three.
    static readonly (int Tile, string Sign, Action<Section, int> Change)[] shifts =
    [
        (1, "sign-up", static (section, _) => section.ShiftUp()), (3, "sign-left", static (section, _) => section.ShiftLeft()),
        (5, "sign-right", static (section, _) => section.ShiftRight()), (7, "sign-down", static (section, _) => section.ShiftDown()),
    ];

    int selectedCheckpointBrush = 1, tutorialStep;
    LevelGenerator? generator;

    TutorialStep? LessonStep => tutorialStep < level2.tutorial.Count ? level2.tutorial[tutorialStep] : null;

    static bool HasLives(CellConfig cell) =>
        cell.isAvalable && (cell.cellKind == CellKind.MovingJelly || PieceSetup.Of(cell.startItem).Has(PieceTraits.HasLives));

    int LivesOf(CellConfig cell) => cell is { lives: 0, startItem: ItemKind.Bomb } ? level2.defaultBombLife : cell.lives;

    void DrawModeMarks(CellConfig cell, Rect square, int column, int row)
    {
        switch (currentMode)
        {
            case LevelEditorMode.Lives when !HasLives(cell):
                Gui.Picture(square, EditorSkin.Picture("editor-square-dark"), unseen);
                break;
            case LevelEditorMode.Lives or LevelEditorMode.Teleport when selected == (column, row):
                Gui.Box(square, EditorSkin.Current.Ring);
                break;
            case LevelEditorMode.Special:
                DrawSwitch(square, 0, "sign-check", cell.isAvalable);
                DrawSwitch(square, 1, cell.isAvalable ? "sign-lock" : "sign-down", cell.isAvalable ? cell.cage : cell.isPassable);
                break;
            case LevelEditorMode.Tutorial when cell.isAvalable && LessonStep?.GetCell(row, column) is { } mask:
                if (!mask.isVisible) Gui.Picture(square, EditorSkin.Picture("editor-square-dark"), unseen);
                DrawSwitch(square, 0, "editor-eye", mask.isVisible);
                DrawSwitch(square, 1, "editor-move", mask.canMove);
                break;
            case LevelEditorMode.Test when IsTested(column, row):
                Show(square.Inset(cellSize / 5), EditorSkin.Picture("accept"));
                break;
        }
    }

    bool IsTested(int column, int row) => level2.test?.rows is { } rows && row + level2.offsetY < rows.Count
        && rows[row + level2.offsetY].cells is var cells && column + level2.offsetX < cells.Count
        && cells[column + level2.offsetX].result != TestCellResult.None;

    static void DrawSwitch(Rect square, int half, string sign, bool isOn)
    {
        var place = square.Tile(half, 1, 2, 0).Centred(square.Width / 2, square.Height / 2 - 2);
        Gui.Enabled = isOn;
        Gui.Box(place, isOn ? EditorSkin.Current.Thumb : EditorSkin.Current.Track);
        Fit(place.Inset(3), EditorSkin.Picture(sign));
        Gui.Enabled = true;
    }

    void DrawRowAndColumnButtons()
    {
        float size = Math.Min(SmallKey, cellSize);
        for (int row = 0; row < level2.numberOfRows; row++)
            for (int tool = 0; tool < rowTools.Length; tool++)
            {
                var beside = Square(level2.numberOfColumns, row);
                Vector2 middle = new(beside.X + 8 + (tool + 0.5f) * SmallKey, beside.Center.Y);
                if (SmallButton(Rect.Around(middle, new(SmallKey - 1, size)), rowTools[tool].Sign)) Change(rowTools[tool].Change, row);
            }
        for (int column = 0; column < level2.numberOfColumns; column++)
        {
            var below = Square(column, level2.numberOfRows);
            below = below with { Y = below.Y + 4, Height = SmallKey };
            if (SmallButton(below.Tile(0, 2, gap: 0), "sign-plus")) Change(static (section, column) => section.AddColumn(column), column);
            if (SmallButton(below.Tile(1, 2, gap: 0), "sign-close"))
                Change(static (section, column) => section.RemoveColumn(column), column);
        }
    }

    static bool SmallButton(Rect place, string sign)
    {
        bool isClicked = Press(place, EditorSkin.Current.SmallKey);
        Fit(place.Inset(4), EditorSkin.Picture(sign));
        return isClicked;
    }

    void DrawSide(Rect room)
    {
        if (currentMode == LevelEditorMode.Palette)
        {
            palette.DrawPalette(room, pictures);
            return;
        }
        Gui.Label(room.CutTop(room.Width > room.Height ? 60 : 90, 12), EditorSkin.Text("EditorHint", currentMode),
            EditorSkin.Current.Light);
        switch (currentMode)
        {
            case LevelEditorMode.Shift: ShiftButtons(room); break;
            case LevelEditorMode.Checkpoint: DrawCheckpointPallete(room); break;
            case LevelEditorMode.Tutorial: DrawTutorialHeader(room); break;
            case LevelEditorMode.Generator: (generator ??= new LevelGenerator(this)).DrawGUI(room); break;
            case LevelEditorMode.Lives when SelectedCell is { } cell && HasLives(cell):
                int lives = LivesOf(cell);
                if (!IntField(room.CutTop(RowHeight), "EditorMoves", ref lives, most: MostLives)) break;
                cell.lives = lives;
                save();
                break;
            case LevelEditorMode.Teleport when SelectedCell?.teleport is { enabled: true } exit:
                if (IntField(room.CutTop(RowHeight), "EditorExitColumn", ref exit.column, most: level2.numberOfColumns - 1)
                    | IntField(room.CutTop(RowHeight), "EditorExitRow", ref exit.row, most: level2.numberOfRows - 1))
                    save();
                break;
            case LevelEditorMode.Special:
                Explain(room.CutTop(40), "sign-check", "CellToggle");
                Explain(room.CutTop(40), "sign-lock", "CageToggle");
                Explain(room.CutTop(40), "sign-down", "PassableToggle");
                break;
        }
    }

    static void Explain(Rect line, string sign, [TextKey] string textKey)
    {
        Fit(line.CutLeft(line.Height, 8).Inset(2), EditorSkin.Picture(sign));
        Gui.Label(line, Localization.Get(textKey), EditorSkin.Current.Light);
    }

    void ShiftButtons(Rect room)
    {
        var pad = room.CutLeft(216, 24) with { Height = 216 };
        foreach (var (tile, sign, change) in shifts)
            if (Key(pad.Tile(tile, 3, 3), EditorSkin.Picture(sign))) Change(change, 0);
        foreach (var (sign, textKey, _) in rowTools) Explain(room.CutTop(33, 2), sign, textKey);
    }

    void DrawCheckpointPallete(Rect room)
    {
        var strip = room.CutTop(76, 16);
        for (int number = 0; number < pictures.Prefabs.checkpoints.Length; number++)
        {
            var tile = strip.CutLeft(76, 10);
            if (Choice(tile, number == 0 ? EditorSkin.Picture("editor-none") : null, number == selectedCheckpointBrush))
                selectedCheckpointBrush = number;
            if (number > 0) DrawFlag(tile.Inset(6), number);
        }
        var row = room.CutTop(RowHeight);
        int chosen = selectedCheckpointBrush, moves = chosen < level2.checkpoints?.Count ? level2.checkpoints[chosen]?.setMoves ?? 0 : 0;
        if (chosen == 0) Gui.Label(row, Localization.Get("c0"), EditorSkin.Current.Title);
        else if (IntField(row, "EditorMoves", ref moves, most: MostLives))
        {
            var checkpoints = level2.checkpoints ??= [];
            while (checkpoints.Count <= chosen) checkpoints.Add(new Checkpoint());
            checkpoints[chosen] = new Checkpoint { setMoves = moves };
            save();
        }
    }

    void DrawTutorialHeader(Rect room)
    {
        var steps = level2.tutorial;
        var strip = room.CutTop(RowHeight);
        if (Key(strip.CutLeft(RowHeight), EditorSkin.Picture("sign-plus")) && steps.Count < MostLessonSteps) AddLessonStep();
        if (Key(strip.CutLeft(RowHeight, 16), EditorSkin.Picture("sign-minus")) && steps.Count > 0)
        {
            steps.RemoveAt(steps.Count - 1);
            tutorialStep = Math.Clamp(steps.Count - 1, 0, tutorialStep);
            save();
        }
        for (int i = 0; i < steps.Count; i++)
            if (Key(strip.Tile(i, Math.Max(MostLessonSteps, steps.Count), gap: 2), EditorSkin.Number(i + 1), i == tutorialStep))
                tutorialStep = i;

        strip = room.CutTop(RowHeight, 16);
        if (Key(strip.Tile(0, 2), Localization.Get("EditorAllVisible"))) SetTutorialCellsVisible(true);
        if (Key(strip.Tile(1, 2), Localization.Get("EditorAllInvisible"))) SetTutorialCellsVisible(false);
        Explain(room.CutTop(40), "editor-eye", "EditorVisible");
        Explain(room.CutTop(40), "editor-move", "EditorCanMove");
    }

    public void AddLessonStep()
    {
        tutorialStep = level2.tutorial.Count;
        level2.tutorial.Add(new TutorialStep
        {
            rows = [.. Enumerable.Range(0, level2.numberOfRows).Select(_ => new TutorialRow(level2.numberOfColumns))],
        });
        save();
    }

    void SetTutorialCellsVisible(bool isVisible)
    {
        foreach (var row in LessonStep?.rows ?? [])
            foreach (var cell in row.cells) cell.isVisible = isVisible;
        save();
    }
}
