/*
 * Decides whether the board needs a shuffle and starts it as a routine. IsShuffleNeeded gives the
 * answer, and Shuffle does not repeat its tests, so callers ask first. Both depend on
 * EnoughColorsToShuffle, and the stored handle keeps a second shuffle from starting while one
 * runs.
 */
namespace Mirelglow;

public partial class GameLogic
{
    RoutineHandle shuffle;
    public bool shuffling => shuffle.IsRunning;

    /// <summary>Without a move there is always a shuffle, unless the level is decided or the board still moves.</summary>
    public bool IsShuffleNeeded()
    {
        if (gameEnded) return Refuse("Game already ended - no reason to make Shuffle");
        if (IsSomethingFalling()) return Refuse("Something IsSomethingFalling - no reason to make Shuffle:True");
        if (IsProcessing()) return Refuse("Something IsProcessing - no reason to make Shuffle");
        // CheckWin is more than a test: when all goals are met it wins the level, so merely asking
        // can end play.
        if (EnoughColorsToShuffle()) return !CheckWin() || Refuse("Game WON - no reason to make Shuffle");
        Log.Warning("Not enought colors on game field - no reason to make Shuffle. Should lose? frame: " + Clock.Frame);
        return true;

        static bool Refuse(string reason)
        {
            Log.Warning(reason);
            return false;
        }
    }

    /// <summary>Some colour is there three times.</summary>
    public bool EnoughColorsToShuffle()
    {
        var counts = new Dictionary<ColorKind, int>();
        // Stops at the third piece of one colour: red, blue, red, red returns true at the fourth
        // cell.
        foreach (var cell in visibleCells)
            if (cell.GetColor() is var colour and not ColorKind.None && (counts[colour] = counts.GetValueOrDefault(colour) + 1) == 3)
                return true;
        return false;
    }

    public void Shuffle(ShuffleReason shuffleReason)
    {
        Log.Info($"Making shuffle: {shuffleReason} GameEnded: {gameEnded}");
        if (shuffling) return;
        shuffle = shuffleStrategy!.StartRoutine(shuffleStrategy.ShuffleCoroutine(shuffleReason, EnoughColorsToShuffle() ? 0 : 10));
    }
}
