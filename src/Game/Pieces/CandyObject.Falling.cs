namespace Mirelglow;

public abstract partial class CandyObject
{
    public bool CanFallDown() => throw new NotImplementedException();
    public bool CheckFallDown() => throw new NotImplementedException();
    public bool CanFallDiagonal() => throw new NotImplementedException();
    public bool CanFallDiagonal(int dx, int dy) => throw new NotImplementedException();
    public bool CheckFallDiagonal() => throw new NotImplementedException();
    public bool CheckFallDiagonal(int dx, int dy) => throw new NotImplementedException();
    public bool CanPossiblyFallDown() => throw new NotImplementedException();
    public bool MaybeWillFallDown() => throw new NotImplementedException();
}
