namespace Mirelglow;

/// <summary>Holds the things of a map that only amuse or give a bonus. Guided steps hide them.</summary>
public sealed class WorldEffects : Component
{
    [NotStored] public List<InteractableObject> interactables = [];

    public static WorldEffects? instance => Current<WorldEffects>.Value;

    protected override void OnCreated()
    {
        Current<WorldEffects>.Value = this;
        interactables = Owner.AllInChildren<InteractableObject>();
    }
}
