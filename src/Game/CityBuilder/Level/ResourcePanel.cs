using System.Numerics;

namespace Mirelglow;

/// <summary>Gives the room of the level's counters to the goals when there is nothing to count.</summary>
public sealed class ResourcePanel : Component
{
    static readonly ColorKind[] counted =
        [ColorKind.ResourceWood, ColorKind.ResourceIron, ColorKind.ResourceStone, ColorKind.Green0, ColorKind.ResourceCoal];

    public Widget? taskBar;
    public SceneObject? resourcesPanel;
    public int maxTaskBarWidth;

    protected override void OnSceneStart()
    {
        if (The.levelAbstract is not LevelConfig level || taskBar == null || resourcesPanel == null) return;
        resourcesPanel.Active = Array.Exists(counted, level.ContainsColour);
        if (!resourcesPanel.Active) (taskBar.Width, taskBar.Owner.LocalPosition) = (maxTaskBarWidth, Vector3.Zero);
    }
}
