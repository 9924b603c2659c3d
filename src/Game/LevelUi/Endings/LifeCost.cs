namespace Mirelglow;

/// <summary>Warns of a lost life only where the level costs one.</summary>
public sealed class LifeCost : Component
{
    public required SceneObject warning;

    protected override void OnEnabled() => warning.Active = Wealth.LevelCostsLife && The.gameLogicAbstract is not { IsUntouched: true };
}
