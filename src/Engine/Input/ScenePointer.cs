using System.Numerics;

namespace Glow;

/// <summary>
/// Brings the pointer to the scene's colliders: as hooks of their objects' components, and to the same listeners as in
/// the interface, so that a button also works on the map.
/// </summary>
sealed class ScenePointer : IPointerLayer
{
    SceneObject? hovered;

    static IPointerLayer Listeners => UiLoop.Current.Pointer;

    public object? TargetAt(Vector2 point) => Colliders.Topmost(point)?.Owner;

    public void Hover(object? target)
    {
        if (hovered.Alive() is { } before) Hooks.CallAll(before, Hook.PointerLeave);
        hovered = target as SceneObject;
        if (hovered.Alive() is { } now) Hooks.CallAll(now, Hook.PointerEnter);
        Listeners.Hover(target);
    }

    public void Press(object target, PointerButton button)
    {
        Tell(target, button, Hook.PointerPress);
        Listeners.Press(target, button);
    }

    public void Drag(object target, PointerButton button, Vector2 delta)
    {
        Tell(target, button, Hook.PointerDrag);
        Listeners.Drag(target, button, delta);
    }

    public void Release(object target, PointerButton button, object? over)
    {
        Tell(target, button, Hook.PointerRelease, ReferenceEquals(target, over));
        Listeners.Release(target, button, over);
    }

    public void Wheel(object target, float amount) => Listeners.Wheel(target, amount);

    static void Tell(object target, PointerButton button, Hook hook, bool flag = false)
    {
        if (button == PointerButton.Left && target is SceneObject { IsDestroyed: false } alive) Hooks.CallAll(alive, hook, flag);
    }
}
