/*
 * Works out the object's local position from the interface root's size when enabled, at scene
 * start and on each frame; without a root it stays put.
 */
using System.Numerics;

namespace Glow;

public enum Side { BottomLeft = 0, Left = 1, TopLeft = 2, Top = 3, TopRight = 4, Right = 5, BottomRight = 6, Bottom = 7, Center = 8 }

/// <summary>Keeps its object at one of nine places of the window.</summary>
public class SideAnchor : Component
{
    public Side Side = Side.Center;

    /// <summary>Further right and up, in pixels of the window.</summary>
    public Vector2 PixelOffset;

    protected internal override void OnEnabled() => Place();
    protected internal override void OnSceneStart() => Place();
    protected internal override void OnFrame() => Place();

    /// <summary>Goes to its place now.</summary>
    public void Place()
    {
        if (Owner.InterfaceRoot() is not { } root) return;
        // The root's scale must match the window before ToWorld below uses it.
        root.Fit();
        Vector2 side = Side switch
        {
            Side.BottomLeft => new(-1, -1),
            Side.Left => new(-1, 0),
            Side.TopLeft => new(-1, 1),
            Side.Top => new(0, 1),
            Side.TopRight => new(1, 1),
            Side.Right => new(1, 0),
            Side.BottomRight => new(1, -1),
            Side.Bottom => new(0, -1),
            _ => default,
        };
        // Counted from the root's centre: 720 by 1280 units at 2 pixels each put TopRight at (360,
        // 640), and 10 pixels of offset add 5.
        Vector3 place = new(side * root.Size / 2 + PixelOffset / root.PixelsPerUnit, 0);
        if (Owner.Parent is { } parent && parent != root.Owner) place = parent.ToLocal(root.Owner.ToWorld(place));
        place.Z = Owner.LocalPosition.Z;
        // Z is equal by now, so only shifts beyond 0.01 units in the plane are written.
        if (Vector3.DistanceSquared(place, Owner.LocalPosition) > 0.0001f) Owner.LocalPosition = place;
    }
}
