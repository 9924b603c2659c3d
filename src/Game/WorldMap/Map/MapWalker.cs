using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>A point of the road, and how far from it a figure stands so as not to cover what is there.</summary>
public readonly record struct RoadStop(Vector2 OnRoad, Vector2 Aside);

/// <summary>A figure on the map: it breathes where it stands, and skips along the road.</summary>
public sealed class MapWalker : Component
{
    const float BreathSeconds = 2.4f, BreathDepth = 0.015f, AsideLength = 1.4f;

    /// <summary>Drawn looking right, with its feet on its place.</summary>
    public required SpriteRenderer figure;

    /// <summary>World units for each second; on a long way it hurries to be there in time.</summary>
    public float speed = 1.5f, longestSeconds = 2.6f;
    public float stepSeconds = 0.24f, hopHeight = 0.11f, swayDegrees = 5;

    public bool IsWalking { get; private set; }

    public void Stand(RoadStop stop) => Owner.Position = new Vector3(stop.OnRoad + stop.Aside, Owner.Position.Z);

    protected override void OnFrame()
    {
        if (!IsWalking)
            figure.Owner.LocalScale = new Vector3(1, 1 + BreathDepth * MathF.Sin((float)(Clock.Scaled * Math.Tau / BreathSeconds)), 1);
    }

    public IEnumerator WalkRoutine(RoadStop from, List<Vector2> road, RoadStop to)
    {
        Vector2[] way = [from.OnRoad, .. road, to.OnRoad];
        float length = way.Zip(way.Skip(1), Vector2.Distance).Sum();
        // Whole steps, so that the last one ends on the ground.
        float steps = MathF.Ceiling(Math.Min(length / speed, longestSeconds) / stepSeconds);
        IsWalking = true;
        for (float step = 0; step < steps; step += (float)Clock.ScaledDelta / stepSeconds)
        {
            float walked = step / steps * length, before = Owner.Position.X;
            Stand(new(PointAlong(way, walked), from.Aside * Nearness(walked) + to.Aside * Nearness(length - walked)));
            if (MathF.Abs(Owner.Position.X - before) > speed * Clock.ScaledDelta / 4) figure.FlipX = Owner.Position.X < before;
            Pose(MathF.Sin(step * MathF.PI));
            yield return null;
        }
        Stand(to);
        Pose(0);
        (IsWalking, figure.FlipX) = (false, false);

        // Only near its ends does the way leave the road.
        float Nearness(float distance) => Math.Max(0, 1 - distance / Math.Min(length, AsideLength));
    }

    /// <param name="swing">-1 to 1, from one foot to the other.</param>
    void Pose(float swing)
    {
        float lift = MathF.Abs(swing);
        figure.Owner.LocalPosition = new Vector3(0, hopHeight * lift, 0);
        figure.Owner.LocalAngles = new Vector3(0, 0, swayDegrees * swing);
        figure.Owner.LocalScale = new Vector3(1.03f - 0.05f * lift, 0.96f + 0.07f * lift, 1);
    }

    static Vector2 PointAlong(Vector2[] way, float distance)
    {
        for (int i = 1; i < way.Length; i++)
        {
            float leg = Vector2.Distance(way[i - 1], way[i]);
            if (distance < leg) return Vector2.Lerp(way[i - 1], way[i], distance / leg);
            distance -= leg;
        }
        return way[^1];
    }
}
