namespace Mirelglow;

public sealed partial class Cell
{
    public void AddJelly(int layers) => throw new NotImplementedException();
    public void AddMovingJelly() => throw new NotImplementedException();
    public void AddCage() => throw new NotImplementedException();
    public void AddCreme1Jelly2() => throw new NotImplementedException();
    public void AddJelly4() => throw new NotImplementedException();
    public void RotateUsingGravity(SceneObject? child) => throw new NotImplementedException();
    public void SetTutorial(bool canMove, bool visible) => throw new NotImplementedException();
    public void SetFade(bool needFade) => throw new NotImplementedException();
}
