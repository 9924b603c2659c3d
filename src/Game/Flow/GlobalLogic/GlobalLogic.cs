namespace Mirelglow;

/// <summary>What all screens share: the pause, boosters, what levels give, gifts.</summary>
public static partial class GlobalLogic
{
    sealed class Shared
    {
        public readonly Holds Pauses = new("game") { Changed = SyncPause };
        public bool IsPaused;
        public readonly Dictionary<SpellKind, int> TempBoosters = [];
    }

    static Shared State => Host.Current.State<Shared>();

    public static int pauseCount => State.Pauses.Count;

    /// <summary>The game stands still until all who have paused it let go.</summary>
    public static Hold Pause(Component? owner = null) => State.Pauses.Hold(owner);
    public static void Unpause() => State.Pauses.LetGo();
    public static bool IsPaused() => State.Pauses.Any;

    static void SyncPause()
    {
        var state = State;
        if (state.IsPaused == IsPaused()) return;
        state.IsPaused = IsPaused();
        if (state.IsPaused)
        {
            WorldMapLogic.Pause();
            if (CanPopupsPauseGame()) Utils.SetTimeScale(0);
        }
        else
        {
            WorldMapLogic.Unpause();
            if (Utils.IsPaused()) Utils.SetTimeScale(GlobalSetup.GetTimeScale());
        }
    }

    /// <summary>Every new scene begins without a pause.</summary>
    public static void ResetPause()
    {
        State.Pauses.LetAllGo();
        Utils.SetTimeScale(GlobalSetup.GetTimeScale());
    }

    /// <summary>Popups stop the time only on a board that allows it.</summary>
    public static bool CanPopupsPauseGame() =>
        The.scenesLogic.IsGameScene() && The.gameLogicAbstract is { } board && board.CanPopupsPauseGame();

    /// <summary>The menu and the map begin ordinary play.</summary>
    public static void CheckGameKind()
    {
        if (The.gameKind == GameKind.Dev) The.gameKind = GameKind.Campaign;
    }
}
