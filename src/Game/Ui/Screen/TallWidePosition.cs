using System.Numerics;

namespace Mirelglow;

/// <summary>Gives its object one place and size in tall windows and another in wide ones, or hides it in some.</summary>
public sealed class TallWidePosition : ScreenSizeListener
{
    /// <summary>Width by height from which on a window counts as wide here.</summary>
    public float wideFrom = 1;
    public bool ChangePosition;
    public Vector3 tallPosition, widePosition;
    public bool ChangeScale;
    public Vector3 tallScale = Vector3.One, wideScale = Vector3.One;
    public bool DisableOnWide, DisableOnTall;

    /// <summary>Hides it where the window is wider than this, by its height.</summary>
    public bool DisableAfterKoef;
    public float DisableKoef = 1;

    public override void OnResize()
    {
        bool wide = GetScreenKoef() >= wideFrom;
        bool active = Owner.Active;
        if (DisableAfterKoef) active = GetScreenKoef() <= DisableKoef;
        if (DisableOnWide) active = !wide;
        if (DisableOnTall) active = wide;
        if (ChangePosition) Owner.LocalPosition = wide ? widePosition : tallPosition;
        if (ChangeScale) Owner.LocalScale = wide ? wideScale : tallScale;
        Owner.Active = active;
    }
}
