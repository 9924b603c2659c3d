using System.Collections;

namespace Mirelglow;

/// <summary>Lets the grid on the same object arrange its children anew when they change.</summary>
public sealed class GridRepositioner : Component
{
    public Grid? uiGrid;

    protected override void OnEnabled() => Arrange();
    protected override void OnChildrenChanged() => Arrange();

    void Arrange()
    {
        uiGrid ??= Get<Grid>();
        if (Owner.ActiveInTree) StartRoutine(ArrangeRoutine());
    }

    // A grid arranges its children when it is switched on.
    IEnumerator ArrangeRoutine()
    {
        yield return null;
        if (uiGrid == null) yield break;
        uiGrid.Enabled = true;
        yield return null;
        if (uiGrid != null) uiGrid.Enabled = false;
    }
}
