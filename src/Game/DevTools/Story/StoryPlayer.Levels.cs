/*
 * Carries the player through a level, from the start popup to the way out. Begin starts a game and
 * counts the stock, Play acts on the board at each look at the screen, and Leave compares the
 * stock with that count after a first win. Each method does one small step and returns, so a press
 * that had no effect is tried again at the next look.
 */
using System.Numerics;

namespace Mirelglow;

// In a level: the lesson is followed, and the moves are those of the player's kind.
sealed partial class StoryPlayer
{
    const int MostGamesOfLevel = 40;

    readonly Random whim = new(1);
    int restingFrames, games, gamesOfLevel;
    /// <summary>
    /// The host under which the latest game began; another host now means that a new start came
    /// between.
    /// </summary>
    Host? runOfGame;

    /// <summary>What a board is worth that is skipped.</summary>
    public int StarsOfSkippedBoards { get; set; } = 3;

    void Begin(DifficultySelectorPopup start)
    {
        Host.Run(FramesOfLooking);
        Press(start.PlayButton);
        // The popup is still open, so no game has begun: nothing is counted and the next look
        // presses again.
        if (IsOnTop(start) && !start.IsPopupNotShownOrInHidingProcess() && !PreloadScreen.IsShown()) return;
        CountStock();
        // CountStock has just replaced the stock that CheckPayment would compare a recipe's price
        // with.
        recipeInMaking = EQuestType.None;
        games++;
        // A game that a new start has cut short says nothing about the level.
        if (runOfGame == Host) gamesOfLevel++;
        runOfGame = Host;
        Demand(gamesOfLevel < MostGamesOfLevel, "the level was never won");
    }

    void Play(GameLogic board)
    {
        if (board.gameEnded && (SkipsBoards || kind == PlayerKind.Hasty)) Press(GameGui.instance?.skipButton);
        if (!board.gameStarted || board.gameEnded) return;
        // Looks in a row at a resting board; any movement starts the count again. With 2 thinking
        // seconds the player acts at the 120th, when skipping at the first.
        restingFrames = board.IsAtRest ? restingFrames + 1 : 0;
        if (restingFrames < (SkipsBoards ? 1 : Second * AutomaticGame.GetThinkingSeconds(kind))) return;
        restingFrames = 0;
        if (SkipsBoards) Skip(board);
        else if (GameLogic.IsBoosterTutorialActive()) UseBooster(board);
        else if (board.CanMove()) Move(board);
    }

    void Skip(GameLogic board)
    {
        MadeUpProgress.StockNextRecipe();
        board.score = The.level!.GetNeededScoreFor(StarsOfSkippedBoards);
        board.moves = The.level.MoveLimit;
        board.Win();
    }

    void Move(GameLogic board)
    {
        if (AutomaticGame.FindCracker(board) is { } cracker) Tap(board, cracker);
        else if (AutomaticGame.Choose(kind, board, whim) is { } move)
            Input.Drag(HostInput.PlaceOf(move.First), HostInput.PlaceOf(move.Second));
    }

    void UseBooster(GameLogic board)
    {
        // Takes two turns: the first presses the booster's button, and once it is activated a
        // later one taps the first cell that can move.
        if (!board.AnyBoostersActivated())
        {
            Press(BoosterPanel.GetBoosterButton(board.tutorial!.currentStep!.spellTutorial)?.button);
            return;
        }
        foreach (var cell in board.visibleCells)
        {
            if (!cell.canMove) continue;
            Tap(board, cell);
            return;
        }
    }

    void Tap(GameLogic board, Cell cell) =>
        Tap(Camera.Main!.WorldToScreen(board.GetGlobalPositionFromLocal(cell.localPosition)).AsVector2());

    void Leave(WinLevelPopup won)
    {
        var level = The.levelAbstract!;
        var place = level.levelParameters!;
        // Asked before the popup is left, as both the yield check and the count of replays depend
        // on it.
        bool isReplay = ProgressLogic.IsRewardAlreadyReceived(level);
        if (!isReplay && !SkipsBoards) CheckYield((LevelConfig)level);
        if (wonBefore > 0) MadeUpProgress.StockNextRecipe();           // nobody has played the levels before for what they yield
        Press(won.NextButton);
        if (!won.IsPopupNotShownOrInHidingProcess() && !PreloadScreen.IsShown()) return;
        Host.Until(() => !IsOnTop(won) || PreloadScreen.IsShown(), FramesOfPatience, "the way out of the level");
        gamesOfLevel = 0;
        // Replays add up over the whole run, not for each level: the fifth passes, the sixth
        // throws.
        if (isReplay) Demand(++replays <= MostReplays, "the recipes take more stars than a few replays bring");
        else if (place.index == The.campaigns.GetLevelCount(place.campaign) && !ProgressLogic.IsGameCompleted()) EndChapter(place.campaign);
    }
}
