namespace Mirelglow;

/// <summary>A goal as the level has it.</summary>
public sealed class WinTarget : IRecord
{
    [Json] public WinCondition WinCondition;
    [Json] public List<ItemCount?> TargetPieces = [];
}

/// <summary>A goal while it is played: its counts go down.</summary>
public sealed class WinTargetInternal(List<ItemCount> targetPieces, WinCondition winCondition)
{
    public List<ItemCount> targetPieces = targetPieces;
    public WinCondition winCondition = winCondition;
}
