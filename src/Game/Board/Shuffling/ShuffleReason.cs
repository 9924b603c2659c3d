namespace Mirelglow;

public enum ShuffleReason
{
    Booster = 0,
    /// <summary>No move is left.</summary>
    Lose = 1,
    Test = 2,
}
