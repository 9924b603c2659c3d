namespace Mirelglow;

/// <summary>An effect that shakes the board when it begins.</summary>
public sealed class Blast : Component
{
    /// <summary>In world units: about one a square.</summary>
    public float strength = 0.05f;
    public float seconds = 0.3f;

    protected override void OnEnabled() => The.gameLogic?.Board?.GetOrAdd<Tremor>().Shake(strength, seconds);
}
