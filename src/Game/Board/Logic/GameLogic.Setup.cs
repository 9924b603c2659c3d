/*
 * Takes a level from its configuration to the first moment of play. OnCreated prepares goals,
 * counters and the holder of the pieces; OnSceneStart then sets the first view, builds the squares
 * through CreateField, and holds touches and matches. BeginMission shows the goals if needed and
 * leads to StartGame, which lets go and starts the clocks. CreateField needs its order: squares,
 * generators, pieces, then the counts that depend on the pieces. SetupCellGenerators also runs
 * again after the view has scrolled, so it must work on a board in play.
 */
namespace Mirelglow;

// From the level to a board that can be played.
public partial class GameLogic
{
    // Below this many pieces of chance a board without a move is meant to be so.
    const int FewRandomPieces = 9;
    const int FillAttempts = 100;
    /// <summary>A level opens with a choice. Boards that are too narrow for it get along with a single move.</summary>
    const int FirstMoves = 3;
    /// <summary>
    /// Used for two waits that can add up: behind a preload screen the mission popup comes after
    /// 2000 milliseconds.
    /// </summary>
    const int MillisecondsBeforeMission = 1000;

    protected override void OnCreated()
    {
        if (botButton != null && GlobalSetup.cheats) botButton.OnClick.Set(WinWithRewards);
        tutorial = Owner.Add<Tutorial>();
        if (test) testRunner = Owner.Add<TestRunner>();
        base.OnCreated();
        // Other methods take a waterFlow that is not null as the sign that water is in play.
        if (!IsWaterMechanics) waterFlow = null;
        if (The.level == null) return;

        PrefabLibrary.Add(prefabConfig);
        (hintTimer, moves) = (0, 0);
        TotalNoOfJellies = TotalNoOfCreme = TotalNoOfMovingJellies = TotalNoOfCakes = 0;
        // The list is static and would otherwise carry chocolate over from the level before.
        Chocolate.Instances.Clear();
        PrepareWaterGates();
        PrepareWinTargets();
        PrepareCollectibles();

        // Scrolling slides the holder against the board, so a high level needs one of its own; a
        // level that doesn't scroll can use the board itself.
        if (PiecesHolder == null)
        {
            if (IsScrollMechanics) Log.Error("GameLogic.PiecesHolder not set");
            else PiecesHolder = Board;
        }
        // GetScrollStatus measures the view from this position, so it must be read before
        // PrepareScroll moves the holder.
        if (PiecesHolder != null) originalPiecesHolderPosition = PiecesHolder.LocalPosition;
        shuffleStrategy = shuffleStrategy.Alive() ?? Owner.Add<SpiralShuffleStrategy>();
    }

    protected override void OnSceneStart()
    {
        if (The.level is not { } level) return;
        base.OnSceneStart();
        GameGui.SetWinCondition(winTargets);
        ResetScoreMult();
        BoosterPanel.UpdateBoosterButtons();

        // CalculateBounds never lowers minVisibleRow, so it has to start at 0. A level of seven
        // rows gets rows 0 to 6, one of twenty gets 0 to 8. CreateField uses this view for its
        // generators; CalculateBounds comes after it because it reads the squares.
        minVisibleRow = 0;
        maxVisibleRow = Math.Min(level.numberOfRows, MaxVerticalVisibleRows) - 1;
        CreateField();
        CalculateBounds();
        if (IsScrollMechanics || IsWaterMechanics) PrepareScroll();
        else scrollState = ScrollState.None;

        // Not disposed here: this hold and the one on matches outlast the method, through any
        // popup, until StartGame calls LetGo.
        Touches.Hold(this);
        bool showTutorial = IsTutorialWanted(level) && tutorial!.ShowTutorialAtStart();
        if (!test && winTargets.TrueForAll(static target => target.winCondition == WinCondition.None)) Log.Error("No win condition");
        Matches.Hold(this);
        if (PreloadScreen.IsShown()) UIUtils.SetTimeout(() => BeginMission(showTutorial), MillisecondsBeforeMission, "BeginMission");
        else BeginMission(showTutorial);
        BackgroundSettings.instance?.SetBackground(level.backgroundKind);
    }

    protected virtual bool IsTutorialWanted(LevelConfig level) =>
        The.config.HasFlag(Flag.ShowTutorial) && (alwaysShowTutorial || TimesCompleted(level) == 0);

