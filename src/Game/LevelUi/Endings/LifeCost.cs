namespace Mirelglow;

/// <summary>Warns of a lost life only where this try has cost one.</summary>
public sealed class LifeCost : Component
{
    public required SceneObject warning;

    public static bool IsPaid => The.gameLogicAbstract is { hasTakenLife: true };

    protected override void OnEnabled() => warning.Active = IsPaid;
}
