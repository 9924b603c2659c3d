/*
 * Carries the outcome of a won level to WinLevelPopup.ShowPopup, with the stars before and after
 * as separate counts.
 */
namespace Mirelglow;

/// <summary>What the win popup tells.</summary>
<<<<<<< HEAD
public sealed record WinLevelModel(LevelConfigAbstract level, int oldStars, int newStars, int scores, bool firstCompletion);
=======
public sealed class WinLevelModel
{
    public LevelConfigAbstract? level;
    public int oldStars, newStars, scores;
    public bool firstCompletion;
}
>>>>>>> a91bbff (The board: its classes and what they do)
