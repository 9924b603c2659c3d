/*
 * Scales the board evenly so that its squares, and any gates at the sides, fit the camera's view
 * less a margin. Setters don't scale at once: they queue a resize that runs at the end of the
 * frame, while scene start and a change of screen size resize immediately. Both ways end in
 * ProcessResize, which sets FittingScale and the owner's scale. Without a level, or with one that
 * has no columns or rows, the old scale stays.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Makes the board as large as the screen allows.</summary>
public sealed class BoardScaler : Component
{
    /// <summary>How the margin is given: in world units, or in percent.</summary>
    public enum FittingType { Distance = 0, Percentage = 1 }

    [Stored] Vector2 _DefaultMaxCells = new(11, 9);
    [Stored] bool _UseLevelDimensions = true;
    /// <summary>
    /// A plain field: setting it queues no resize, so the new mode counts from the next one on.
    /// </summary>
    public FittingType Mode;
    [Stored] Vector2 _ScreenEdgeOffset = Vector2.One, _ScreenEdgePercentualOffset = Vector2.One;
    [Stored] float _MaxScale = 2;

    /// <summary>Columns and rows that fit when the level's own don't matter.</summary>
    public Vector2 DefaultMaxCells
    {
        get => _DefaultMaxCells;
        set => ChangeAndResize(ref _DefaultMaxCells, value);
    }

    public bool UseLevelDimensions
    {
        get => _UseLevelDimensions;
        set => ChangeAndResize(ref _UseLevelDimensions, value);
    }

    public Vector2 ScreenEdgeOffset
    {
        get => _ScreenEdgeOffset;
        set
        {
            // Negative margins become 0. The resize is queued only if this margin is the one in
            // use.
            _ScreenEdgeOffset = Vector2.Max(value, Vector2.Zero);
            if (Mode == FittingType.Distance) Resize(now: false);
        }
    }

    public Vector2 ScreenEdgePercentualOffset
    {
        get => _ScreenEdgePercentualOffset;
        set
        {
            // At most 99 percent, so that some of the screen is left and the scale stays above 0.
            _ScreenEdgePercentualOffset = Vector2.Clamp(value, Vector2.Zero, new Vector2(99));
            if (Mode == FittingType.Percentage) Resize(now: false);
        }
    }

    public float MaxScale
    {
        get => _MaxScale;
        // Clamped before the comparison, so -1 on top of 0 is no change and queues nothing.
        set => ChangeAndResize(ref _MaxScale, Math.Max(value, 0));
    }

    /// <summary>The scale in use.</summary>
    public float FittingScale { get; set; } = 1;

    /// <summary>Several changes in a frame make one resize.</summary>
    public bool ResizeQueued { get; private set; }

    void ChangeAndResize<T>(ref T field, T value) where T : IEquatable<T>
    {
        // Setting the same value again costs no resize.
        if (field.Equals(value)) return;
        field = value;
        Resize(now: false);
    }

    public float GetFittingScale()
    {
        // Returns the scale of the last resize. The one queued here shows only after the end of
        // the frame.
        Resize(now: false);
        return FittingScale;
    }

    public void Resize(bool now)
    {
        // An immediate resize does not cancel a queued one, which still runs at the end of the
        // frame.
        if (now) ProcessResize();
        else if (!ResizeQueued)
        {
            // Set before the routine starts, so further calls in this frame start no second one.
            ResizeQueued = true;
            StartRoutine(QueueResize());
        }
    }

    IEnumerator QueueResize()
    {
        // By now all changes of the frame are in, and one calculation covers them.
        yield return Wait.EndOfFrame;
        ProcessResize();
        ResizeQueued = false;
    }

    void ProcessResize()
    {
        if (The.level is not { } level)
        {
            Log.Warning("Nothing to resize - level is null!");
            return;
        }
        // Either being 0 could lead to a division by zero below.
        if (level.numberOfColumns == 0 || level.numberOfRows == 0)
        {
            Log.Warning("Nothing to resize - level numberOfColumns or numberOfRows = 0");
            return;
        }
        // Of a high level only the rows in view have to fit.
        var cells = UseLevelDimensions
            ? new(level.numberOfColumns, Math.Min(level.numberOfRows, GameLogic.MaxVerticalVisibleRows))
            : DefaultMaxCells;
        // Gates take room beyond the squares: 9 columns with a gate on the left count as 10.7.
        cells += RoomForGates(level);
        float height = UIUtils.GetCameraHeight(), width = height * (Camera.Main?.Aspect ?? 1);
        if (Mode == FittingType.Percentage)
        {
            // The percentage is of the whole side: 10 on a height of 20 leaves 18.
            height *= 1 - ScreenEdgePercentualOffset.Y / 100;
            width *= 1 - ScreenEdgePercentualOffset.X / 100;
        }
        else
        {
            // The offset is taken off once for both edges together, and never below 0, which would
            // turn the scale negative.
            width = Math.Max(width - ScreenEdgeOffset.X, 0);
            height = Math.Max(height - ScreenEdgeOffset.Y, 0);
        }
        float pitch = Pitch(level);
        // The tighter direction decides, so both fit. With pitch 1, a width of 9 for 6 columns
        // gives 1.5 and a height of 16 for 8 rows gives 2, so the scale is 1.5 unless MaxScale is
        // lower.
        FittingScale = Math.Min(Math.Min(width / (pitch * cells.X), height / (pitch * cells.Y)), MaxScale);
        Owner.LocalScale = new Vector3(FittingScale);
    }

    /// <summary>In squares, for both sides together. Above and below, the board's margin holds part of a gate.</summary>
    static Vector2 RoomForGates(LevelConfig level) => new(
        level.gate.Exists(static gate => gate is { side: GateSide.Left or GateSide.Right }) ? 1.7f : 0,
        level.gate.Exists(static gate => gate is { side: GateSide.Up or GateSide.Down }) ? 1 : 0);

    /// <summary>From one square to the next.</summary>
    static float Pitch(LevelConfig level) =>
        level.numberOfColumns > 1 ? Vector3.Distance(Cell.GetTargetPosition(0, 0), Cell.GetTargetPosition(1, 0))
        : level.numberOfRows > 1 ? Vector3.Distance(Cell.GetTargetPosition(0, 0), Cell.GetTargetPosition(0, 1))
        : 1;

    protected override void OnCreated()
    {
        if (GuiBase.screenManager is { } screen) screen.onScreenSizeChanged += ResizeNow;
        Resize(now: false);
    }

    protected override void OnSceneStart() => ResizeNow();

    protected override void OnDestroyed()
    {
        // Ends the subscription made in OnCreated, or the screen manager would go on calling a
        // destroyed board.
        if (GuiBase.screenManager is { } screen) screen.onScreenSizeChanged -= ResizeNow;
    }

    /// <summary>
    /// A named method rather than a lambda, so that unsubscribing matches what was subscribed.
    /// </summary>
    void ResizeNow() => Resize(now: true);
}
