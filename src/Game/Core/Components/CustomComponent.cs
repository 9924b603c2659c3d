namespace Mirelglow;

/// <summary>Lends static code a place in the scene: an action for every frame, and routines.</summary>
public sealed class CustomComponent : Component
{
    public event Action? customUpdate;

    protected override void OnFrame() => customUpdate?.Invoke();
}