    /// <summary>
    /// Without stored progress each level counts as new, so its tutorial may show again.
    /// </summary>
    static int TimesCompleted(LevelConfig level) =>
        The.progress == null ? 0 : ProgressLogic.GetTimesCompleted(level.levelParameters);

    /// <summary>Tells what the level wants, unless the player has just read it, and lets the level begin.</summary>
    public virtual void BeginMission(bool showTutorialPopupAtStart)
    {
        // The mark is set before the popup appears, so starting the same level again goes straight
        // to play. Otherwise the popup gets Begin as its callback, and the board waits for it.
        if (missionPopupAtStart && MissionPopup.LastRead != The.nextLevel)
        {
            MissionPopup.LastRead = The.nextLevel;
            UIUtils.SetTimeout(() => MissionPopup.ShowPopup(The.level, Begin, instantAppear: false),
                MillisecondsBeforeMission, "MissionPopupShowPopup");
        }
        else Begin();

        void Begin()
        {
            StartGame();
            if (showTutorialPopupAtStart) StartTutorial(shouldGiveFreeBoosters: true);
        }
    }

    public void StartTutorial(bool shouldGiveFreeBoosters)
    {
        if (tutorial!.CreateTutorial(shouldGiveFreeBoosters)) TutorialStat.CollectStat(false, The.level);
        else Log.Info("No lesson is shown.");
    }

    /// <summary>
    /// Runs after the field is built and the goals have been told, since LetGo opens the board to
    /// play.
    /// </summary>
    public virtual void StartGame()
    {
        gameStarted = true;
        LetGo();
        passedTime = chocolateNextSpawnTimer = 0;
        ResetHintTimer();
        GameGui.Sync();
        SoundUtils.PlaySound(SoundFxManager.instance?.gameStart);
        OfferPacing.NoteLevelBegun();
        if (The.level?.levelParameters is { } place) Shared.StartLevel?.Invoke(place.campaign, place.index);
    }

    /// <summary>Builds the squares and their first pieces.</summary>
    public void CreateField()
    {
        var level = The.level!;
        lastLineEffectAtRow = new double[level.numberOfRows];
        lastLineEffectAtColumn = new double[level.numberOfColumns];
        // The row comes first in the array, but the column comes first in the constructor of Cell.
        cells = new Cell[level.numberOfRows, level.numberOfColumns];
        for (int column = 0; column < Columns; column++)
            for (int row = 0; row < Rows; row++)
                cells[row, column] = new Cell(this, column, row);
        SetupCellGenerators();
        foreach (var cell in cells) cell.PostInitialize();
        FillPieces();
        // A negative number means all; where pieces are to be shown, it only tells that there are more than enough.
        foreach (var target in winTargets)
            foreach (var item in target.targetPieces)
                if (item.Count < 0 && target.winCondition != WinCondition.ShowTargetItems) item.Count = GetCandyCountOnStart(item);
        SetupSectionArt();
        testRunner.Alive()?.ManualStart();
    }

    /// <summary>Pieces come out where the level says so, and at the open ends of every lane in view.</summary>
    public void SetupCellGenerators()
    {
        // Clears what an earlier view had opened; after a scroll the old top row would otherwise
        // go on making pieces. Forced generators stay, in view or not.
        foreach (var cell in cells) cell.IsGenerator = cell.cellConfig.generator == GeneratorState.ForceEnabled;
        bool isWhole = The.level!.disableDynamicBorderGenerators;
        int top = isWhole ? 0 : Math.Max(0, minVisibleRow), bottom = isWhole ? Rows - 1 : maxVisibleRow;
        for (var direction = GravityDirection.Down; direction <= GravityDirection.Left; direction++)
        {
            // Lanes run along the direction: columns for up and down, rows for the others.
            bool isVertical = direction.Vertical();
            (int firstLane, int lastLane) = isVertical ? (0, Columns - 1) : (top, bottom);
            (int firstStep, int lastStep) = isVertical ? (top, bottom) : (0, Columns - 1);
            // The first square decides for its lane: if pieces there fall another way, or its
            // generator is forced off, the lane gets none from this direction and squares further
            // in are not tried.
            for (int lane = firstLane; lane <= lastLane; lane++)
            {
                if (FirstInLane(lane) is not { } first) continue;
                var config = first.cellConfig;
                if (config.isAvalable && config.gravity == direction && config.generator != GeneratorState.ForceDisabled)
                    first.IsGenerator = true;
            }

            // Gaps that let pieces through don't count.
            Cell? FirstInLane(int lane)
            {
                // A closed square that lets nothing through is returned too, and the caller then
                // refuses it. So a lane that begins with a gap and then a wall gets no generator,
                // while a gap followed by an open square gets one there.
                for (int step = firstStep; step <= lastStep; step++)
                {
                    direction.TransposeIndeces(lane, step, Columns - 1, top, top + bottom, out int x, out int y);
                    if (cells[y, x].cellConfig is { isAvalable: true } or { isPassable: false }) return cells[y, x];
                }
                return null;
            }
        }
        foreach (var cell in cells)
            if (cell.IsGenerator) cell.ShowWayIn();
    }

