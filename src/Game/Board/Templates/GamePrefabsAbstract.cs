namespace Mirelglow;

/// <summary>The templates of a scene in which levels are played.</summary>
public abstract class GamePrefabsAbstract : Component
{
    private protected sealed class Place
    {
        public GamePrefabsAbstract? Instance;
    }

    public TutorialScreen? tutorialScreen;

    public static GamePrefabsAbstract? instanceAbstract => Host.Current.State<Place>().Instance.Alive();

    protected override void OnCreated() => Host.Current.State<Place>().Instance = this;

    /// <summary>Those of the mechanics for which templates are missing.</summary>
    public abstract IEnumerable<MechanicKind> GetUnsupportedMechanics(IEnumerable<MechanicKind> mechanics);
}
