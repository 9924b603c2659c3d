/*
 * Runs the life of a popup's background, while subclasses supply the visual through
 * GetWidgetObject. At scene start it finds its popup or floating text, registers itself with the
 * popup, fits the screen and fades in. EndAnimation and SlowHide fade it out again, and Close
 * passes a click on to the owner. Subclasses must have set originalAlpha by the time the fade in
 * begins, since that is its target.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Darkens the screen behind a popup. A touch on it may close the popup.</summary>
public abstract class WindowBackgroundCloserGeneral : ScreenSizeListener
{
    /// <summary>So many screens large, so that no motion shows its edge.</summary>
    public const float BackgroundScale = 3;
    const float FadeInTime = 0.5f;

    public bool closeOnClick;
    /// <summary>Stays dark until the popup is gone.</summary>
    public bool ignoreGuiSettings;

    [NotStored] public IngamePopupGeneral? ingamePopup;
    /// <summary>The floating text that it belongs to instead of a popup.</summary>
    [NotStored] public TextAnimation? textAnimation;
    /// <summary>As designed.</summary>
    [NotStored] public float originalAlpha;

    protected override void OnCreated()
    {
        base.OnCreated();
        Owner.LocalAngles = Vector3.Zero;
        Owner.LocalScale = Vector3.One;
    }

    protected override void OnSceneStart()
    {
        GetNeededComponents();
        // Registers once more, because the popup may have been found only by the lookup just
        // above.
        if (ingamePopup.Alive() is { } popup) popup.windowBackgroundCloser = this;
        OnResize();
        StartAnimation(FadeInTime, false);
    }

    public override void OnResize()
    {
        Owner.LocalScale = Vector3.One;
        Owner.LocalPosition = Vector3.Zero;
    }

    protected virtual void GetNeededComponents()
    {
        if (ingamePopup.Alive() is { } known) known.windowBackgroundCloser = this;
        if (Owner.Parent is { } parent)
        {
            // The parent itself is tried first; the search further up starts at the grandparent.
            // This replaces any popup set before, even with null.
            ingamePopup = parent.Get<IngamePopupGeneral>() ?? FindPopupInHierarchy();
            textAnimation = parent.Get<TextAnimation>();
        }
        // Called for its side effect: subclasses cache their widget here and read originalAlpha
        // before a fade changes the alpha.
        GetWidgetObject();
    }

    /// <summary>Above the parent.</summary>
    public IngamePopupGeneral? FindPopupInHierarchy() => Owner.Parent?.Parent?.InParents<IngamePopupGeneral>(inactiveToo: true);

    public virtual void DestroyColliderClones() { }
    protected virtual void Disable() => Owner.Active = false;
    public virtual Color GetWidgetColor() => Color.Black;

    /// <summary>Takes over the look of another background.</summary>
    public virtual void SetSample(WindowBackgroundCloserGeneral windowBackgroundCloser) { }
    public virtual SceneObject? GetWidgetObject() => null;

    public void Close()
    {
        // The popup comes first, then the floating text. With neither alive, the parent object is
        // destroyed at once, background included.
        if (ingamePopup.Alive() is { } popup) popup.Close();
        else if (textAnimation.Alive() is { } text) text.Close();
        else DestroyNow(Owner.Parent);
    }

    public void Close(SceneObject sender) => Close();

    public void StartAnimation(float duration, bool forced)
    {
        // && binds tighter than ||: forced overrides the setting, but a missing target still ends
        // the method.
        if (!forced && !GuiSettings.HasBackgroundAlphaAnimation() || GetWidgetObject() is not { } target) return;
        var fade = TweenAlpha.Begin(target, duration, originalAlpha);
        fade.from = 0;
        fade.Method = EaseMethod.EaseOut;
        Owner.Active = true;
    }

    public void EndAnimation(float showHideTime)
    {
        // Unlike StartAnimation this can't be forced, and ignoreGuiSettings leaves the shade as it
        // is.
        if (ignoreGuiSettings || !GuiSettings.HasBackgroundAlphaAnimation() || GetWidgetObject() is not { } target) return;
        FadeOut(target, showHideTime);
        // What came in over the background goes back the same way.
        foreach (var motion in Owner.AllInChildren<TweenPosition>())
        {
            // The point where the way in began is the goal of the way back, in the same space,
            // world or local.
            var start = motion.from;
            TweenPosition.Begin(motion.Owner, showHideTime, start, motion.world).Method = EaseMethod.EaseInOut;
        }
    }

    public void SlowHide(float timeToAnimate)
    {
        // Asks no settings, and ends in Disable, which EndAnimation doesn't do.
        if (GetWidgetObject() is { } target) FadeOut(target, timeToAnimate).OnFinished.SetOnce(Disable);
    }

    static TweenAlpha FadeOut(SceneObject target, float seconds)
    {
        var fade = TweenAlpha.Begin(target, seconds, 0);
        fade.Method = EaseMethod.EaseOut;
        return fade;
    }
}
