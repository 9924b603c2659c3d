namespace Mirelglow;

/// <summary>Why a level was lost.</summary>
public enum LostCondition
{
    TimeOut = 0,
    MovesOut = 1,
    /// <summary>The player gave up.</summary>
    ManualLost = 2,
    NoPossibleMoves = 3,
    NoPossibleHarvest = 4,
}
