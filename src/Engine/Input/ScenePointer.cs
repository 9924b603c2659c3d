using System.Numerics;

namespace Glow;

/// <summary>Brings the pointer to the scene's colliders, as hooks of their objects' components.</summary>
sealed class ScenePointer : IPointerLayer
{
    SceneObject? hovered;

    public object? TargetAt(Vector2 point) => Colliders.Topmost(point)?.Owner;

    public void Hover(object? target)
    {
        if (hovered.Alive() is { } before) Hooks.CallAll(before, Hook.PointerLeave);
        hovered = target as SceneObject;
        if (hovered.Alive() is { } now) Hooks.CallAll(now, Hook.PointerEnter);
    }

    public void Press(object target, PointerButton button) => Tell(target, button, Hook.PointerPress);
    public void Drag(object target, PointerButton button, Vector2 delta) => Tell(target, button, Hook.PointerDrag);
    public void Release(object target, PointerButton button, object? over) => Tell(target, button, Hook.PointerRelease, ReferenceEquals(target, over));
    public void Wheel(object target, float amount) { }

    static void Tell(object target, PointerButton button, Hook hook, bool flag = false)
    {
        if (button == PointerButton.Left && target is SceneObject { IsDestroyed: false } alive) Hooks.CallAll(alive, hook, flag);
    }
}
