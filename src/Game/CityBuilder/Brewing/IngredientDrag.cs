using System.Numerics;

namespace Mirelglow;

/// <summary>An ingredient's picture follows the pointer, and springs back when the cauldron has not taken it.</summary>
public sealed class IngredientDrag : Component, IDragListener
{
    const float BackSeconds = 0.25f;

    public SceneObject? picture;

    void IDragListener.OnDrag(Vector2 delta)
    {
        if (picture == null || GuiBase.UIRoot2D is not { } root) return;
        ValueTween.StopAll(picture);
        picture.Position = root.ScreenToWorld(Pointer.Position);
    }

    void IDragListener.OnDragEnd()
    {
        if (picture != null) ValueTween.MoveTo(picture, Vector3.Zero, BackSeconds).Ease(ValueEase.BackOut).RealTime();
    }
}
