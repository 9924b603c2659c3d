namespace Mirelglow;

/// <summary>
/// A board without scenery, interface or popups, for tests and for the player that tries levels. Its pieces come from the
/// game's own templates, so it plays exactly like the one that players see.
/// </summary>
sealed class BareBoard : GameLogic
{
    /// <param name="isForSpeed">Leaves out the effects that no rule waits for.</param>
    public static BareBoard Open(LevelConfigAbstract level, bool isForSpeed = false)
    {
        The.nextLevel = level;
        The.progress ??= The.setup.CreateDefaultSave();
        if (GamePrefabs.instance == null)
            Spawn(Assets.Load<SceneObject>("pieces/GamePrefabs") ?? throw new InvalidOperationException("The pieces have no templates."));
        if (isForSpeed) RemoveEffects(GamePrefabs.instance!);
        var root = new SceneObject("Board") { Active = false };
        var board = root.Add<BareBoard>();
        board.Board = root;
        board.PiecesHolder = new SceneObject("Pieces", root);
        board.missionPopupAtStart = false;
        board.test = level is LevelConfig { test: { } script } && script.Exists();
        board.initialSectionIndex = 1;
        board.dropScaleLength = 0.07f;                                 // as in the game's scene: a landed piece soon stands still
        board.waterFlow = new SceneObject("Water", root).Add<WaterFlowShader>();
        root.Active = true;
        return board;
    }

    static void RemoveEffects(GamePrefabs prefabs)
    {
        prefabs.starParticles =
            prefabs.jellyParticles = prefabs.movingJellyParticles = prefabs.cremeParticles = prefabs.chocolateParticles = null;
        prefabs.specialCreation = prefabs.megaCandyCreation = null;
        foreach (var candy in prefabs.playingObjectPrefabs) candy.Get<Animator>()!.Enabled = false;
    }

    protected override bool NeedsAllLevels => false;

    // Nobody is asked, told or taught anything.
    protected override bool IsTutorialWanted(LevelConfig level) => false;
    public override void MayLose(SpellKind spell, Action onNotBuyBooster, Action onBuyBooster) => onNotBuyBooster();
    public override void Lose(LostCondition lostCondition, Action? closeButtonAction) => gameEnded = gameFinished = true;
    public override void LevelCompleteFinish(WinLevelModel winLevelModel) { }
}
