using System.Numerics;

namespace Mirelglow;

/// <summary>An object of the interface that stays over one of the scene.</summary>
public class FollowWorldTarget : Component
{
    public SceneObject? target;
    [NotStored] public bool hidden;

    public void BeginFollow(SceneObject target)
    {
        this.target = target;
        (Owner.Active, hidden) = (true, false);
    }

    public void EndFollow()
    {
        target = null;
        (Owner.Active, hidden) = (false, true);
    }

    public void Close() => Owner.Active = false;

    /// <summary>A derived class may move the point of the screen.</summary>
    protected virtual Vector3 FixTargetWorldPosition(Vector3 screenPoint) => screenPoint;

    protected override void OnLateFrame()
    {
        if (target.Alive() is not { } followed) return;
        if (!followed.ActiveInTree)
        {
            // Switched off it gets no more calls, so somebody must begin anew.
            hidden = true;
            Owner.Active = false;
            return;
        }
        if (Camera.Main is not { } main || GuiBase.GuiCamera is not { } gui) return;
        var place = gui.ScreenToWorld(FixTargetWorldPosition(main.WorldToScreen(followed.Position)));
        Owner.Position = place with { Z = Owner.Position.Z };
    }

    public string? GetIntegrityCheckError() =>
        UIUtils.IsGameObjectOnScene(Owner) && target == null ? "Target must be set on objects, that are on scene" : null;
}

/// <summary>Keeps an object of the scene under one of the interface.</summary>
public sealed class FollowKitTarget : Component
{
    /// <summary>Of the interface; this object when none is set.</summary>
    public SceneObject? follow;
    /// <summary>Of the scene.</summary>
    public SceneObject? target;
    public Vector3 delta;
    public Camera? guiCamera;

    protected override void OnLateFrame()
    {
        if (target == null) return;
        guiCamera ??= GuiBase.GuiCamera;
        if (guiCamera == null || Camera.Main is not { } main) return;
        target.Position = main.ScreenToWorld(guiCamera.WorldToScreen((follow.Alive() ?? Owner).Position)) + delta;
    }
}

/// <summary>Faces the camera and breathes.</summary>
public sealed class CameraLook : Component
{
    const float Largest = 1.3f, GrowSpeed = 5, ShrinkSpeed = -2, SwingSpeed = 2;

    [NotStored] public Camera? mainCamera;
    float size = 1, speed = GrowSpeed;

    protected override void OnSceneStart() => mainCamera = Camera.Main;

    protected override void OnFrame()
    {
        if (mainCamera.Alive() is { } camera) Owner.Rotation = Turn.LookRotation(camera.Owner.Position - Owner.Position);
        size += speed * (float)Clock.ScaledDelta;
        if (size > Largest) speed = ShrinkSpeed;
        else if (size < 1) speed = SwingSpeed;
        Owner.LocalScale = new Vector3(size);
    }
}

/// <summary>Drifts with the pointer.</summary>
public sealed class CameraMove : Component
{
    const float UnitsPerPixel = 0.01f;

    [NotStored] public Vector3 startPos;

    protected override void OnSceneStart() => startPos = Owner.Position;

    protected override void OnFrame() =>
        Owner.Position = startPos + new Vector3(Pointer.Position - new Vector2(Screen.Width / 2, Screen.Height / 2), 0) * UnitsPerPixel;
}
