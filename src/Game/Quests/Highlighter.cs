using System.Numerics;

namespace Mirelglow;

/// <summary>Points at one thing of the map. Not built yet: it has the arrow, and knows no slots of the village.</summary>
public sealed class Highlighter : Component
{
    public SceneObject? highlightedArrow;

    SceneObject? arrow;

    public static Highlighter? instance => Current<Highlighter>.Value;

    protected override void OnAttached() => Current<Highlighter>.Value = this;

    public void ShowAny(SceneObject highlightObject)
    {
        Destroy(arrow);
        if (highlightedArrow != null) arrow = Spawn(highlightedArrow, Owner, highlightObject.Position + Vector3.UnitY, Quaternion.Identity);
    }
}
