using System.Numerics;

namespace Mirelglow;

/// <summary>
/// The match-3 board. It has no search for matches: pieces test themselves when they have settled. The board keeps the
/// squares, the order of things in a frame, and the locks that keep touches, falls and clocks apart while pieces move.
/// </summary>
public partial class GameLogic : GameLogicAbstract
{
    /// <summary>Rows that a high level shows at once.</summary>
    public const int MaxVerticalVisibleRows = 9;
    /// <summary>Scores are multiplied by this at most.</summary>
    public const int MaxCombo = 7;

    /// <summary>Side neighbours as (column, row): left, right, above, below. The order decides which of equal moves is the hint.</summary>
    public static readonly XY[] Neighbours4 = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];
    public static readonly XY[] Neighbours8 = [.. Neighbours4, new(-1, -1), new(1, -1), new(-1, 1), new(1, 1)];

    /// <summary>Traces the processing counter, or the hints.</summary>
    public static bool LockLog { get => Shared.LockLog; set => Shared.LockLog = value; }
    public static bool HintDebug { get => Shared.HintDebug; set => Shared.HintDebug = value; }

    // The scene's own.
    public SceneObject? Board;
    /// <summary>Parent of every piece; the board itself when a low level has none.</summary>
    public SceneObject? PiecesHolder;
    /// <summary>Shown while there are rows above or below the view.</summary>
    public SceneObject? TopBorder, BottomBorder;
    /// <summary>Wins the level; for developers.</summary>
    public Button? botButton;
    /// <summary>None during a level without gates.</summary>
    public WaterFlow? waterFlow;
    public List<PrefabConfig> prefabConfig = [];
    public ShuffleStrategy? shuffleStrategy;
    /// <summary>Units per second.</summary>
    public float LevelShiftSpeed = 40;
    public int initialSectionIndex, gateLockCount;
    public WaterFlowRule waterFlowRule;
    public int followColumn, addShiftRows, addShiftColumns;
    public bool missionPopupAtStart = true;
    public bool alwaysShowTutorial = true;
    public float taskCompleteEffectWaitTime = 2;
    public bool useBoosterAnimations, useWrappedBombs, useLineBombs;
    public ItemKind jokerItem = ItemKind.Joker;
    public int jokerCount = 5;
    /// <summary>How a piece lands: how far it jumps back, and how flat it gets for how long.</summary>
    public float dropVelocity = 0.15f;
    public Vector3 dropScale = new(1, 0.6f, 1);
    public float dropScaleLength = 0.2f;

    /// <summary>The board, by row and column; row 0 is the top.</summary>
    [NotStored] public Cell[,] cells = new Cell[0, 0];
    [NotStored] public Tutorial? tutorial;
    [NotStored] public TestRunner? testRunner;
    [NotStored] public UiTutorialFade? UiTutorialFade;
    /// <summary>What a touch has selected, and the mark around it.</summary>
    [NotStored] public CandyObject? selectedCandy;
    [NotStored] public SceneObject? selection;
    /// <summary>Whoever leaves or starts over has been asked, and goes at once. Otherwise the popup of a lost level follows.</summary>
    [NotStored] public bool quickQuit = true;

    static Events Shared => Host.Current.State<Events>();

    sealed partial class Events
    {
        public bool LockLog, HintDebug;
    }

    public override bool AnyBoostersActivated() => killerActivated || jokerActivated;

    /// <summary>Never before play, nor while the level is being decided. This game's popups let the board play on.</summary>
    public override bool CanPopupsPauseGame() => gameStarted && !gameEnded && !checkLoseStarted && !The.config.HasFlag(Flag.Mirelglow);
}
