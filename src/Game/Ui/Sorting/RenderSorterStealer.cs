namespace Mirelglow;

/// <summary>Stays so many steps in front of another object.</summary>
public sealed class RenderSorterStealer : Component
{
    public RenderSorter? targetSorter;
    public int orderInLayer;

    protected override void OnLateFrame()
    {
        if (targetSorter.Alive() is not { } target || Get<RenderSorter>() is not { } own) return;
        own.LayerId = target.LayerId;
        own.OrderInLayer = target.OrderInLayer + orderInLayer;
    }
}
