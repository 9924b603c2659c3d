using System.Numerics;

namespace Mirelglow;

// Copies of icons that grow, fade or fly to draw the eye, and lists that come in one by one.
public static partial class UIUtils
{
    const float ButtonTime = 0.3f, ButtonPause = 0.1f, ButtonDrop = 30, ButtonAlpha = 0.95f;

    /// <summary>A copy of the icon grows over it and fades.</summary>
    public static void AnimateGhost(SceneObject icon, float scaleFactor = 2, float time = 0.5f,
        SceneObject? ghost = null, Action? onFinished = null)
    {
        ghost = ghost.Alive() ?? Spawn(icon, icon.Parent);
        if (ghost.Get<Widget>() == null)
        {
            var panel = ghost.GetOrAdd<Panel>();
            if (icon.InChildren<Widget>()?.Panel is { } below) panel.Depth = below.Depth + 1;
        }
        if (ghost.Get<SceneCollider>() is { } collider) collider.Enabled = false;
        if (ghost.Get<ButtonScale>() is { } springy) springy.Enabled = false;
        if (icon.Get<ParticleEffect>() is { } particles)
        {
            icon.Active = true;
            particles.Play();
            particles.Loop = false;
        }
        ghost.LocalPosition = icon.LocalPosition;
        ghost.LocalScale = icon.LocalScale;
        var grow = TweenScale.Begin(ghost, time, ghost.LocalScale * scaleFactor);
        grow.Method = EaseMethod.EaseOut;
        grow.OnFinished.SetOnce(() =>
        {
            Destroy(ghost);
            onFinished?.Invoke();
        });
        if (!GlobalSetup.alphaAnimations) return;
        var fade = TweenAlpha.Begin(ghost, time, 0);
        fade.from = 0.8f;
        fade.Method = EaseMethod.EaseOut;
    }

    /// <summary>A white copy flies into the icon's place out of nowhere, and is answered.</summary>
    public static SceneObject AnimateGhostBack(SceneObject icon, float scaleFactor,
        float positionFactor, float time, Action? onFinished = null)
    {
        var ghost = Spawn(icon, icon.Parent);
        if (ghost.Get<Widget>() is { } widget) widget.Color = Color.White;
        if (ghost.InChildren<LabelWidget>() is { } label) label.Enabled = false;
        // It comes from far: seen only once it is small, or it would cover the screen.
        var shrink = TweenScale.Begin(ghost, time, Vector3.One);
        shrink.from = new Vector3(scaleFactor);
        shrink.Method = EaseMethod.EaseOut;
        shrink.SteeperCurves = true;
        var appear = TweenAlpha.Begin(ghost, time, 1);
        appear.from = 0;
        appear.Method = EaseMethod.EaseIn;
        appear.SteeperCurves = true;
        var place = icon.LocalPosition;
        var fly = TweenPosition.Begin(ghost, time, place);
        fly.from = new Vector3(place.X * positionFactor, -place.Y * positionFactor, 0);
        fly.Method = EaseMethod.EaseOut;
        fly.SteeperCurves = true;
        fly.OnFinished.SetOnce(() =>
        {
            Destroy(ghost);
            onFinished?.Invoke();
        });
        return ghost;
    }

    /// <summary>They fade in one after another, and drop into place when they also slide.</summary>
    public static void AnimateButtons(List<SceneObject?> objects, bool alsoSlide)
    {
        float delay = 0;
        foreach (var target in objects)
        {
            if (target == null) continue;
            target.Active = true;
            if (alsoSlide)
            {
                var place = target.LocalPosition;
                var slide = TweenPosition.Begin(target, ButtonTime, place);
                slide.from = place + new Vector3(0, ButtonDrop, 0);
                slide.Method = EaseMethod.EaseOut;
                slide.Delay = delay;
            }
            var fade = TweenAlpha.Begin(target, ButtonTime, ButtonAlpha);
            (fade.from, fade.Delay) = (0, delay);
            delay += ButtonPause;
        }
    }
}