    /// <summary>Lays the first pieces, again and again until there are moves.</summary>
    public void FillPieces()
    {
        totalChangelingWeight = The.level!.ChangelingWeights.Sum(static entry => entry?.weight ?? 0);
        int randomPieces = 0;
        foreach (var cell in cells)
            if (cell.CanFill && CandyHelper.HasColor(cell.cellConfig.startItem) && cell.cellConfig.startColor == ColorKind.None)
                randomPieces++;

        // HasMoves reads visibleCells, which follow these two fields, so the whole board is put in
        // view for the search and the real view is restored after it.
        var view = (minVisibleRow, maxVisibleRow);
        (minVisibleRow, maxVisibleRow) = (0, Rows - 1);
        // Attempts 0 to 49 ask for three moves, 50 to 99 for one: a board with two is laid anew at
        // first and accepted from attempt 50 on. It also stops where another try is not wanted:
        // few random pieces, nothing laid, or pieces that can still fall. Clearing comes at the
        // start of a retry, so the last board stays even if it has no move.
        for (int attempt = 0; attempt < FillAttempts; attempt++)
        {
            if (attempt > 0)
            {
                Log.Info("Retry fill " + attempt);
                RemoveFirstPieces();
            }
            // Pieces with a set colour go first, so they already lie there when the others get
            // theirs.
            FillPass(withColour: true);
            FillPass(withColour: false);
            bool isEnough = HasMoves(attempt < FillAttempts / 2 ? FirstMoves : 1);
            if (randomPieces <= FewRandomPieces || isEnough || !IsAnyPieceLaid() || CanPossiblyFallDown()) break;
        }
        (minVisibleRow, maxVisibleRow) = view;
        CheckTargetPieces();
        ResetHintTimer();
    }

    void FillPass(bool withColour)
    {
        foreach (var cell in cells)
        {
            var colour = cell.cellConfig.startColor;
            // Skips squares that belong to the other pass, so the two passes together try each
            // fillable square once.
            if (!cell.CanFill || (colour != ColorKind.None) != withColour) continue;
            try
            {
                cell.FillCandy(null, null, cell.cellConfig.startItem, withColour ? colour : null, silent: true, cell.cellConfig);
            }
            catch (Exception error)
            {
                Log.Exception(error, this);     // one faulty piece does not cost the level
            }
        }
    }

    void RemoveFirstPieces()
    {
        foreach (var cell in cells)
            if (cell.CanFill && cell.candy is { } candy)
            {
                // Must come before the kill, while the candy is still whole. The kill is silent
                // and without effect, so discarded boards leave no show.
                ForgetCreated(candy);
                candy.KillSilent(stopRoutines: true, effect: false);
            }
    }

    /// <summary>
    /// When this is false, FillPieces gives up, as there is nothing a retry could lay differently.
    /// </summary>
    bool IsAnyPieceLaid()
    {
        foreach (var cell in cells)
            if (cell.CanFill && cell.candy != null) return true;
        return false;
    }

    public int GetCandyCountOnStart(ItemCount itemCount)
    {
        // Counts over the whole board, rows out of view included, and so has to run after
        // FillPieces.
        int count = 0;
        foreach (var cell in cells)
            if (cell.OwnCandy is { } candy && candy.FitOnStart(itemCount)) count++;
        return count;
    }
}
