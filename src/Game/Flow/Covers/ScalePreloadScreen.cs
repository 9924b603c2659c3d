/*
 * Shrinks ScaledBackground from 21 times its size to 1, then shows the progress, and only when
 * that is done does LoadStarted run. At the end the progress and the background fade while the
 * background is huge again, and Finish follows.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A picture shrinks from far beyond the screen until it fits.</summary>
public sealed class ScalePreloadScreen : ProgressPreloadScreen
{
    static readonly Vector3 huge = new(21);

    public required Widget ScaledBackground;

    protected override void _StartAnimation()
    {
        Detach();
        HideProgress();
        Scale(huge, Vector3.One, CloseAnimationTime).OnFinished.SetOnce(() => ShowProgress(LoadStarted));
    }

    protected override void _EndAnimation()
    {
        GuiBase.ResizeScreen();
        HideProgress(OpenAnimationTime);
        Fade(ScaledBackground, 1, 0, OpenAnimationTime);
        // From and to are equal, so nothing moves: the tween holds the huge scale and times the
        // call of Finish.
        Scale(huge, huge, OpenAnimationTime).OnFinished.SetOnce(Finish);
    }

    Tween Scale(Vector3 from, Vector3 to, float seconds)
    {
        var tween = TweenScale.Begin(ScaledBackground.Owner, seconds, to);
        tween.from = from;
        tween.Method = EaseMethod.EaseIn;
        tween.Reset();
        return tween;
    }
}
