/*
 * Counts pause requests, so that several popups may be open at once and play resumes only when the
 * last one has released its request. Pause passes the stop on to the board, the map and the menu
 * at each call; Unpause passes the release on only once the count is back at 0. Every Pause
 * therefore needs one Unpause, while ResetPause drops all requests together. The count, the flag
 * and the temporary boosters live in the state of the current Host.
 */
namespace Mirelglow;

/// <summary>The pause that all screens share, and the boosters: those of the save and those given for one level.</summary>
public static partial class GlobalLogic
{
    /// <summary>
    /// Held by the Host instead of static fields, so these values belong to whichever Host is
    /// current.
    /// </summary>
    sealed class Shared
    {
        public int PauseCount;
        public bool IsPaused;
        public readonly Dictionary<SpellKind, int> TempBoosters = [];
    }

    /// <summary>
    /// Looked up at each access and not cached, so a change of Host.Current takes effect at once.
    /// </summary>
    static Shared State => Host.Current.State<Shared>();

    /// <summary>Pause requests that are not yet released.</summary>
    public static int pauseCount { get => State.PauseCount; private set => State.PauseCount = value; }
    /// <summary>
    /// True from the end of the first Pause until the last release, even where the time itself runs
    /// on.
    /// </summary>
    public static bool isPaused { get => State.IsPaused; private set => State.IsPaused = value; }
    public static Dictionary<SpellKind, int> TempBoosters => State.TempBoosters;

    /// <summary>Each popup or screen that pauses releases the pause again.</summary>
    public static void Pause()
    {
        pauseCount++;
        GameLogicAbstract.Pause();
        WorldMapLogic.Pause();
        MainMenuLogic.Pause();
        // Off a board, or on one that refuses, the time scale is left alone and only the flag and
        // the three logics mark the pause.
        if (CanPopupsPauseGame()) Utils.SetTimeScale(0);
        isPaused = true;
    }

    public static void Unpause()
    {
        // A release too many must not swallow the next pause.
        pauseCount = Math.Max(0, pauseCount - 1);
        // After two calls of Pause the first Unpause takes the count from 2 to 1 and stops here;
        // the second reaches 0 and resumes play.
        if (pauseCount > 0) return;
        isPaused = false;
        GameLogicAbstract.Unpause();
        WorldMapLogic.Unpause();
        MainMenuLogic.Unpause();
        // Pause may have left the time running, so the scale is set only when Utils reports a
        // pause. CanPopupsPauseGame is not asked again, since its answer can change while a popup
        // is open.
        if (Utils.IsPaused()) Utils.SetTimeScale(GlobalSetup.GetTimeScale());
    }

    /// <summary>Every new scene begins without a pause.</summary>
    public static void ResetPause()
    {
        // Open requests are dropped without calling Unpause on the board, the map or the menu.
        pauseCount = 0;
        isPaused = false;
        Utils.SetTimeScale(GlobalSetup.GetTimeScale());
    }

    public static bool IsPaused() => isPaused;

    /// <summary>Popups stop the time only on a board that allows it.</summary>
    public static bool CanPopupsPauseGame() => The.scenesLogic.IsGameScene() && The.gameLogicAbstract is { } board && board.CanPopupsPauseGame();

    /// <summary>The menu and the map begin ordinary play.</summary>
    public static void CheckGameKind()
    {
        // Only Dev is replaced; a different kind stays as it is.
        if (The.gameKind == GameKind.Dev) The.gameKind = GameKind.Campaign;
    }

    public static int GetBoosterCount(SpellKind kind) => throw new NotImplementedException();
    public static int GetTempBoosterCount(SpellKind kind) => throw new NotImplementedException();
    public static bool HasTempBooster(SpellKind kind) => throw new NotImplementedException();
    public static void AddTempBooster(SpellKind kind, int delta) => throw new NotImplementedException();
    public static void AssureTempBooster(SpellKind kind, int count) => throw new NotImplementedException();
    public static void ClearTempBoosters() => throw new NotImplementedException();
    public static int AddBoosterCount(SpellKind kind, int delta, bool saveProgress) => throw new NotImplementedException();
    public static int ConsumeBoosterCount(SpellKind kind, int amount, out bool fromTemp, bool saveProgress) => throw new NotImplementedException();
    public static void OnBoosterGiven(VideoAdsPlace place, SpellKind kind, int amount) => throw new NotImplementedException();
    public static void OnBoosterBought(SpellKind kind, int amount, int price) => throw new NotImplementedException();

    public static void UpdateTimesFailed(LostCondition condition, int scores) => throw new NotImplementedException();
    public static void ApplyReward(LevelConfigAbstract level, bool justCompleted) => throw new NotImplementedException();
    public static int GetLimitUsingDynamicDifficulty(LevelConfigAbstract level, int limit) => throw new NotImplementedException();
    public static void ShowGiftsAndBonusesPopup() => throw new NotImplementedException();
    public static void SetEnableNotifications(int enable) => throw new NotImplementedException();
    public static bool NotificationsEnabled() => throw new NotImplementedException();
    public static LevelConfigAbstract? CreateLevelFromJson(string text) => throw new NotImplementedException();
    public static void Cheats() => throw new NotImplementedException();
    public static void ToggleBot() => throw new NotImplementedException();
    public static void EnableDeveloper() => throw new NotImplementedException();
}
