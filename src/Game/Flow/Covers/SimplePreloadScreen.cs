/*
 * Fades the whole panel in over half a second, then calls OnCovered, which starts the load; the
 * closing fade ends in LoadFinished. An override of OnCovered must see to it that LoadStarted is
 * still called.
 */
namespace Mirelglow;

/// <summary>The whole cover fades in and out.</summary>
public class SimplePreloadScreen : PreloadScreen
{
    const float FadeTime = 0.5f;

    protected override void _StartAnimation() => Fade(0, 1).OnFinished.SetOnce(OnCovered);

    protected override void _EndAnimation() => Fade(1, 0).OnFinished.SetOnce(LoadFinished);

    protected virtual void OnCovered() => LoadStarted();

    protected override void _SetProgress(float progress) { }

    protected Tween Fade(float from, float to)
    {
        var tween = TweenAlpha.Begin(Panel.Owner, FadeTime, to);
        tween.from = from;
        tween.Reset();
        return tween;
    }
}
