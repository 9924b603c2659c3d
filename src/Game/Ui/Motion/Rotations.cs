using System.Numerics;

namespace Mirelglow;

/// <summary>Turns its object about the upright axis.</summary>
public sealed class Rotate : Component
{
    const float DegreesPerSecond = 100;
    [NotStored] public Vector3 angle;

    protected override void OnSceneStart() => angle = Owner.LocalAngles;

    protected override void OnFrame()
    {
        angle.Y += DegreesPerSecond * (float)Clock.ScaledDelta;
        Owner.LocalAngles = angle;
    }
}

/// <summary>Turns its object on the screen, clockwise unless told otherwise.</summary>
public sealed class Rotation : Component
{
    public bool ccw;
    /// <summary>Seconds for a turn.</summary>
    public int duration = 2;

    protected override void OnCreated()
    {
        var turn = TweenRotation.Begin(Owner, duration, new Vector3(0, 0, ccw ? 180 : -180));
        (turn.from, turn.Style) = (-turn.to, PlayStyle.Loop);
    }
}

/// <summary>Begins at a random angle.</summary>
public sealed class RandomRotation : Component
{
    /// <summary>Degrees about each axis.</summary>
    public Vector3 from, to;

    protected override void OnCreated() =>
        Owner.LocalAngles = new Vector3(Rng.Effects.Range(from.X, to.X), Rng.Effects.Range(from.Y, to.Y), Rng.Effects.Range(from.Z, to.Z));
}
