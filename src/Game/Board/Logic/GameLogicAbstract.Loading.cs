/*
 * Prepares the board's level and reports its start. Creation chooses a config, spawns a copy for
 * play, publishes it as The.levelAbstract and resets the counters that the rest of the class adds
 * to. Scene start then reads that published level for the statistics and the server. If no config
 * was chosen, The.levelAbstract stays null, and creation ends by loading the world map.
 */
namespace Mirelglow;

public abstract partial class GameLogicAbstract
{
    /// <summary>Takes the level that is to be played. Without one the board stays empty and the player goes back.</summary>
    protected override void OnCreated()
    {
        The.gameLogicAbstract = this;
        // ReportResult subtracts this from the rubies at the end: 50 here and 35 then are reported
        // as a change of -15.
        startingRubies = Wealth.Get(WealthType.RUBIES);
        Utils.SetTimeScale(GlobalSetup.GetTimeScale());
        IntegrationCallbacks.IgnoreAll();
        IntegrationCallbacks.UpdateBoosterButton = BoosterPanel.UpdateBoosterButton;
        var source = ChooseLevel();
        Integration.Init();
        // Cleared first, so that without a source the reads below find no level instead of the one
        // played before.
        The.levelAbstract = null;
        if (source != null) TakeLevel(source);
        else Log.Error("Original levelConfig not found!!!!!!", this);
        GlobalLogic.ClearTempBoosters();
        usedBoosters.Clear();
        if (NeedsAllLevels) AllLevels.InitializeLevels();
        score = 0;
        moves = 0;
        passedTime = 0;
        completedInMoves = 0;
        completedInTime = 0;
        // Read after TakeLevel, which has put the parameters on the level; a level without them
        // counts as 0.
        oldScores = The.levelAbstract?.levelParameters is { } place ? ProgressLogic.GetLevelScores(place.campaign, place.index) : 0;
        Screen.KeepAwake = true;
        EngineAdManager.OnGameStart();
        if (source == null) The.scenesLogic.LoadWorldMapScene();
    }

    /// <summary>What surrounds a board leads on to other levels.</summary>
    protected virtual bool NeedsAllLevels => true;

    /// <summary>
    /// Also sets the ruby and gift callbacks for the chosen way of playing. Null is possible on
    /// both paths.
    /// </summary>
    LevelConfigAbstract? ChooseLevel()
    {
        if (The.gameKind is GameKind.Campaign or GameKind.Editor or GameKind.RandomServerLevel)
        {
            IntegrationCallbacks.OnRubiesChanged = static () => GuiBase.UpdateResourceListeners(ResourceType.Ruby, "Game");
            IntegrationCallbacks.ShowGiftsAndBonusesPopup = GlobalLogic.ShowGiftsAndBonusesPopup;
            return The.nextLevel;
        }
        // The scene was started by itself: always the same game, on a save of its own.
        dev = cheats;
        // A fixed seed makes the draws from Rng.Rules repeat from run to run.
        Rng.Rules.Seed(0);
        IntegrationCallbacks.OnRubiesChanged = IntegrationCallbacks.ShowGiftsAndBonusesPopup = static () => { };
        The.progress ??= Progress.CreateDefaultSave();
        return DevLevel.Alive();
    }

    // Play changes goals, generators and colours, so it has a level of its own.
    void TakeLevel(LevelConfigAbstract source)
    {
        var level = Spawn(source);
        The.levelAbstract = level;
        level.SetLevelParameters(source.levelParameters);
        // The modifier runs before the check and before the limits are read, so both see what it
        // changed.
        if (source.levelParameters is { } place) LevelModifierStrategy.Alive()?.OnLevelLoad(place.campaign, place.index, level);
        level.Check();
        MoveLimit = level.GetMoveLimit();
        TimeLimit = level.GetTimeLimit();
    }

    protected override void OnSceneStart()
    {
        int rubies = Wealth.Get(WealthType.RUBIES);
        StartLevelStat.ReportLevelStart(The.levelAbstract, ProgressLogic.LevelStartKind,
            Wealth.Get(WealthType.LIVES), -1, rubies, 0, rubies);
        Music.Play(MusicTrackKind.InGame, keepPrevious: false, GetDefualtMusicTrackIndex(), MusicConfig.NoCustomTrack);
        if (The.levelAbstract is { levelParameters: { } place } level)
            Server.ReportLevelStarted(place.campaign, place.index, level.version, level.patchVersion);
    }

    protected override void OnDestroyed() => Screen.KeepAwake = false;

    protected override void OnImmediateGui() => ServerLevels.InGameMenu();
}
