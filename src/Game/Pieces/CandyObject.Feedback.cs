namespace Mirelglow;

public abstract partial class CandyObject
{
    public void SelectMe() => throw new NotImplementedException();
    public void UnSelectMe() => throw new NotImplementedException();
    public void SelectCandy() => throw new NotImplementedException();
    public void UnSelectCandy() => throw new NotImplementedException();
    public void AnimateIn(float time) => throw new NotImplementedException();
    public void Animate() => throw new NotImplementedException();
    public void StopAnimating() => throw new NotImplementedException();
    public bool TriggerAnimation(string trigger) => throw new NotImplementedException();
    public void CheckNeighbourFlowers() => throw new NotImplementedException();
}
