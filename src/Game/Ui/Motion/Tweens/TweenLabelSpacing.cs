using System.Numerics;

namespace Mirelglow;

/// <summary>Draws the letters or lines of the label on the same object apart.</summary>
public sealed class TweenLabelSpacing : Tween
{
    public float fromX, toX = 20, fromY, toY;
    public bool tweenX, tweenY;

    public static TweenLabelSpacing Begin(LabelWidget label, float duration, Vector2 spacing)
    {
        var tween = Begin<TweenLabelSpacing>(label.Owner, duration);
        (tween.fromX, tween.fromY) = ((int)label.SpacingX, (int)label.SpacingY);
        (tween.toX, tween.toY) = (spacing.X, spacing.Y);
        // A direction that moved before goes on moving.
        tween.tweenX |= tween.fromX != tween.toX;
        tween.tweenY |= tween.fromY != tween.toY;
        tween.ApplyEndIfInstant();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        if (Get<LabelWidget>() is not { } label) return;
        if (tweenX) label.SpacingX = (1 - factor) * fromX + factor * toX;
        if (tweenY) label.SpacingY = (1 - factor) * fromY + factor * toY;
    }
}
