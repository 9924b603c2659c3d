namespace Mirelglow;

/// <summary>A piece that smoulders, and more so when it is about to go off.</summary>
public abstract class BombAbstractCandy : ColorCandy
{
    public ParticleEffect? Level1Particles, Level2Particles;
    public TweenRotation? Level1TweenRotation, Level2TweenRotation;
    /// <summary>0 before the first look.</summary>
    [NotStored] public int currentLevel;

    public new void ManualStart(Cell cell, ColorKind color) => throw new NotImplementedException();
    public void SetLevel1() => throw new NotImplementedException();
    public void SetLevel2() => throw new NotImplementedException();
}
