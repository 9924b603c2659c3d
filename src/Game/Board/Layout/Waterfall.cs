namespace Mirelglow;

/// <summary>Pours from the outlet once the water has got there.</summary>
public sealed class Waterfall : Component
{
    /// <summary>One square long, hanging from its own place.</summary>
    public required SceneObject stream;
    public required ParticleEffect spray;
    /// <summary>In squares: long enough for the view that follows the water after a campaign's last level.</summary>
    public float length = 24;
    /// <summary>Squares per second.</summary>
    public float speed = 9;

    float fallen;

    protected override void OnFrame()
    {
        if (fallen >= length || The.gameLogic?.GetReachedGateByWater(input: false) == null) return;
        fallen = Math.Min(fallen + speed * (float)Clock.ScaledDelta, length);
        stream.LocalScale = stream.LocalScale with { Y = fallen };
        stream.Active = spray.Owner.Active = true;
    }
}
