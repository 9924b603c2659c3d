using System.Numerics;

namespace Glow;

/// <summary>
/// Something that can take the pointer: immediate-mode controls first, then the interface, then the scene's colliders.
/// Exactly one target gets a press, and it keeps the drag and the release wherever the pointer goes.
/// </summary>
public interface IPointerLayer
{
    /// <summary>The topmost target under the point (pixels from the bottom left), or null to let the pointer through.</summary>
    object? TargetAt(Vector2 point);

    /// <summary>
    /// Whether a press there, in whatever layer, is only the rest of a double click: the first half has brought this target under
    /// the pointer, or uncovered it. Nobody gets such a press.
    /// </summary>
    bool IsSecondHalf(object target) => false;

    /// <summary>Once per frame in which it changes; null when the pointer is over none of this layer's targets.</summary>
    void Hover(object? target);
    void Press(object target, PointerButton button);

    /// <summary>Once per frame in which the pointer moved while its button was held.</summary>
    void Drag(object target, PointerButton button, Vector2 delta);

    /// <param name="over">
    /// What lies under the pointer now, of whatever layer: for clicks and drops. Null also when the window lost the focus meanwhile.
    /// </param>
    void Release(object target, PointerButton button, object? over);
    void Wheel(object target, float amount);
}
