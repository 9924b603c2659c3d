using System.Numerics;

namespace Mirelglow;

// How popups slide in, out and aside.
public sealed partial class GuiSettings
{
    public const Pivot TilesPopupPivot = Pivot.Left;
    public const EaseMethod OpenMethod = EaseMethod.BubblingIn, CloseMethod = EaseMethod.BubblingOut;
    public const EaseMethod SideOpenMethod = EaseMethod.EaseOut, SideCloseMethod = EaseMethod.EaseOut;

    /// <summary>Seconds.</summary>
    public const float ShowHideTime = 0.3f;

    /// <summary>Popups come out of this scale and go back to it.</summary>
    public static readonly Vector3 NarrowScale = new(0.7f, 1, 1);

    const float SamePlace = 0.0001f;
    const int ScreensPerTile = 3;

    static Vector2 SideOf(Pivot pivot) =>
        (2 * pivot.Offset() - Vector2.One) * new Vector2(GuiBase.GetUIRootWidth(), GuiBase.GetUIRootHeight());

    public static float ShowHidePositionCloseX(Pivot closePivot) => SideOf(closePivot).X;
    public static float ShowHidePositionCloseY(Pivot closePivot) => SideOf(closePivot).Y;

    /// <summary>One screen away on the pivot's side.</summary>
    public static void SetStartPosition(SceneObject target, MainPanel? mainPanel, Vector3 offset, Pivot showPivot)
    {
        var side = SideOf(showPivot);
        target.LocalPosition = new Vector3(side.X - offset.X, side.Y - offset.Y, 0);
    }

    /// <summary>How far one step aside is.</summary>
    public static float GetPopupTilesXMovement(bool world) =>
        (2 * TilesPopupPivot.Offset().X - 1) * (world ? UIUtils.GetCameraWidth() : GuiBase.GetUIRootWidth()) * ScreensPerTile;

    public static float GetPopupTilesYMovement(bool world) =>
        (2 * TilesPopupPivot.Offset().Y - 1) * (world ? UIUtils.GetCameraHeight() : GuiBase.GetUIRootHeight()) * ScreensPerTile;

    /// <param name="keepFinishActions">Those of a running motion that is only sent elsewhere; the new one joins them.</param>
    /// <param name="tileNumber">Only the front popup, number 0, is heard.</param>
    public static void StartPopupMovement(SceneObject target, Vector3 endPosition, Action? finishAction,
        bool keepFinishActions, int tileNumber)
    {
        var slide = TweenPosition.Begin(target, ShowHideTime, endPosition, keepHandlers: keepFinishActions);
        slide.Method = OpenMethod;
        if (finishAction != null) slide.OnFinished.AddOnce(finishAction);
        if (tileNumber == 0) PlayOpenPopupSound();
    }

    public static void StartTilesMove(SceneObject target, int index, bool world, Action? onComplete)
    {
        var place = new Vector2(GetPopupTilesXMovement(world), GetPopupTilesYMovement(world)) * index;
        var running = target.Get<TweenPosition>() is { Enabled: true } tween ? tween : null;
        var goal = running?.to ?? target.LocalPosition;
        if (Math.Abs(goal.X - place.X) <= SamePlace && Math.Abs(goal.Y - place.Y) <= SamePlace) return;
        StartPopupMovement(target, new Vector3(place, goal.Z), onComplete, running != null, index);
    }
}
