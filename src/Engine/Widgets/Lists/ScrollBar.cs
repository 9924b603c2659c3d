using System.Numerics;

namespace Glow;

/// <summary>Shows which part of a list is seen, and moves it.</summary>
public sealed class ScrollBar : Slider
{
    [Stored] float shownPart = 1;
    float grip;

    /// <summary>The share of the contents that fits into the view: the length of the foreground.</summary>
    public float ShownPart
    {
        get => shownPart;
        set
        {
            value = Math.Clamp(value, 0.05f, 1);
            if (MathF.Abs(shownPart - value) < 0.001f) return;
            shownPart = value;
            Show();
        }
    }

    protected override (float From, float To) Covered => (Value * (1 - shownPart), Value * (1 - shownPart) + shownPart);

    // The thumb stays under the finger where it was taken; a press beside it brings its middle there.
    public override void OnPress(bool down)
    {
        if (!down)
        {
            OnReleased.Raise(this);
            return;
        }
        var (from, to) = Covered;
        float place = PointerPlace();
        grip = place >= from && place <= to ? place - from : shownPart / 2;
        Move(place);
    }

    public override void OnDrag(Vector2 delta) => Move(PointerPlace());

    void Move(float place)
    {
        if (shownPart < 1) Value = (place - grip) / (1 - shownPart);
    }
}
