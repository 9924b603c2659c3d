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
