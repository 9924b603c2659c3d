/*
 * Turns the pointer's calls into calls on the listeners of the object concerned. Press notes the
 * held object and its scroll view, Drag decides whether a listener or the view gets the movement,
 * and Release clears that state and ends in a click, a drop or neither. Hover and the Step of each
 * frame share the hover time that brings up tooltips. Listeners are called through Tell, and since
 * they may destroy objects, stored references are checked with Alive before use.
 */
using System.Numerics;

namespace Glow;

/// <summary>Brings the pointer to the interface: presses, clicks, drags, drops, hovering and the wheel.</summary>
sealed class WidgetPointer(UiLoop loop) : IPointerLayer
{
    public const float ScrollSlop = 10;
    const double TooltipSeconds = 0.8;
    /// <summary>The slowest double click, and as long as it takes to see what the first click has done.</summary>
    public const double SecondsOfDoubleClick = 0.6;
    /// <summary>After a click the eye knows by then what else stands there now.</summary>
    const double SecondsToSee = 0.5;

    /// <summary>
    /// clicked is set only while click listeners run; settled is the last object whose click called
    /// SettleClick.
    /// </summary>
    SceneObject? hovered, pressed, clicked, settled, clickedPart;
    ScrollView? scroll;
    Vector2 moved, clickedAt;
    /// <summary>
    /// MinValue puts the first click infinitely far back, so nothing counts as recent before there
    /// was one.
    /// </summary>
    double hoverSince, pressedSince, settledSince = double.MinValue, clickedSince = double.MinValue;
    bool dragging, scrolled, tooltipShown, hasPressed;

    /// <summary>The object that holds the pointer, for as long as the button is down.</summary>
    public SceneObject? Pressed => pressed.Alive();

    /// <inheritdoc cref="Ui.SettleClick"/>
    public void SettleClick()
    {
        // Outside a running click there is nothing to settle, and the call does nothing.
        if (clicked != null) (settled, settledSince) = (clicked, Clock.Real);
    }

    public object? TargetAt(Vector2 point) => loop.ObjectAt(point);

    public void Hover(object? target)
    {
        var next = target as SceneObject;
        var before = hovered.Alive();
        // Comes before hovered changes, since it tells the object stored there.
        if (before != next) EndTooltip();
        hovered = next;
        if (before == next) return;
        hoverSince = Clock.Real;
        if (before != null) Tell<IHoverListener, bool>(before, static (listener, over) => listener.OnHover(over), false);
        if (next != null) Tell<IHoverListener, bool>(next, static (listener, over) => listener.OnHover(over), true);
    }

    public void Press(object target, PointerButton button)
    {
        if (button != PointerButton.Left || target is not SceneObject { IsDestroyed: false } next) return;
        EndTooltip();
        pressed = next;
        hasPressed = true;
        pressedSince = Clock.Real;
        moved = default;
        dragging = false;
        scroll = ScrollOf(pressed);
        // A press on what is rushing past only stops it.
        scrolled = scroll is { IsRushing: true };
        scroll?.Hold(true);
        if (Ui.Selected != null && Ui.Selected != pressed) Ui.Selected = null;
        // With scrolled set from the start, the object hears neither press nor click, and drags go
        // straight to the view.
        if (!scrolled) Tell<IPressListener, bool>(pressed, static (listener, down) => listener.OnPress(down), true);
    }

    /// <inheritdoc/>
    public bool IsSecondHalf(object target) =>
        Vector2.Distance(Pointer.Position, clickedAt) < Pointer.Slop(ScrollSlop) && target is SceneObject { IsDestroyed: false } next
        && (Clock.Real - settledSince < SecondsOfDoubleClick
            ? !ReferenceEquals(next, settled)
            : Clock.Real - clickedSince < SecondsToSee && !ReferenceEquals(PartOf(next), clickedPart));

    /// <summary>A popup, or what else lies in the interface or the scene on its own.</summary>
    static SceneObject PartOf(SceneObject target)
    {
        while (target.Parent is { } parent && parent.Get<UiRoot>() == null) target = parent;
        // The climb stops just below the object with the UiRoot: for a button in a popup under the
        // root it gives the popup. Without a root it ends at the topmost object.
        return target;
    }

    public void Drag(object target, PointerButton button, Vector2 delta)
    {
        if (button != PointerButton.Left || pressed.Alive() is not { } held) return;
        moved += delta;
        if (!dragging && !scrolled)
        {
            // A drag listener gets the first movement at once; only scrolling waits for the slop.
            // Once either has begun, the choice holds until the release.
            if (HearsDrags(held))
            {
                dragging = true;
                Tell<IDragListener, bool>(held, static (listener, _) => listener.OnDragStart(), true);
            }
            else if (scroll.Alive() is { } view && moved.Length() > Pointer.Slop(ScrollSlop) && view.CanMove(moved))
            {
                // The finger scrolls from now on; the button below lets go without a click.
                scrolled = true;
                Tell<IPressListener, bool>(held, static (listener, down) => listener.OnPress(down), false);
                // The view gets the way gathered so far, or it would lag behind the finger: with a
                // slop of 10, steps of 4, 4 and 4 start it with 12.
                delta = moved;
            }
        }
        if (dragging) Tell<IDragListener, Vector2>(held, static (listener, way) => listener.OnDrag(way), delta);
        else if (scrolled) scroll.Alive()?.Drag(delta);
    }

