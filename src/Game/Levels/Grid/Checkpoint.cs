namespace Mirelglow;

/// <summary>Water that reaches this place sets the moves that are left.</summary>
public sealed class Checkpoint : IRecord
{
    [Json] public int setMoves;
}
