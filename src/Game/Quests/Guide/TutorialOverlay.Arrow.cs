using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>On which side of its target the arrow stands; none is the side that has more room.</summary>
public enum TutorialArrowDirection { None = 0, Top = 1, Left = 2, Bottom = 3, Right = 4 }

// The arrow, which is drawn pointing down.
public partial class TutorialOverlay
{
    const float ArrowOffset = 130;
    static readonly Vector3 worldArrowPlace = new(0, 180, 0);

    TutorialArrowDirection arrowPos;
    bool setUpdate;
    RoutineHandle placement;

    /// <summary>What the arrow follows.</summary>
    public SceneObject? arrowTarget { get; private set; }

    /// <summary>What the step is about, if it can be seen.</summary>
    public virtual SceneObject? Focus => tutorialArrow.Active && arrowTarget.Alive() is { ActiveInTree: true } target ? target : null;

    /// <summary>The arrow waits for the interface to come to rest.</summary>
    protected bool IsArrowOnItsWay => placement.IsRunning;

    protected void PointAt(SceneObject? go, TutorialArrowDirection arrowDir)
    {
        placement.Stop();
        placement = StartRoutine(PlaceArrowRoutine(go, arrowDir));
    }

    IEnumerator PlaceArrowRoutine(SceneObject? go, TutorialArrowDirection arrowDir)
    {
        while (GuiBase.uiHidden) yield return null;
        if (go == null) yield return null;
        setUpdate = true;
        arrowTarget = go;
        arrowPos = arrowDir;
        SetArrowPos();
        if (go != null) tutorialArrow.Active = true;
    }

    public void SetWorldArrow()
    {
        tutorialArrow.LocalPosition = worldArrowPlace;
        tutorialArrow.LocalAngles = Vector3.Zero;
        tutorialArrow.Active = true;
    }

    public void UpdateArrow()
    {
        if (setUpdate && tutorialArrow.ActiveInTree && arrowTarget.Alive() is { ActiveInTree: true }) SetArrowPos();
    }

    public void SetArrowPos()
    {
        if (arrowTarget == null) return;
        var at = PlaceOf(arrowTarget);
        var side = arrowPos != TutorialArrowDirection.None ? arrowPos : at.X < 0 ? TutorialArrowDirection.Right
            : TutorialArrowDirection.Left;
        var (outward, angle) = side switch
        {
            TutorialArrowDirection.Top => (Vector2.UnitY, 0),
            TutorialArrowDirection.Left => (-Vector2.UnitX, 90),
            TutorialArrowDirection.Bottom => (-Vector2.UnitY, 180),
            _ => (Vector2.UnitX, -90),
        };
        tutorialArrow.LocalPosition = new Vector3(at + outward * ArrowOffset, 0);
        tutorialArrow.LocalAngles = new Vector3(0, 0, angle);
    }

    /// <summary>Where a thing of the interface or of the map is seen, in the overlay's units from the middle of the window.</summary>
    public Vector2 PlaceOf(SceneObject thing)
    {
        var point = thing.Position;
        if (thing.Layer != Owner.Layer && Camera.ForLayer(thing.Layer) is { } camera && Camera.ForLayer(Owner.Layer) is { } layerCam)
            point = layerCam.ScreenToWorld(camera.WorldToScreen(point));
        return Owner.ToLocal(point).AsVector2();
    }
}
