/*
 * Shifts its object from its starting place by the pointer's distance from the screen centre.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Drifts with the pointer.</summary>
public sealed class CameraMove : Component
{
    const float UnitsPerPixel = 0.01f;

    [NotStored] public Vector3 startPos;

    protected override void OnSceneStart() => startPos = Owner.Position;

    /// <summary>
    /// Measured from startPos, so nothing accumulates; 100 pixels give 1 unit.
    /// </summary>
    protected override void OnFrame() =>
        Owner.Position = startPos + new Vector3(Pointer.Position - new Vector2(Screen.Width / 2, Screen.Height / 2), 0) * UnitsPerPixel;
}
