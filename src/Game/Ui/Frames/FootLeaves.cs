namespace Mirelglow;

/// <summary>Sprigs lie beside one button. Where the buttons fill a frame's foot, vines climb its sides instead.</summary>
public sealed class FootLeaves : Component
{
    public required SceneObject sprigs, vines;
    /// <summary>How far from the middle buttons may reach beside sprigs.</summary>
    public int room = 215;

    protected override void OnLateFrame()
    {
        bool isFull = Reach(Owner) > room;
        (sprigs.Active, vines.Active) = (!isFull, isFull);
    }

    static float Reach(SceneObject parent)
    {
        float reach = 0;
        for (int i = 0; i < parent.Children.Count; i++)
        {
            if (parent.Children[i] is not { Active: true } child) continue;
            float own = child.Get<BoxCollider>() != null && child.Get<Widget>() is { } button ? button.Width / 2f : Reach(child);
            if (own > 0) reach = Math.Max(reach, Math.Abs(child.LocalPosition.X) + own);
        }
        return reach;
    }
}
