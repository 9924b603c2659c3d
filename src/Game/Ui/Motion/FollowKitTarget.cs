using System.Numerics;

namespace Mirelglow;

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