    public void Release(object target, PointerButton button, object? over)
    {
        if (button != PointerButton.Left) return;
        var held = pressed.Alive();
        bool wasScrolled = scrolled, wasDragged = dragging;
        // Cleared before any listener runs, so one that asks for Pressed finds null and an exit
        // below leaves nothing behind.
        pressed = null;
        scrolled = false;
        dragging = false;
        scroll.Alive()?.Hold(false);
        scroll = null;
        if (held == null) return;
        if (wasDragged) Tell<IDragListener, bool>(held, static (listener, _) => listener.OnDragEnd(), true);
        if (!wasScrolled) Tell<IPressListener, bool>(held, static (listener, down) => listener.OnPress(down), false);
        // The listeners just told may have destroyed it.
        if (held.IsDestroyed) return;
        // A dragged object let go over itself is clicked too; a drop needs another object below.
        if (!wasScrolled && ReferenceEquals(held, over)) Click(held);
        else if (wasDragged && over is SceneObject { IsDestroyed: false } below && below != held)
            Tell<IDropListener, SceneObject>(below, static (listener, dropped) => listener.OnDrop(dropped), held);
    }

    void Click(SceneObject target)
    {
        // The time of the press counts, not of the release: settled at 10.0, a press at 10.4 is
        // swallowed however late it ends, one at 10.7 clicks.
        if (ReferenceEquals(target, settled) && pressedSince - settledSince < SecondsOfDoubleClick) return;
        clicked = target;
        // Noted before the listeners run, as they may move or destroy the target. A click in the
        // interface that nobody hears leaves the last note in place.
        if (Hears<IClickListener>(target) || target.InterfaceRoot() == null)
            (clickedPart, clickedAt, clickedSince) = (PartOf(target), Pointer.Position, pressedSince);
        Tell<IClickListener, bool>(target, static (listener, _) => listener.OnClick(), true);
        clicked = null;
    }

    public void Wheel(object target, float amount)
    {
        if (target is not SceneObject { IsDestroyed: false } below) return;
        // A wheel listener on the object keeps the turn from the scroll view.
        if (Hears<IWheelListener>(below)) Tell<IWheelListener, float>(below, static (listener, turned) => listener.OnWheel(turned), amount);
        else ScrollOf(below)?.Scroll(amount);
    }

    /// <summary>Once per frame.</summary>
    public void Step()
    {
        // A press on nothing at all. A quick one on something may be over by now.
        if (Pointer.WentDown() && !hasPressed) Ui.Selected = null;
        // Press sets this and only Step clears it, so a press already released within the frame
        // still keeps the selection.
        hasPressed = false;
        if (tooltipShown || Pressed != null || hovered.Alive() is not { } below || Clock.Real - hoverSince < TooltipSeconds) return;
        tooltipShown = true;
        Tell<ITooltipListener, bool>(below, static (listener, show) => listener.OnTooltip(show), true);
    }

    /// <summary>
    /// Calls every enabled component of the object that hears of this, unless the object has gone. A failure ends its own call only.
    /// </summary>
    public static void Tell<TListener, TValue>(SceneObject target, Action<TListener, TValue> call, TValue value) where TListener : class
    {
        // The count is read anew each round, because a listener may add or remove components or
        // destroy the object.
        for (int i = 0; !target.IsDestroyed && i < target.Components.Count; i++)
        {
            var component = target.Components[i];
            if (component is not TListener listener || !component.ActiveAndEnabled) continue;
            try { call(listener, value); }
            catch (Exception failure) { Log.Exception(failure, target); }
        }
    }

    static bool Hears<TListener>(SceneObject target) where TListener : class
    {
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is TListener && components[i].Enabled) return true;
        return false;
    }

    static bool HearsDrags(SceneObject target)
    {
        var components = target.Components;
        // PointerListener is a drag listener by type, so it counts only with a subscriber;
        // otherwise it would keep every drag from the scroll view.
        for (int i = 0; i < components.Count; i++)
            if (components[i] is IDragListener && components[i].Enabled && components[i] is not PointerListener { WantsDrag: false })
                return true;
        return false;
    }

    /// <summary>
    /// The view named by an enabled DragScroll goes before one found among the parents.
    /// </summary>
    static ScrollView? ScrollOf(SceneObject target) =>
        target.Get<DragScroll>().Alive() is { Enabled: true } part && part.ScrollView != null
            ? part.ScrollView
            : target.InParents<ScrollView>().Alive() is { ActiveAndEnabled: true } view ? view : null;

    void EndTooltip()
    {
        // The hover time restarts even if no tooltip was shown, so after a press the full 0.8
        // seconds must pass again.
        if (tooltipShown && hovered.Alive() is { } below)
            Tell<ITooltipListener, bool>(below, static (listener, show) => listener.OnTooltip(show), false);
        (tooltipShown, hoverSince) = (false, Clock.Real);
    }
}
