using System.Numerics;

namespace Mirelglow;

/// <summary>Moves its object over and over, in the ways and measures of a place's pieces: sails turn, lamps flicker, bees wander.</summary>
public sealed class Stirring : Component
{
    const float PixelsPerUnit = 100;

    /// <summary>Any but those that shear.</summary>
    public MovementKind Kind;
    /// <summary>See <see cref="Movement"/>: pixels with y downward, degrees or shares.</summary>
    public Vector2 By = Vector2.One;
    public float Seconds = 4;

    Movement movement;
    Vector3 home, size;
    Renderer? look;
    float fullAlpha;

    protected override void OnSceneStart()
    {
        movement = new Movement(Kind, By, Seconds, Rng.Effects.Range(0f, 1f));
        home = Owner.LocalPosition;
        size = Owner.LocalScale;
        look = Get<Renderer>();
        fullAlpha = look?.Color.A ?? 1;
    }

    protected override void OnFrame()
    {
        float alpha = 1;
        var pose = movement.Pose(Vector2.One, turn: 0, Clock.Scaled, health: 1, ref alpha);
        float facing = pose.GetDeterminant() < 0 ? -1 : 1;
        Owner.LocalPosition = home + new Vector3(pose.M31, -pose.M32, 0) / PixelsPerUnit;
        Owner.LocalScale = size * new Vector3(facing * float.Hypot(pose.M11, pose.M12), float.Hypot(pose.M21, pose.M22), 1);
        Owner.LocalAngles = new Vector3(0, 0, -float.RadiansToDegrees(MathF.Atan2(-pose.M21, pose.M22)));
        look?.Color = look.Color.WithAlpha(fullAlpha * alpha);
    }
}
