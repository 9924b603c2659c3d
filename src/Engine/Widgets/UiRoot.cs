using System.Numerics;

namespace Glow;

public enum RootStyle
{
    /// <summary>Keeps units near pixels, between a least and a largest height.</summary>
    Flexible = 0,

    /// <summary>The design size always fits into the window.</summary>
    Constrained = 1,
    ConstrainedOnMobiles = 2,
}

/// <summary>Which colliders the interface's camera once looked for; stored, without effect.</summary>
public enum UiEventKind { World_3D = 0, UI_3D = 1, World_2D = 2, UI_2D = 3 }

/// <summary>
/// The top of the interface: measures it in units of the design size and follows the window. Its camera sees 2 world
/// units in height.
/// </summary>
[NeedsComponent(typeof(Panel))]
public sealed class UiRoot : Component
{
    public RootStyle Style = RootStyle.Constrained;
    public int DesignWidth = 720, DesignHeight = 1280;

    /// <summary>For the flexible style.</summary>
    public int MinimumHeight = 320, MaximumHeight = 1536;

    /// <summary>Roots with a higher number lie in front and get presses first.</summary>
    public int Order;
    public UiEventKind EventKind = UiEventKind.UI_3D;

    public float PixelsPerUnit
    {
        get
        {
            float width = Screen.Width, height = Screen.Height;
            float scale = Style == RootStyle.Flexible
                ? Math.Min(height / MinimumHeight, height / MaximumHeight)
                : Math.Min(width / DesignWidth, height / DesignHeight);
            return scale > 0 ? scale : 1;
        }
    }

    /// <summary>The window in units.</summary>
    public Vector2 Size => new Vector2(Screen.Width, Screen.Height) / PixelsPerUnit;

    public Vector3 ScreenToWorld(Vector2 pixels)
    {
        float unit = 2f / Math.Max(Screen.Height, 1);
        return Owner.Position + new Vector3((pixels - new Vector2(Screen.Width, Screen.Height) / 2) * unit, 0);
    }

    public Vector2 WorldToScreen(Vector3 point)
    {
        var away = point - Owner.Position;
        return new Vector2(away.X, away.Y) * (Screen.Height / 2f) + new Vector2(Screen.Width, Screen.Height) / 2;
    }

    internal void Fit()
    {
        float scale = 2 * PixelsPerUnit / Math.Max(Screen.Height, 1);
        if (Owner.LocalScale.X != scale) Owner.LocalScale = new(scale);
    }

    protected internal override void OnEnabled()
    {
        UiLoop.Current.Add(this);
        Fit();
    }

    protected internal override void OnDisabled() => UiLoop.Current.Remove(this);
}
