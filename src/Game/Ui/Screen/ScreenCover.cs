using System.Numerics;

namespace Mirelglow;

/// <summary>Enlarges the object's picture until it covers the window, and never makes it smaller than it is drawn.</summary>
public sealed class ScreenCover : Component
{
    /// <summary>Where set, the picture does shrink, as far as it still covers, until so much of its middle is seen.</summary>
    public Vector2 middle;

    protected override void OnEnabled() => Fit();
    protected override void OnFrame() => Fit();

    public void Fit()
    {
        if (Get<Widget>() is not { } picture || Owner.InParents<UiRoot>(inactiveToo: true) is not { } root) return;
        var cover = root.Size / picture.Size;
        float least = middle == Vector2.Zero ? 1 : Math.Min(root.Size.X / middle.X, root.Size.Y / middle.Y);
        var scale = new Vector3(Math.Max(least, Math.Max(cover.X, cover.Y)));
        if (Owner.LocalScale != scale) Owner.LocalScale = scale;
    }
}
