namespace Mirelglow;

[Data]
public sealed class FreezeAxes
{
    public bool x, y, z;
}

/// <summary>Which motions of a body physics leaves alone. Nothing here moves by physics, so it is only kept.</summary>
public sealed class OverrideRigidBodyConstraints : Component
{
    public FreezeAxes freezePosition = new(), freezeRotation = new();
}
