using System.Numerics;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>A stamp that knows all but where its pictures will lie on the page.</summary>
sealed record Draft(Stamp Stamp, Picture Healed, Picture Ruined, Ramp[] Conditions, Corner[] Corners)
{
    const int Tries = 16;
    const float LargestPop = 1.13f;

    /// <summary>All that it covers at some time: its poses are tried out.</summary>
    public Rect Reach
    {
        get
        {
            if (Corners.Length > 0)
                return Rect.Between(Corners.Select(corner => corner.At).Aggregate(Vector2.Min),
                    Corners.Select(corner => corner.At).Aggregate(Vector2.Max));
            bool moves = Stamp.Movement.Kind != MovementKind.None;
            var reach = Enumerable.Range(0, moves ? Tries + 1 : 1).Select(Covered).Aggregate(SKRect.Union);
            reach.Offset(Stamp.At);
            // What lies between two tries.
            float slack = moves ? 2 + Stamp.Movement.By.Length() / 5 : 1;
            return SKRect.Inflate(reach, slack, slack).ToRect();
        }
    }

    SKRect Covered(int attempt)
    {
        float share = (float)attempt / Tries, shown = Conditions.Length > 0 ? attempt % 2 : 1;
        var pose = (Stamp.Movement with { Seconds = 1 }).Pose(Stamp.Size * (Stamp.Change == Change.Pop ? LargestPop : 1),
            Stamp.Turn, share, share, ref shown);
        return pose.ToSkia().MapRect(SKRect.Union(Healed.Box, Ruined.Box));
    }
}
