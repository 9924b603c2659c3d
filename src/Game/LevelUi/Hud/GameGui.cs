namespace Mirelglow;

/// <summary>
/// What lies over the board while it is played: goals, moves or time, score, combos, boosters. It only mirrors the board
/// and the level, and keeps no count of its own.
/// </summary>
public sealed partial class GameGui : Component
{
    /// <summary>Its buttons are switched off when the level is won.</summary>
    public SceneObject? topPanel;
    public TargetItem? targetItemPrefab;
    public LabelWidget? currentLevelIndex;
    /// <summary>What the number stands on; hidden for levels that players have made.</summary>
    public SceneObject? levelPlate;
    public ScorePanel? MyScorePanel;
    /// <summary>Shown for a moment when all goals are met.</summary>
    public SceneObject? TaskCompleteEffect;
    /// <summary>Cuts the show after the win short.</summary>
    public Button? skipButton;
    /// <summary>Shown while a booster waits for its square.</summary>
    public SceneObject? JokerHelper, KillerHelper;
    public GoalPanels? goals;
    public GoalRow? goalRow;
    /// <summary>For levels without moves or time to count.</summary>
    public SceneObject? nolimitPanel;
    public TimePanel? timePanel;
    public MovesPanel? movesPanel;
    public TimeMovesPanel? timeMovesPanel;
    /// <summary>Parent of the goal panels.</summary>
    public SceneObject? targetItemObjectParent;
    public BoosterPanel? boosterPanel;

    [NotStored] public List<WinTargetInternal> winCondition = [];
    readonly List<Button> disabled = [];
    readonly Holds topButtons;

    public GameGui() => topButtons = new("top buttons") { Changed = SyncTopButtons };

    public static GameGui? instance => Current<GameGui>.Value;
    public static GameGui? GetInstance() => instance;
    public static void SetInstance(GameGui? newInstance) => Current<GameGui>.Value = newInstance;

    protected override void OnAttached() => SetInstance(this);
    protected override void OnCreated() => Owner.Add<InterfaceZoom>();

    protected override void OnDestroyed() => Current<GameGui>.Leave(this);

    protected override void OnSceneStart()
    {
        TaskCompleteEffect?.Active = false;
        skipButton?.Owner.Active = false;
        KillerHelper?.Active = false;
        levelPlate?.Active = !ScenesLogic.IsOutsideCampaign;
        OnLocalize();
        boosterPanel?.PrepareButtonsAndSync();
        if (useCombosPanelAnimator) useCombosPanelAnimator = ComboPanelAnimatorCheck();
    }

    /// <summary>Also after a change of language.</summary>
    public void OnLocalize()
    {
        if (currentLevelIndex != null && The.levelAbstract?.levelParameters is { } place)
            currentLevelIndex.Text = place.levelType == LevelType.BonusLevel
                ? Localization.Get("LevelBonusShort") : Localization.Format("LevelName", $"[FFD84A]{place.indexTotal}[-]");
    }

    /// <summary>The back key ends a lesson, and else pauses as the button does.</summary>
    protected override void OnFrame()
    {
        if (!Utils.BackButtonWasPressed() || IngamePopupGeneral.PopupsShown()) return;
        if (The.gameLogic?.tutorial.Alive() is { IsActive: true } lesson) lesson.GiveUp();
        else if (!topButtons.Any) ShowPause();
        else return;
        Keys.UseBack();
    }

    /// <summary>The board tells the level's goals once, at its start.</summary>
    public static void SetWinCondition(List<WinTargetInternal> newWinCondition) => instance?.ShowGoals(newWinCondition);

    /// <summary>Something shown may have changed.</summary>
    public static void Sync() => instance?.Refresh();

    void ShowGoals(List<WinTargetInternal> newWinCondition)
    {
        // Goals of one kind share their panel.
        winCondition = [.. newWinCondition.GroupBy(static goal => goal.winCondition,
            static (kind, same) => new WinTargetInternal([.. same.SelectMany(static goal => goal.targetPieces)], kind))];
        goals?.HideAll();
        foreach (var goal in winCondition) goals?.Show(goal.winCondition);
        ShowLimit();
        Refresh();
    }

    void ShowLimit()
    {
        bool hasMoves = The.levelAbstract is { IsMoveLimit: true }, hasTime = The.levelAbstract is { IsTimeLimit: true };
        timeMovesPanel?.Owner.Active = hasMoves && hasTime;
        movesPanel?.Owner.Active = hasMoves && !hasTime;
        timePanel?.Owner.Active = hasTime && !hasMoves;
        nolimitPanel?.Active = !hasMoves && !hasTime;
        if (!hasMoves && !hasTime) Log.Warning("No limits!");
    }

    void Refresh()
    {
        foreach (var goal in winCondition) goals?.Sync(goal.winCondition, goal.targetPieces, The.levelAbstract, targetItemPrefab);
        goalRow?.Arrange();
        SyncLimit();
        MyScorePanel?.Sync();
        ProcessCombos();
    }

    void SyncLimit()
    {
        if (The.levelAbstract is not { } level) return;
        if (level is { IsMoveLimit: true, IsTimeLimit: true }) timeMovesPanel?.Sync();
        else if (level.IsMoveLimit) movesPanel?.Sync();
        else if (level.IsTimeLimit) timePanel?.Sync();
    }

    /// <summary>No booster waits for its square any more.</summary>
    public static void HideHelpers()
    {
        if (instance is not { } hud) return;
        if (hud.JokerHelper != null) hud.JokerHelper.Active = false;
        if (hud.KillerHelper != null) hud.KillerHelper.Active = false;
    }

    /// <summary>Switches the buttons on top off as long as anybody holds them.</summary>
    public static Hold DisableGameUI(Component owner) => instance?.topButtons.Hold(owner) ?? default;

    void SyncTopButtons()
    {
        if (topPanel == null || topButtons.Any == disabled.Count > 0) return;
        if (topButtons.Any) disabled.AddRange(topPanel.AllInChildren<Button>(inactiveToo: true).Where(static button => button.IsEnabled));
        foreach (var button in disabled)
            if (button != null) UIUtils.SetEnabled(button, !topButtons.Any);
        if (!topButtons.Any) disabled.Clear();
    }

    /// <summary>For the buttons round moves and time, which rest during a lesson.</summary>
    public static void OfferMore(SpellKind spell)
    {
        if (The.gameLogic?.tutorial.Alive() is not { IsActive: true }) SpellPopup.ShowPopup(spell, null, showBuyPopup: true);
    }

    /// <summary>For the button that shows the goals again.</summary>
    public void ShowObjectives() => MissionPopup.ShowPopup(The.levelAbstract, null, instantAppear: false);

    /// <summary>For the pause button.</summary>
    public void ShowPause()
    {
        if (The.levelAbstract is { } level) LevelPausePopup.ShowPopup(level, null);
    }

    /// <summary>For ourselves: destroys pieces by chance.</summary>
    public static void MassKill(int count)
    {
        if (The.gameLogic is not { } board || The.level is not { } level) return;
        for (int i = 0; i < count; i++)
        {
            int column = Rng.Rules.Range(0, level.numberOfColumns), row = Rng.Rules.Range(0, level.numberOfRows);
            if (board.GetCandy(column, row).Alive() is { } candy) candy.Kill(killNeighbours: true, comboId: null, killJelly: true);
        }
    }
}
