/*
 * Opens the popups around playing a level, from its start through pausing and boosters to losing
 * or winning. The samples share The.levelAbstract, which the Level property fills on first use and
 * which popups opened afterwards can read. OnBoard adds game logic for popups that belong to a
 * board, while StartAfterLosses and ShowBooster prepare failures and boosters. What they set stays
 * in the shared state after the popup closes, so a later sample may start from it.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    public const int SampleLevel = 5;

    // Over a running level its own; else one with goals of several kinds.
    static LevelConfigAbstract Level
    {
        // Reading this has a side effect: with no level set, it loads the level list, ensures a
        // save and stores level 5 in The.levelAbstract. The next read then returns that same
        // object, so several reads within one sample agree. The list has to be initialized before
        // FindLevel searches it.
        get
        {
            if (The.levelAbstract is { } running) return running;
            AllLevels.InitializeLevels();
            The.progress ??= The.setup.CreateDefaultSave();
            return The.levelAbstract = AllLevels.FindLevel(SampleLevel)!;
        }
    }

    [Sample<DifficultySelectorPopup>] static void LevelStart() => DifficultySelectorPopup.ShowPopup(Level, null);
    [Sample<DifficultySelectorPopup>] static void LevelStartAfterLoss() => StartAfterLosses(2);
    [Sample<DifficultySelectorPopup>] static void LevelStartToSkip() => StartAfterLosses(6);

    [Sample<DifficultySelectorPopup>] static void LevelStartToSkipForVideo() =>
        WithVideo(VideoAdsPlace.SkipLevel, static () => StartAfterLosses(20));

    [Sample<MissionTutorialPopup>] static void FirstMission() => MissionTutorialPopup.ShowPopup(Level, null);
    [Sample<TutorialPopup>] static void Lessons() => TutorialPopup.ShowPopup(null);
    [Sample<LevelPausePopup>] static void Pause() => OnBoard(static () => LevelPausePopup.ShowPopup(Level, null));
    [Sample<QuitMissionPopup>] static void Quit() => OnBoard(static () => QuitMissionPopup.ShowPopup(Level, null));
    [Sample<LoseLevelPopup>] static void Lost() => OnBoard(() => LoseLevelPopup.ShowPopup(LostCondition.MovesOut, null));
    [Sample<SpellPopup>] static void BoosterToBuy() => ShowBooster(SpellKind.Mega, owned: 0);
    [Sample<SpellPopup>] static void BoosterToUse() => ShowBooster(SpellKind.Killer, owned: 3);
    [Sample<SpellPopup>] static void Joker() => ShowBooster(SpellKind.Joker, owned: 1);

    [Sample<BuySpellPopup>] static void MoreMoves() =>
        OnBoard(() => BuySpellPopup.ShowPopup(SpellKind.AddMoves, castDialogAfterBuy: true, null, onLose: true));

    [Sample<MissionPopup>] static void Mission()
    {
        MissionPopup.ShowPopup(Level, null, false);
        // Without a level behind it its goals have nowhere to fly.
        if (GameGui.instance == null) Stage.First<WinConditionPanel>()?.animateIcons = false;
    }

    [Sample<PreWinLevelPopup>] static void Victory()
    {
        // Read only for its side effect: the popup is given no level, so The.levelAbstract must be
        // filled beforehand.
        _ = Level;
        PreWinLevelPopup.ShowPopup(null);
    }

    [Sample<WinLevelPopup>] static void Won()
    {
        var level = Level;
        // Lies 1380 points above the three-star threshold, so the score agrees with the 3 passed
        // to the result whichever level is current.
        int score = level.GetNeededScoreFor(3) + 1380;
        // A level outside the campaigns has no progress entry to look up, so it skips this step.
        if (level.levelParameters is { campaign: not Campaign.None } place)
            ProgressLogic.GetLevelProgress(place.campaign, place.index)!.TimesCompleted = 1;
        level.firstCompletion = true;
        // Only a LevelConfig has collectables here; for another kind of level, or a null list, the
        // loop runs zero times. Each listed kind gains 17 in the save.
        foreach (var kind in (level as LevelConfig)?.collectables ?? []) The.progress!.AddCollectible(kind, 17);
        WinLevelPopup.ShowResult(new WinLevelModel(level, 0, 3, score, true), static () => { });
    }

    // From its template: listed with the others it would take the place of the lost life.
    [Sample<LevelFailedPopup>] static void Failed()
    {
        _ = Level;
        var popup = AddChild(GuiBase.GetPopupParent()!, Assets.Load<LevelFailedPopup>("level/popups/Failed")!);
        popup.StartAnimation();
        popup.Sync(manual: false);
    }

    [Sample<LockerLevelStart>] static void Locker() => LockerLevelStart.ShowPopup(null, Level);

    [Sample<PreLoseSpellPopup>] static void LastChance() =>
        OnBoard(() => PreLoseSpellPopup.ShowPopup(LostCondition.MovesOut, SpellKind.AddMoves, castDialogAfterBuy: true, null));

    [Sample<WinLevelPopup>] static void WonWithVideo()
    {
        StoryOrder.IsTold = false;                                     // the first chapter offers none
        WithVideo(VideoAdsPlace.DoubleReward, Won);
    }

    [Sample<LastWinLevelPopup>] static void LastWonWithGames() => WithGames(LastWon);

    [Sample<LastWinLevelPopup>] static void LastWon()
    {
        AllLevels.InitializeLevels();
        The.progress ??= The.setup.CreateDefaultSave();
        // Set before Won runs, because Level would otherwise return whatever level is already
        // current. If nothing is found the field becomes null, and Level falls back to the sample
        // level.
        The.levelAbstract = AllLevels.FindLevel(ProgressLogic.GetMaxLevelIndex(LevelType.Normal));
        Won();
    }

    /// <summary>
    /// Runs show with a level and game logic in place. The level comes first, so that it is there
    /// when random logic is generated; logic that already exists is kept. In both cases
    /// hasTakenLife is set before the popup opens.
    /// </summary>
    static void OnBoard(Action show)
    {
        _ = Level;
        if (The.gameLogicAbstract == null) The.gameLogicAbstract = GuiTestUtils.GenerateRandomGameLogic();
        The.gameLogicAbstract.hasTakenLife = true;
        show();
    }

    /// <summary>
    /// Opens the start popup as if the level had been failed the given number of times. The flag is
    /// added before Reset so that the reset config can take it into account, and the count is
    /// written before LevelStart so that the popup opens with it. The level must have
    /// levelParameters, as its campaign and index locate the progress entry.
    /// </summary>
    static void StartAfterLosses(int losses)
    {
        var place = Level.levelParameters!;
        The.config.flags.Add(Flag.SkipLevelEnabled);
        The.config.Reset();
        MadeUpProgress.TryReach(place.indexTotal);
        ProgressLogic.GetLevelProgress(place.campaign, place.index)!.TimesFailed = losses;
        LevelStart();
    }

    /// <summary>
    /// The finger appears only for a booster the player owns: owned 3 shows it, owned 0 does not.
    /// </summary>
    static void ShowBooster(SpellKind booster, int owned)
    {
        _ = Level;
        GlobalLogic.AddTempBooster(booster, owned);
        SpellPopup.ShowPopup(booster, null, showFinger: owned > 0);
    }
}
