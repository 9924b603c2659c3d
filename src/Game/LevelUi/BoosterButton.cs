namespace Mirelglow;

public class BoosterButton : Component
{
    public SpellKind spell;
    /// <summary>For each flying placer whether it still flies.</summary>
    [NotStored] public List<bool> animating = [];
    /// <summary>Flies from the button to the square; without one the booster acts at once.</summary>
    public AnimatedBoosterPlacer? animatedBoosterPlacer;
    public SceneObject? animatedHideShowObject;

    /// <summary>A charged booster was not used after all.</summary>
    public virtual void RestoreChargedBooster() { }
}
