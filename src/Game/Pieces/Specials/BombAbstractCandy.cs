namespace Mirelglow;

/// <summary>A piece that smoulders, and more so when it is about to go off.</summary>
public abstract class BombAbstractCandy : ColorCandy
{
    public ParticleEffect? Level1Particles, Level2Particles;
    public TweenRotation? Level1TweenRotation, Level2TweenRotation;
    /// <summary>0 before the first look.</summary>
    [NotStored] public int currentLevel;

    public override void ManualStart(Cell cell, ColorKind color)
    {
        base.ManualStart(cell, color);
        SetLevel1();
    }

    public void SetLevel1() => SetLevel(1);
    public void SetLevel2() => SetLevel(2);

    void SetLevel(int level)
    {
        if (currentLevel == level) return;
        currentLevel = level;
        Show(Level1Particles, Level1TweenRotation, level == 1);
        Show(Level2Particles, Level2TweenRotation, level == 2);
    }

    static void Show(ParticleEffect? particles, TweenRotation? turn, bool on)
    {
        if (particles != null) particles.Owner.Active = on;
        if (turn != null) turn.Enabled = on;
    }
}
