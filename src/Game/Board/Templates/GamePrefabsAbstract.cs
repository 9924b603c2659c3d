namespace Mirelglow;

/// <summary>The templates of a scene in which levels are played.</summary>
public abstract class GamePrefabsAbstract : Component
{
    public TutorialScreen? tutorialScreen;

    public static GamePrefabsAbstract? instanceAbstract => Current<GamePrefabsAbstract>.Value;

    protected override void OnCreated() => Current<GamePrefabsAbstract>.Value = this;

    /// <summary>Those of the mechanics for which templates are missing.</summary>
    public abstract IEnumerable<MechanicKind> GetUnsupportedMechanics(IEnumerable<MechanicKind> mechanics);
}
