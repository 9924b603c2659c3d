namespace Mirelglow;

/// <summary>What all screens share: the pause, boosters, what levels give, gifts.</summary>
public static partial class GlobalLogic
{
    sealed class Shared
    {
        public int PauseCount;
        public bool IsPaused;
        public readonly Dictionary<SpellKind, int> TempBoosters = [];
    }

    static Shared State => Host.Current.State<Shared>();

    /// <summary>Pause requests that are not yet released.</summary>
    public static int pauseCount { get => State.PauseCount; private set => State.PauseCount = value; }
    public static bool isPaused { get => State.IsPaused; private set => State.IsPaused = value; }

    /// <summary>Each popup or screen that pauses releases the pause again.</summary>
    public static void Pause()
    {
        pauseCount++;
        GameLogicAbstract.Pause();
        WorldMapLogic.Pause();
        MainMenuLogic.Pause();
        if (CanPopupsPauseGame()) Utils.SetTimeScale(0);
        isPaused = true;
    }

    public static void Unpause()
    {
        // A release too many must not swallow the next pause.
        pauseCount = Math.Max(0, pauseCount - 1);
        if (pauseCount > 0) return;
        isPaused = false;
        GameLogicAbstract.Unpause();
        WorldMapLogic.Unpause();
        MainMenuLogic.Unpause();
        if (Utils.IsPaused()) Utils.SetTimeScale(GlobalSetup.GetTimeScale());
    }

    /// <summary>Every new scene begins without a pause.</summary>
    public static void ResetPause()
    {
        pauseCount = 0;
        isPaused = false;
        Utils.SetTimeScale(GlobalSetup.GetTimeScale());
    }

    public static bool IsPaused() => isPaused;

    /// <summary>Popups stop the time only on a board that allows it.</summary>
    public static bool CanPopupsPauseGame() =>
        The.scenesLogic.IsGameScene() && The.gameLogicAbstract is { } board && board.CanPopupsPauseGame();

    /// <summary>The menu and the map begin ordinary play.</summary>
    public static void CheckGameKind()
    {
        if (The.gameKind == GameKind.Dev) The.gameKind = GameKind.Campaign;
    }
}
