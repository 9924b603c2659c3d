using static Mirelglow.EditorControls;

namespace Mirelglow;

/// <summary>The editor of match-3 boards.</summary>
public sealed partial class EditorGuiMain : EditorGui
{
    // Else a painted bomb would go off after the first move, and a first level would be won without a star.
    const int FirstBombLife = 10, FirstTargetScore = 8000;

    static readonly LevelEditorMode[] playerModes =
    [
        LevelEditorMode.Palette, LevelEditorMode.Test, LevelEditorMode.Shift, LevelEditorMode.Checkpoint,
        LevelEditorMode.Lives, LevelEditorMode.Teleport, LevelEditorMode.Options,
    ];

    static readonly LevelEditorMode[] adminModes =
        [.. playerModes, LevelEditorMode.Tutorial, LevelEditorMode.Special, LevelEditorMode.Generator];

    public readonly Palette palette = new();
    EditorPictures pictures = null!;
    LevelProblem problem;

    /// <summary>What the brushes Copy and Default have picked up.</summary>
    CellConfig? lastCell;

    LevelConfig level2 => (LevelConfig)level!;
    public Section currentSection { get; private set; } = null!;

    protected override LevelEditorMode[] GetAllowedEditorModes() => ServerLevels.admin ? adminModes : playerModes;

    public override LevelConfigAbstract CreateNewLevel(int numberOfColumns, int numberOfRows)
    {
        var created = new SceneObject("Level").Add<LevelConfig>();
        (created.numberOfColumns, created.numberOfRows) = (numberOfColumns, numberOfRows);
        created.defaultBombLife = FirstBombLife;
        created.TargetScore = FirstTargetScore;
        created.rows = [.. Enumerable.Range(0, numberOfRows).Select(_ => new Row(numberOfColumns))];
        return created;
    }

    public override void SetPrefabsAndTextures(GamePrefabs prefabs)
    {
        pictures = new EditorPictures(prefabs);
        palette.FillBushes(pictures);
    }

    public override void OnLevelChanged(LevelConfigAbstract opened)
    {
        if (opened != level)
        {
            selected = null;
            scrollPosition = default;
            optionsScroll = default;
            tutorialStep = 0;
        }
        base.OnLevelChanged(opened);
        currentSection = new Section(level2);
        Settle();
    }

    protected override void Settle()
    {
        currentSection.StayInGrid();
        level2.Check();
        LevelRepair.MendGates(level2);
        problem = LevelProblems.Find(level2);
    }

    // A text that lacks these leaves them as they are, but a backup lacks them because they were not there.
    public override void RestoreFromBackup(string backup)
    {
        level2.test = null;
        level2.checkpoints = null;
        level2.addTimeForEveryMove = 0;
        level2.ChocolateSpawnDelay = 0;
        base.RestoreFromBackup(backup);
    }

    protected override void DrawMainButtons(Rect row)
    {
        if (Key(row.Tile(0, 4), Localization.Get("EditorRowPlus")))
            Change(static (section, row) => section.AddRow(row), level2.numberOfRows);
        if (Key(row.Tile(1, 4), Localization.Get("EditorRowMinus")))
            Change(static (section, row) => section.RemoveRow(row), level2.numberOfRows - 1);
        if (Key(row.Tile(2, 4), Localization.Get("EditorColumnPlus")))
            Change(static (section, column) => section.AddColumn(column), level2.numberOfColumns);
        if (Key(row.Tile(3, 4), Localization.Get("EditorColumnMinus")))
            Change(static (section, column) => section.RemoveColumn(column), level2.numberOfColumns - 1);
    }

    void Change(Action<Section, int> change, int position)
    {
        change(currentSection, position);
        save();
    }

    public void PaintCell(int column, int row, Brush brush, bool isRightButton = false)
    {
        if (level2.GetCell(column, row) is not { } cell || !currentSection.CheckItem(column, row, brush.Item)) return;
        switch (brush.Kind)
        {
            case BrushKind.Available or BrushKind.Pasable:
                (cell.isAvalable, cell.isPassable) = (false, brush.Kind == BrushKind.Pasable);
                return;
            case BrushKind.GeneratorOn or BrushKind.GeneratorOff:
                var state = brush.Kind == BrushKind.GeneratorOn ? GeneratorState.ForceEnabled : GeneratorState.ForceDisabled;
                if (cell.isAvalable) cell.generator = cell.generator == state ? GeneratorState.Default : state;
                return;
        }
        cell.isAvalable = true;
        switch (brush.Kind)
        {
            case BrushKind.None: cell.Clear(); break;
            case BrushKind.Cage: cell.cage ^= true; break;
            case BrushKind.Collector: cell.collector ^= true; break;
            case BrushKind.Wall: cell.wall ^= true; break;
            case BrushKind.HorizontalWall: cell.wallHorizontal ^= true; break;
            case BrushKind.Changeling: cell.changeling ^= true; break;
            case BrushKind.Empty: cell.startItem = ItemKind.None; break;
            case BrushKind.Jelly: cell.cellKind = isRightButton ? CellKind.Normal : brush.Jelly; break;
            case BrushKind.Candy: (cell.startItem, cell.startColor, cell.cellKind) = (brush.Item, brush.Colour, brush.Jelly); break;
            case BrushKind.Gravity: cell.gravity = brush.Gravity; break;
            case BrushKind.Copy: lastCell = cell.Copy(); break;
            case BrushKind.Default when !isRightButton:
                lastCell = cell.Copy();
                cell.SetDefault();
                break;
            case BrushKind.Default or BrushKind.Paste:
                if (lastCell != null) currentSection.SetCell(column, row, lastCell.Copy());
                break;
            case BrushKind.InputGate or BrushKind.OutputGate:
                currentSection.PlaceGate(column, row, brush.Kind == BrushKind.OutputGate, isRightButton);
                break;
            default: Log.Error("Unknown currentBrush " + EnumText.Name(brush.Kind)); break;
        }
    }
}
