/*
 * Puts everything into a square except its piece: jelly, cage, walls, collector, teleport signs,
 * the way-in mark and the lesson's shade. Each is made from a GamePrefabs template with
 * board.AddChild at the square's centre or rim, and the fields set here are what the hit and
 * movement methods of Cell read later. The constructor calls FillContent, and only for squares
 * that can hold pieces. AddTeleports waits for PostInitialize, because it also marks the exit,
 * which must already exist.
 */
using System.Numerics;

namespace Mirelglow;

public sealed partial class Cell
{
    static GamePrefabs? Prefabs => GamePrefabs.instance;

    /// <summary>
    /// Set by the first mark that ShowWayIn makes, so that repeated calls don't stack marks on the
    /// rim.
    /// </summary>
    bool hasWayIn;

    void FillContent()
    {
        switch (cellConfig.cellKind)
        {
            case CellKind.Jelly1: AddJelly(1); break;
            case CellKind.Jelly2: AddJelly(2); break;
            case CellKind.Jelly3: AddJelly(3); break;
            case CellKind.Jelly4: AddJelly(4); break;
            case CellKind.MovingJelly: AddMovingJelly(); break;
        }
        if (cellConfig.cage) AddCage();
        // The flag comes from AddMarker, not straight from the config: a wall without a prefab is
        // neither seen nor felt by GetNeighbourCell and GetDownCellRaw.
        if (cellConfig.wall) wall = AddMarker(Prefabs?.wall, "No wall prefab!");
        if (cellConfig.wallHorizontal) wallHorizontal = AddMarker(Prefabs?.wallHorizontal, "No wall wallHorizontal!");
        if (cellConfig.collector)
        {
            RotateUsingGravity(board.AddChild(Prefabs?.Collector, localPosition));
            collector = true;
        }
    }

    bool AddMarker(SceneObject? template, string problem)
    {
        if (template != null && board.AddChild(template, localPosition) != null) return true;
        Log.Error(problem);
        return false;
    }

    /// <summary>
    /// The number of layers picks only the look. With 5, kind is null, the error is logged and the
    /// Jelly2 prefab is used, but ManualStart still gets 5.
    /// </summary>
    public void AddJelly(int layers)
    {
        CellKind? kind = layers switch
        {
            1 => CellKind.Jelly1,
            2 => CellKind.Jelly2,
            3 => CellKind.Jelly3,
            4 => CellKind.Jelly4,
            _ => null,
        };
        var template = kind == null ? null : Prefabs?.GetPrefab(kind.Value, assert: true);
        if (template == null)
        {
            Log.Error("No jelly prefab " + layers);
            template = Prefabs?.GetPrefab(CellKind.Jelly2, assert: true);
        }
        // When nothing could be made, content keeps what it held before.
        if (board.AddChild(template, localPosition)?.GetOrAdd<Jelly>() is not { } jelly) return;
        content = jelly;
        jelly.ManualStart(this, layers);
    }

    public void AddMovingJelly()
    {
        if (board.AddChild(Prefabs?.movingJellyPrefab, localPosition) is not { } made)
        {
            Log.Error("movin jelly not found!");
            return;
        }
        movingJelly = made.GetOrAdd<MovingJelly>();
        movingJelly.ManualStart(this);
    }

    public void AddCage()
    {
        cageObject = board.AddChild(Prefabs?.cagePrefab, localPosition);
        cageObject?.GetOrAdd<Cage>().ManualStart(this);
        // Set even when no object was made: the rules ask this flag, and RemoveCage copes with a
        // null cageObject.
        cage = true;
    }

    void AddTeleports()
    {
        int number = The.level!.GetTeleportNumber(cellConfig);
        AddTeleportMark(this, number, Prefabs?.teleportIn, "Teleport Enterance not found!");
        // The exit wears the entrance's number but is turned by its own gravity, as the mark is
        // added on the exit's cell. Without a usable exit the entrance keeps its sign.
        if (GetTeleportTarget() is { } exit) AddTeleportMark(exit, number, Prefabs?.teleportOut, "Teleport Exit not found!");
        else Log.Error($"Invalid teleport exit in {cellConfig.teleport?.column}x{cellConfig.teleport?.row}");
    }

    static void AddTeleportMark(Cell cell, int number, SceneObject? template, string problem)
    {
        if (cell.board.AddChild(template, cell.localPosition) is not { } mark)
        {
            Log.Error(problem);
            return;
        }
        cell.RotateUsingGravity(mark);
        mark.InChildren<TeleportSign>()?.Show(number);
    }

    /// <summary>Where new pieces come in from below or from a side, a mark on the rim shows which way they fall.</summary>
    public void ShowWayIn()
    {
        cellConfig.gravity.GetOffset(out int dx, out int dy);
        // Looks one square against gravity. With gravity Right, (dx, dy) is (1, 0), so the square
        // at column - 1 counts: if it can hold pieces, they come from there and no mark is needed.
        if (hasWayIn || cellConfig.gravity == GravityDirection.Down || board.GetCell(column - dx, row - dy) is { CanFill: true }) return;
        hasWayIn = true;
        // Rows grow downwards but y grows upwards, so only dx changes sign. Gravity Up has dy = -1
        // and puts the mark 0.56 below the centre, where pieces enter.
        board.AddChild(Prefabs?.GetGravity(cellConfig.gravity, assert: true), localPosition + new Vector3(-dx, dy, 0) * (height * 0.56f));
    }

    /// <summary>Turns the mark towards where pieces fall.</summary>
    public void RotateUsingGravity(SceneObject? child)
    {
        if (child == null || cellConfig.gravity == GravityDirection.Down) return;
        // The enum's number counts quarter turns, so renumbering GravityDirection would turn the
        // marks wrongly.
        child.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (int)cellConfig.gravity * MathF.PI / 2);
    }

    /// <summary>
    /// Limits the player, not gravity: IsAvailable and CanMoveUser read canMove, while CanMove,
    /// which tells whether a piece is held back, does not.
    /// </summary>
    public void SetTutorial(bool canMove, bool visible)
    {
        (this.canMove, isVisible) = (canMove, visible);
        SetFade(!visible);
    }

    /// <summary>Darkens the square while a lesson does not speak of it.</summary>
    public void SetFade(bool needFade)
    {
        // Acts only on a change, so it may be called again with the same value.
        if (needFade && tutorialFade == null)
        {
            if (Prefabs?.tutorialFade is { } template) tutorialFade = board.AddChild(template, localPosition);
            else Log.Error("Tutorial fade = null");
        }
        else if (!needFade && tutorialFade != null)
        {
            if (tutorialFade.Get<LessonDark>() is { } dark) dark.Lift();
            else Destroy(tutorialFade);
            tutorialFade = null;
        }
    }
}
