using System.Numerics;

namespace Mirelglow;

/// <summary>A screen's whole interface grows past the window's edges and fades, and comes back the same way.</summary>
public static class InterfaceZoom
{
    const float AwayScale = 2.5f, AwayAlpha = 0.01f;

    public static void Away(SceneObject? top, float seconds) => Zoom(top, seconds, AwayScale, AwayAlpha);
    public static void Back(SceneObject? top, float seconds) => Zoom(top, seconds, 1, 1);

    static void Zoom(SceneObject? top, float seconds, float scale, float alpha)
    {
        if (top == null) return;
        TweenScale.Begin(top, seconds, new Vector3(scale)).Method = EaseMethod.EaseOut;
        TweenAlpha.Begin(top, seconds, alpha);
    }
}
