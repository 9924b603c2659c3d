/*
 * Runs one preloaded popup in two ways. For the story, a quest picks an animation and a sound, and
 * a routine switches the Sphere's look, waits out the animation's length and closes. For a thing
 * of the village, the icon flies to the middle, then FlyBack sends it to its target, and the end
 * of that flight closes the popup. Both ways begin in Open, which starts the popup before it
 * stores the caller's callback.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Lets a thing of the village fly to its counter, or shows what has become of the story's glass ball. Closes by itself.</summary>
public sealed class AnimatedPopup : IngamePopup, IStoryPopup
{
    /// <summary>
    /// Map height at which the parent's scale is 1; a height of 22 gives 2.
    /// </summary>
    const float MapUnits = 11;

    public SceneObject? icon, highlight, background;
    public SceneObject? gooAnimation, growthAnimation, extAnimation;
    public AudioClip? gooSound, growthSound, extSound;
    /// <summary>Scaled to the map.</summary>
    public SceneObject? parent;
    public SceneObject? particles;
    /// <summary>Of the way back.</summary>
    public AnimationCurve? animationCurve;
    public EaseMethod method;
    /// <summary>Seconds of the first flight and of the way back.</summary>
    public float s_speed = 1, s_speed2 = 1;

    // What the glass ball does during the animation.
    enum Step { Clear = 0, Fill = 1, Check = 2, FillAtEnd = 3, Watch = 5 }

    public static void ShowPopup(EQuestType quest, bool reverse, Action? onClose)
    {
        // Without a popup the callback runs at once, so what waits for the closing still goes on.
        if (Open(onClose) is not { } popup)
        {
            onClose?.Invoke();
            return;
        }
        // Everything goes dark first, so that only the animation chosen below shows.
        popup.Hide(popup.icon, popup.highlight, popup.background, popup.gooAnimation, popup.growthAnimation, popup.extAnimation);
        popup.ScaleToMap();
        var (animation, sound, step) = quest switch
        {
            EQuestType.MirelPotion1 => (popup.gooAnimation, popup.gooSound, Step.Fill),
            EQuestType.MirelExtinguisher => (popup.extAnimation, popup.extSound, Step.Watch),
            EQuestType.MirelPlantFind => (popup.growthAnimation, popup.growthSound, Step.FillAtEnd),
            _ => (null, null, Step.Fill),
        };
        if (animation != null) animation.Active = true;
        SoundUtils.PlaySound(sound);
        // A quest without an animation of its own takes its length from the growth animation,
        // which stays hidden.
        var animator = (animation.Alive() ?? popup.growthAnimation.Alive())?.Get<Animator>();
        if (reverse)
        {
            animator?.SetBool("reverse", true);
            // Replaces the quest's own step, so a reversed plant animation clears the ball at the
            // start and skips the filling at the close.
            step = Step.Clear;
        }
        // Also for a player who doesn't watch to the end.
        if (step == Step.FillAtEnd)
            popup.onClose = () =>
            {
                // Runs before the caller's callback, which therefore already finds the ball
                // filled.
                Sphere.instance?.Switch((int)Step.Fill);
                onClose?.Invoke();
            };
        popup.StartRoutine(popup.StoryRoutine(animator?.CurrentLength ?? 0, step));
    }

    /// <param name="pos">Where the thing is, in the world of the interface.</param>
    public static void ShowPopup(EQuestType quest, Vector3 pos, Vector2 scaleFrom, Vector2 scaleTo,
        SceneObject target, float delay, AnimationCurve? curve, Action? onClose)
    {
        if (Open(onClose) is not { } popup || popup.icon is not { } icon) return;
        popup.Hide(popup.gooAnimation, popup.growthAnimation, popup.extAnimation);
        // Without an image for the quest the icon keeps the picture it has.
        if (icon.Get<Sprite2DWidget>() is { } picture)
            picture.Sprite = GamePrefabsCitybuilder.instance?.GetImageForAnimation(quest) ?? picture.Sprite;
        ShowcaseFlight.ToMiddle(popup, icon, pos, new Vector3(scaleFrom, 0), new Vector3(scaleTo, 0), popup.s_speed,
            () => popup.FlyBack(target, delay, curve));
        CitybuilderMapLogic.UpdateItemListener(quest);
        if (popup.particles != null) popup.particles.Active = true;
    }

    static AnimatedPopup? Open(Action? onClose)
    {
        var popup = PrefabLibrary.GetPreloadedPopup<AnimatedPopup>();
        if (popup == null) return null;
        popup.StartInstantAnimation();
        popup.onClose = onClose;
        return popup;
    }

    void FlyBack(SceneObject target, float delay, AnimationCurve? curve)
    {
        // Called only when the first flight has ended; by then the popup or its icon may be gone.
        if (IsDestroyed || icon.Alive() is not { } thing) return;
        ShowcaseFlight.ToCounter(thing, target, new Vector3(1, 1, 0), s_speed2, delay, method, curve ?? animationCurve, Close);
    }

    IEnumerator StoryRoutine(float length, Step step)
    {
        // Watch and FillAtEnd change nothing here.
        if (step == Step.Check) Sphere.instance?.Check();
        else if (step is Step.Clear or Step.Fill) Sphere.instance?.Switch((int)step);
        // Progress is a share of the length: at a quarter per frame it waits five frames, for 0 to
        // 1 inclusive. A length of 0 skips the wait and the division, and closes at once.
        for (float progress = 0; progress <= 1 && length > 0; progress += (float)Clock.ScaledDelta / length) yield return null;
        Close();
    }

    void ScaleToMap()
    {
        if (parent == null || WorldMapLogic.instance?.Get<Panel>() is not { } map) return;
        float scale = map.LocalRect.Height / MapUnits;
        parent.LocalScale = new Vector3(scale, scale, 1);
    }

    void Hide(params SceneObject?[] parts)
    {
        foreach (var part in parts)
            if (part != null) part.Active = false;
    }

    /// <summary>Without motion.</summary>
    public override void Close() => InstantHide(true);

    /// <summary>Fills nothing and fades nothing: the animation is all there is.</summary>
    public override void StartInstantAnimation()
    {
        Owner.Active = true;
        mainUIPanel = Get<Panel>();
        CloseCross?.OnClick.Set(Close);
        CloseButton?.OnClick.Set(Close);
        PrepareDepth(true, Pivot.Top);
        RealStartAnimation(false);
    }

    protected override void TweenPanelAlphaAnimationStart() { }
    protected override void TweenPanelAlphaAnimationEnd() { }
}
