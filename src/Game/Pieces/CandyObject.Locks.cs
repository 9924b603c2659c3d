namespace Mirelglow;

public abstract partial class CandyObject
{
    public void Lock() => throw new NotImplementedException();
    public void Unlock() => throw new NotImplementedException();
    public void LockThis() => throw new NotImplementedException();
    public void UnlockThis() => throw new NotImplementedException();
    public void LockThisSoft() => throw new NotImplementedException();
    public void UnlockThisSoft() => throw new NotImplementedException();
    public void LockFall() => throw new NotImplementedException();
    public void UnlockFall() => throw new NotImplementedException();
    public void BlockInput() => throw new NotImplementedException();
    public void UnblockInput() => throw new NotImplementedException();
    public void UnlockAll() => throw new NotImplementedException();
    public void UnlockIn(float f) => throw new NotImplementedException();
    public void UnlockFallIn(float f) => throw new NotImplementedException();
    public void CheckLocks() => throw new NotImplementedException();
    public void SetReadyFalse() => throw new NotImplementedException();
    public void SetReadyTrue() => throw new NotImplementedException();
}
