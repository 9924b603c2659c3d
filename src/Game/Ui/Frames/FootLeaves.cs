namespace Mirelglow;

/// <summary>Sprigs lie beside one button. Where the buttons fill a frame's foot, vines climb its sides instead.</summary>
public sealed class FootLeaves : Component
{
    public required SceneObject sprigs, vines;
    public required Widget frame;
    /// <summary>What a sprig needs of the frame's width.</summary>
    public int sprig = 125;

    protected override void OnLateFrame()
    {
        bool isFull = Math.Abs(Owner.LocalPosition.X) + Reach(Owner) > frame.Width / 2 - sprig;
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
