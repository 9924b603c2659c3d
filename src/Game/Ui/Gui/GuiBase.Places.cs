using System.Numerics;

namespace Mirelglow;

// From the world of the board or the map to that of the interface, and back.
public static partial class GuiBase
{
    /// <summary>The place of the interface's world that covers this one of the scene.</summary>
    public static Vector3 SetPosition(Vector2 position) => Through(Camera.Main, GuiCamera, position);

    public static Vector3 FromUIPositionToWorld(Vector2 position) => Through(GuiCamera, Camera.Main, position);

    static Vector3 Through(Camera? from, Camera? to, Vector2 position) =>
        from == null || to == null ? new Vector3(position, 0) : to.ViewportToWorld(from.WorldToViewport(new Vector3(position, 0)));

    /// <summary>The place in units from the middle of the interface that covers this one of the scene.</summary>
    public static Vector2 GetUIPositionFromCameraWorldPosition(Vector2 position)
    {
        var place = FromMiddle(Camera.Main, new Vector3(position, 0));
        return new Vector2(place.X, place.Y);
    }

    /// <summary>In units from the middle of the interface.</summary>
    public static Vector3 GetRelativeToRootPosition(SceneObject transform) => FromMiddle(GuiCamera, transform.Position);

    static Vector3 FromMiddle(Camera? from, Vector3 position) =>
        from == null || GuiCamera is not { } gui ? default
            : gui.ViewportToScreen((from.WorldToViewport(position) - new Vector3(0.5f, 0.5f, 0)) / resizeKoef);

    /// <summary>Any collider of the interface lies under the point of the window.</summary>
    public static bool IsOnGuiElement(Vector3 screenPoint) => Ui.ObjectAt(new Vector2(screenPoint.X, screenPoint.Y)) != null;

    /// <summary>Flies from an object of the scene to a place of the interface, in scaled time.</summary>
    public static void TweenRoundedFly(SceneObject target, float time, SceneObject start, Vector3 goal, Action? onFinish)
    {
        target.LocalPosition = new Vector3(GetUIPositionFromCameraWorldPosition(new Vector2(start.Position.X, start.Position.Y)), 0);
        var fly = Mirelglow.TweenRoundedFly.Begin(target, time, goal, absolute: false);
        fly.ScaledTime = true;
        if (onFinish != null) fly.OnFinished.SetOnce(onFinish);
    }
}
