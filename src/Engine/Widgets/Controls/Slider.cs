using System.Numerics;

namespace Glow;

/// <summary>A bar that the player sets. Its object needs a collider.</summary>
public class Slider : ProgressBar, IPressListener, IDragListener
{
    /// <summary>Called when the player lets go.</summary>
    public HandlerList OnReleased = new();

    public virtual void OnPress(bool down)
    {
        if (down) Follow();
        else OnReleased.Raise(this);
    }

    public virtual void OnDrag(Vector2 delta) => Follow();

    /// <summary>The place of the pointer along the bar, 0 to 1 where it lies inside.</summary>
    protected float PointerPlace()
    {
        if (Owner.InterfaceRoot() is not { } root) return Value;
        var space = Foreground != null && Foreground.Owner != Owner ? Foreground.Owner.Parent! : Owner;
        var local = space.ToLocal(root.ScreenToWorld(Pointer.Position));
        var all = Full;
        float place = IsHorizontal ? (local.X - all.X) / Math.Max(all.Width, 1) : (local.Y - all.Y) / Math.Max(all.Height, 1);
        return IsReversed ? 1 - place : place;
    }

    void Follow() => Value = PointerPlace();
}
