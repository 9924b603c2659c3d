/*
 * Draws one belonging as an icon and a number, and makes the icon jump when asked.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A place in the bag. What the player has none of is pale.</summary>
public sealed class StockSlot : Component
{
    const float EmptyAlpha = 0.35f, NodSeconds = 0.4f;
    static readonly Vector3 nod = new(0.2f, 0.2f, 0);

    public SpriteWidget? icon;
    public LabelWidget? count;

    public void Show(Belonging thing)
    {
        if (icon != null)
        {
            icon.SpriteName = thing.Sprite;
            icon.Alpha = thing.Count == 0 ? EmptyAlpha : 1;
        }
        // A count of zero leaves the label blank instead of writing 0.
        count?.Text = thing.Count is > 0 and var held ? Numbers.Write(held) : "";
    }

    public void Nod()
    {
        if (icon == null) return;
        // Stops a running nod and restores full size first, or quick repeats would start from a
        // half-swollen icon.
        ValueTween.StopAll(icon.Owner);
        icon.Owner.LocalScale = Vector3.One;
        ValueTween.PunchScale(icon.Owner, nod, NodSeconds).RealTime();
    }
}
