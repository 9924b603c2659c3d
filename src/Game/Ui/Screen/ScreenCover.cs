using System.Numerics;

namespace Mirelglow;

/// <summary>Enlarges the object's picture until it covers the window, and never makes it smaller than it is drawn.</summary>
public sealed class ScreenCover : Component
{
    protected override void OnEnabled() => Fit();
    protected override void OnFrame() => Fit();

    public void Fit()
    {
        if (Get<Widget>() is not { } picture || Owner.InParents<UiRoot>(inactiveToo: true) is not { } root) return;
        var cover = root.Size / picture.Size;
        var scale = new Vector3(Math.Max(1, Math.Max(cover.X, cover.Y)));
        if (Owner.LocalScale != scale) Owner.LocalScale = scale;
    }
}
