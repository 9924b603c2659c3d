using System.Numerics;

namespace Glow;

/// <summary>One side of a region, hung on another object: a relative place on it plus an offset in units.</summary>
[Data]
public sealed class EdgeAnchor
{
    public SceneObject? Target;

    /// <summary>0 is the target's left or lower side, 1 its right or upper one.</summary>
    public float Relative;
    public float Offset;
}

public enum AnchorUpdate { EveryLayout, OnEnable, OnDemand }

/// <summary>
/// A rectangle of the interface that passes its alpha on to all below it: a panel or a widget.
/// Each of its sides may hang on another object.
/// </summary>
public abstract class Region : Component
{
    public EdgeAnchor? LeftAnchor, RightAnchor, BottomAnchor, TopAnchor;
    public AnchorUpdate AnchorUpdate;

    readonly Vector3[] worldCorners = new Vector3[4], localCorners = new Vector3[4];
    Region? above;
    int aboveTree = -1, anchorPass, placePass = -1;
    UiLoop? loop;
    Matrix3x2 place;

    public abstract float Alpha { get; set; }

    /// <summary>The alpha after all regions above.</summary>
    public float FinalAlpha => Above is { } region ? Alpha * region.FinalAlpha : Alpha;

    /// <summary>In the object's own space, y upward.</summary>
    public abstract Rect LocalRect { get; }

    /// <summary>Bottom left, top left, top right, bottom right. The array is kept and filled again.</summary>
    public Vector3[] LocalCorners
    {
        get
        {
            var r = LocalRect;
            (localCorners[0], localCorners[1]) = (new(r.X, r.Y, 0), new(r.X, r.Top, 0));
            (localCorners[2], localCorners[3]) = (new(r.Right, r.Top, 0), new(r.Right, r.Y, 0));
            return localCorners;
        }
    }

    /// <summary>Bottom left, top left, top right, bottom right. The array is kept and filled again.</summary>
    public Vector3[] WorldCorners
    {
        get
        {
            var local = LocalCorners;
            var matrix = Owner.WorldMatrix;
            for (int i = 0; i < 4; i++) worldCorners[i] = Vector3.Transform(local[i], matrix);
            return worldCorners;
        }
    }

    public bool IsAnchored =>
        LeftAnchor?.Target != null || RightAnchor?.Target != null || BottomAnchor?.Target != null || TopAnchor?.Target != null;

    /// <summary>The nearest region on this object's parents; for a widget also the panel on its own object.</summary>
    internal Region? Above
    {
        get
        {
            // Asked for thousands of times a frame: finding the running host each time would be half the work.
            int tree = (loop ??= UiLoop.Current).Tree;
            if (aboveTree == tree) return above;
            aboveTree = tree;
            above = this is Panel ? null : Owner.Get<Panel>().Alive();
            for (var parent = Owner.Parent; parent != null && above == null; parent = parent.Parent) above = parent.RegionOf();
            return above;
        }
    }

    /// <summary>
    /// From this object's space to that of the interface's root. Never through the world: places near 5000 are exact
    /// only to a third of a pixel.
    /// </summary>
    internal Matrix3x2 PlaceBelow(SceneObject root, int pass)
    {
        if (placePass == pass) return place;
        placePass = pass;
        place = Matrix3x2.Identity;
        var region = Above;
        for (var part = Owner; part != null && part != root; part = part.Parent)
        {
            if (region != null && part == region.Owner) return place *= region.PlaceBelow(root, pass);
            place *= part.FlatPlace();
        }
        return place;
    }

    /// <summary>Hangs all four sides on the object, so many units from its sides.</summary>
    public void AnchorTo(SceneObject target, float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        LeftAnchor = new() { Target = target, Relative = 0, Offset = left };
        BottomAnchor = new() { Target = target, Relative = 0, Offset = bottom };
        RightAnchor = new() { Target = target, Relative = 1, Offset = right };
        TopAnchor = new() { Target = target, Relative = 1, Offset = top };
        ResetAndUpdateAnchors();
    }

    /// <summary>The next update measures the targets afresh, also in a layout pass that has done so.</summary>
    public void ResetAnchors() => anchorPass = -1;

    public void ResetAndUpdateAnchors()
    {
        ResetAnchors();
        UpdateAnchors();
    }

    /// <summary>Fits the region to its anchors now; without an anchor nothing happens.</summary>
    public void UpdateAnchors()
    {
        if (!IsAnchored) return;
        Vector3 at = Owner.LocalPosition, scale = Owner.LocalScale;
        var own = LocalRect;
        float width = own.Width * scale.X, height = own.Height * scale.Y;
        float? left = Side(LeftAnchor, true), right = Side(RightAnchor, true), bottom = Side(BottomAnchor, false),
            top = Side(TopAnchor, false);
        float x = left ?? (right - width) ?? at.X + own.X * scale.X, y = bottom ?? (top - height) ?? at.Y + own.Y * scale.Y;
        Vector2 size = new(MathF.Max(0, (right ?? x + width) - x), MathF.Max(0, (top ?? y + height) - y));
        Fit(new(x, y, size.X, size.Y));
    }

    /// <summary>Takes a rectangle in the parent's space.</summary>
    protected abstract void Fit(Rect inParent);
    internal void FitInto(Rect inParent) => Fit(inParent);

    /// <summary>Called once in each layout pass; what others hang on goes first.</summary>
    internal virtual void LayOut(int pass)
    {
        if (anchorPass == pass) return;
        anchorPass = pass;
        if (AnchorUpdate != AnchorUpdate.EveryLayout || !IsAnchored) return;
        Above?.LayOut(pass);
        UpdateTarget(LeftAnchor, pass);
        UpdateTarget(RightAnchor, pass);
        UpdateTarget(BottomAnchor, pass);
        UpdateTarget(TopAnchor, pass);
        UpdateAnchors();
    }

    protected internal override void OnEnabled()
    {
        UiLoop.Current.Add(this);
        if (AnchorUpdate != AnchorUpdate.OnDemand) UpdateAnchors();
    }

    protected internal override void OnDisabled() => UiLoop.Current.Remove(this);

    static void UpdateTarget(EdgeAnchor? anchor, int pass) => anchor?.Target?.RegionOf()?.LayOut(pass);

    // Where the side stands in the parent's space, or null when nothing holds it.
    float? Side(EdgeAnchor? anchor, bool horizontal)
    {
        if (anchor?.Target.Alive() is not { } target) return null;
        var rect = target.RegionOf()?.LocalRect ?? default;
        Vector3 low = new(rect.X, rect.Y, 0), high = new(rect.Right, rect.Top, 0);
        if (target != Owner.Parent)
        {
            low = target.ToWorld(low);
            high = target.ToWorld(high);
            if (Owner.Parent is { } parent) (low, high) = (parent.ToLocal(low), parent.ToLocal(high));
        }
        return horizontal
            ? low.X + (high.X - low.X) * anchor.Relative + anchor.Offset
            : low.Y + (high.Y - low.Y) * anchor.Relative + anchor.Offset;
    }
}
