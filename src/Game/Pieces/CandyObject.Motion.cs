using System.Numerics;

namespace Mirelglow;

public abstract partial class CandyObject
{
    public void SetCellRaw(Cell newCell) => throw new NotImplementedException();
    public void ClearCell() => throw new NotImplementedException();
    public void SetCell(Cell newCell, Action? onReady, MovementKind movementKind) => throw new NotImplementedException();
    public void MoveToCell(Cell emptyCell, Action? callback, MovementKind movementKind) => throw new NotImplementedException();
    public void NormalizePosition(Action? onReady, MovementKind movementKind) => throw new NotImplementedException();
    public void PlayDropSound() => throw new NotImplementedException();
    /// <summary>Round the shuffle's centre.</summary>
    public void FlySpiral(float time, float fromT, float toT, Vector3 fromPos, Vector3 toPos) => throw new NotImplementedException();
    public void Fly2(float animationTime, Vector3 targetPosition) => throw new NotImplementedException();
}
