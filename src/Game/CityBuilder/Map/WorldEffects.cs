namespace Mirelglow;

/// <summary>The effects of a map. Not built yet, but for its list of things that give something.</summary>
public sealed class WorldEffects : Component
{
    public List<InteractableObject> interactables = [];

    public static WorldEffects? instance => Current<WorldEffects>.Value;

    protected override void OnAttached() => Current<WorldEffects>.Value = this;
}
