using System.Numerics;

namespace Glow;

/// <summary>
/// Gives under the finger and springs back. The size that others give the object stays theirs: only a factor comes on top.
/// </summary>
public class ButtonScale : Component, IPressListener, IHoverListener
{
    public SceneObject? Target;
    public float HoverScale = 1, PressedScale = 0.94f;

    /// <summary>How far it swings past its size on the way back.</summary>
    public float Overshoot = 1.03f;
    public float DownSeconds = 0.06f, UpSeconds = 0.12f;

    Vector3 rest, written;
    float factor = 1, from = 1, to = 1;
    double since;
    bool moving, hovered;

    void IPressListener.OnPress(bool down) => Go(down ? PressedScale : hovered ? HoverScale : 1);

    void IHoverListener.OnHover(bool over)
    {
        hovered = over;
        if (to != PressedScale && HoverScale != 1) Go(over ? HoverScale : 1);
    }

    void Go(float next)
    {
        if (next == to) return;
        from = factor;
        to = next;
        since = Clock.Real;
        moving = true;
    }

    protected internal override void OnFrame()
    {
        if (!moving) return;
        bool down = to < from;
        float t = (float)((Clock.Real - since) / (down ? DownSeconds : UpSeconds));
        moving = t < 0.999f;
        if (!moving) factor = to;
        else if (down) factor = from + (to - from) * MathF.Sin(t * MathF.PI / 2);
        else
        {
            // Quickly past its size, then gently back to it.
            const float Peak = 0.55f;
            float top = Math.Max(to * Overshoot, from);
            factor = t < Peak
                ? from + (top - from) * MathF.Sin(t / Peak * MathF.PI / 2)
                : top + (to - top) * Easing.Apply(EaseMethod.EaseInOut, (t - Peak) / (1 - Peak));
        }
        Write();
    }

    protected internal override void OnDisabled()
    {
        if (factor == 1) return;
        (factor, from, to, moving) = (1, 1, 1, false);
        Write();
    }

    void Write()
    {
        var target = Target.Alive() ?? Owner;
        var now = target.LocalScale;
        if (now != written) rest = now;
        written = rest * factor;
        target.LocalScale = written;
    }
}
