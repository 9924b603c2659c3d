namespace Mirelglow;

/// <summary>What lies over the board while it is played: goals, moves, score.</summary>
public class GameGui : Component
{
    sealed class Place
    {
        public GameGui? Instance;
    }

    /// <summary>Shown for a moment when all goals are met.</summary>
    public SceneObject? TaskCompleteEffect;
    /// <summary>Cuts the show after the win short.</summary>
    public Button? skipButton;
    /// <summary>Shown while a booster waits for its square.</summary>
    public SceneObject? JokerHelper, KillerHelper;

    public static GameGui? instance => Host.Current.State<Place>().Instance.Alive();
    public static GameGui? GetInstance() => instance;

    protected override void OnAttached() => Host.Current.State<Place>().Instance = this;

    /// <summary>Shows what the board has become.</summary>
    public static void Sync() { }
    public static void SetWinCondition(List<WinTargetInternal> winTargets) { }
    public static void DisableGameUI() { }

    /// <summary>Moves it out of sight and back, in so many seconds.</summary>
    public static void HideUI(float time) { }
    public static void UnhideUI(float time) { }
}
