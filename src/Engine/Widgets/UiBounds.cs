using System.Numerics;

namespace Glow;

/// <summary>How much room an object and all below it take.</summary>
public static class UiBounds
{
    /// <summary>All widgets of the object and its active descendants, round its place, in its parent's units.</summary>
    public static Rect Of(SceneObject target)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        var place = target.FlatPlace();
        place.Translation = default;
        Include(target, place, ref low, ref high);
        return low.X > high.X ? default : Rect.Between(low, high);
    }

    /// <summary>All widgets below the object, in its own units.</summary>
    public static Rect Inside(SceneObject target)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        IncludeChildren(target, Matrix3x2.Identity, ref low, ref high);
        return low.X > high.X ? default : Rect.Between(low, high);
    }

    static void Include(SceneObject target, in Matrix3x2 place, ref Vector2 low, ref Vector2 high)
    {
        if (target.Get<Widget>().Alive() is { Enabled: true } widget)
        {
            // A list is laid out before its new labels have had a frame in which to grow.
            (widget as LabelWidget)?.GrowToText();
            var rect = widget.LocalRect;
            Vector2 a = Vector2.Transform(new(rect.X, rect.Y), place), b = Vector2.Transform(new(rect.Right, rect.Top), place);
            low = Vector2.Min(low, Vector2.Min(a, b));
            high = Vector2.Max(high, Vector2.Max(a, b));
        }
        IncludeChildren(target, place, ref low, ref high);
    }

    static void IncludeChildren(SceneObject target, in Matrix3x2 place, ref Vector2 low, ref Vector2 high)
    {
        var children = target.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Active) Include(children[i], children[i].FlatPlace() * place, ref low, ref high);
    }
}
