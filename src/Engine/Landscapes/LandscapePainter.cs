/*
 * Draw walks a range of stamps in array order, drops those out of view or wholly hidden, and sends
 * the rest down one of two paths. DrawWhole places a piece by a matrix from Pose, while DrawCut
 * fills triangles whose corners have their own alpha. Both weigh the ruined look against the
 * healed one by ramps read from Channels, so Channels, Time and View must be set before the call.
 * DrawCut hands its corners to Triangles through arrays that the next cut stamp overwrites, so one
 * painter cannot serve two draws at once.
 */
using System.Numerics;

namespace Glow;

/// <summary>Draws the stamps of a landscape that are in view. They share one page, so only a change of blend ends a batch.</summary>
public sealed class LandscapePainter
{
    /// <summary>
    /// The share of its size a popping stamp gains halfway through healing: 1.08 times at health
    /// 0.5, nothing extra at 0 or 1.
    /// </summary>
    const float Bounce = 0.08f;

    readonly Landscape landscape;
    readonly Texture page;
    readonly Vector2[] points, pixels;
    readonly Color[] colors;
    readonly float[] healths;
    readonly int[] triangles;

    public LandscapePainter(Landscape landscape, Texture page)
    {
        (this.landscape, this.page) = (landscape, page);
        Channels = new float[landscape.Channels.Length];
        int most = 0;
        foreach (ref readonly var stamp in landscape.Stamps.AsSpan()) most = Math.Max(most, stamp.Corners.Count);
        // Sized for the stamp with the most corners, so that drawing allocates nothing here.
        points = new Vector2[most];
        pixels = new Vector2[most];
        colors = new Color[most];
        healths = new float[most];
        // Corners lie in the order of their triangles, so the indices merely count up.
        triangles = [.. Enumerable.Range(0, most)];
    }

    /// <summary>The present value of each of the landscape's channels.</summary>
    public float[] Channels { get; }

    /// <summary>In seconds.</summary>
    public double Time { get; set; }

    /// <summary>What need be drawn, in the landscape's measures.</summary>
    public Rect View { get; set; }

    /// <summary>Draws the stamps from the first to before the end. The canvas' transform leads from the landscape to pixels.</summary>
    public void Draw(Canvas2D canvas, int first, int end)
    {
        var toPixels = canvas.Transform;
        var view = View;
        var reaches = landscape.Reaches;
        for (int i = first; i < end; i++)
        {
            // Reaches run parallel to Stamps and already allow for movement, so a stamp out of
            // view is skipped before its larger record is read.
            if (!reaches[i].Overlaps(view)) continue;
            ref readonly var stamp = ref landscape.Stamps[i];
            float shown = 1;
            // Conditions multiply: 0.5 and 0.5 show a quarter, a single 0 hides the stamp, and an
            // empty stretch leaves it at 1.
            foreach (var condition in landscape.Conditions.AsSpan(stamp.Conditions.First, stamp.Conditions.Count))
                shown *= condition.At(Channels);
            if (shown == 0) continue;
            if (stamp.Corners.Count == 0) DrawWhole(canvas, stamp, shown, toPixels);
            else DrawCut(canvas, stamp, shown, toPixels);
        }
        // Quad leaves each stamp's own pose in the transform, so the caller's is put back.
        canvas.Transform = toPixels;
    }

    void DrawWhole(Canvas2D canvas, in Stamp stamp, float shown, in Matrix3x2 toPixels)
    {
        float health = stamp.Health.At(Channels);
        if (stamp.Healed.Piece == stamp.Ruined.Piece)
        {
            var tint = Color.Lerp(Color.FromRgba(stamp.Ruined.Tint), Color.FromRgba(stamp.Healed.Tint), health);
            // Arguments are evaluated from left to right, so Pose has already changed shown when
            // it is passed as the alpha.
            Quad(canvas, stamp, stamp.Healed.Piece, tint, Pose(stamp, health, ref shown) * toPixels, shown);
            return;
        }
        // Each look has its own pose: sails stand still in the one and turn in the other.
        float ruinedShown = shown;
        // Pose dims its ref argument, hence the separate copy; sharing one would dim the healed
        // look twice. Unless the change is Mix, the ruined look stays full up to health 0.75 and
        // then fades: at 0.9 it has 0.4 left.
        if (health < 1)
            Quad(canvas, stamp, stamp.Ruined.Piece, Color.FromRgba(stamp.Ruined.Tint), Pose(stamp, 0, ref ruinedShown) * toPixels,
                ruinedShown * (stamp.Change == Change.Mix ? 1 - health : Math.Min(1, (1 - health) * 4)));
        if (health > 0)
            Quad(canvas, stamp, stamp.Healed.Piece, Color.FromRgba(stamp.Healed.Tint),
                Pose(stamp, health, ref shown) * toPixels, shown * health);
    }

    void Quad(Canvas2D canvas, in Stamp stamp, int piece, Color tint, in Matrix3x2 toPixels, float alpha)
    {
        var (box, area) = landscape.Pieces[piece];
        canvas.Transform = toPixels;
        // The canvas counts y upward.
        canvas.Quad(page, new Rect(box.X, box.Top, box.Width, -box.Height), area, tint.WithAlpha(tint.A * alpha), stamp.Blend);
    }

    Matrix3x2 Pose(in Stamp stamp, float health, ref float shown)
    {
        var size = stamp.Size;
        if (stamp.Change == Change.Pop && (shown < 1 || health is > 0 and < 1))
        {
            // The size must be taken from shown before the next line raises it. At shown 0.2 the
            // stamp is still small but already has alpha 0.6, and from a third on it is opaque.
            size *= Easing.Apply(EaseMethod.BubblingIn, shown) * (1 + Bounce * MathF.Sin(health * MathF.PI));
            shown = Math.Min(1, shown * 3);
        }
        var pose = stamp.Movement.Kind == MovementKind.None && stamp.Turn == 0
            ? Matrix3x2.CreateScale(size)
            : stamp.Movement.Pose(size, stamp.Turn, Time, health, ref shown);
        // Added last, so that size and turn act about the foot and the movement's own shift is
        // kept.
        pose.Translation += stamp.At;
        return pose;
    }

    void DrawCut(Canvas2D canvas, in Stamp stamp, float shown, in Matrix3x2 toPixels)
    {
        var corners = landscape.Corners.AsSpan(stamp.Corners.First, stamp.Corners.Count);
        // These start at the opposite ends, so that a fully healed stamp skips the ruined pass and
        // a fully ruined one the healed pass.
        float least = 1, most = 0;
        for (int i = 0; i < corners.Length; i++)
        {
            float health = healths[i] = corners[i].Health.At(Channels);
            least = Math.Min(least, health);
            most = Math.Max(most, health);
            points[i] = corners[i].At;
        }
        canvas.Transform = toPixels;
        // The two alphas are those at health 0 and at health 1. With Mix, a corner at health 0.25
        // gets 0.75 of shown here and 0.25 in the healed pass; otherwise the ruined look stays at
        // shown beneath the healed one.
        if (least < 1) Triangles(canvas, stamp, stamp.Ruined, shown, stamp.Change == Change.Mix ? 0 : shown);
        if (most > 0) Triangles(canvas, stamp, stamp.Healed, 0, shown);
    }

    // A cut stamp cannot leave its outline. When it moves, its picture runs in waves within it.
    void Triangles(Canvas2D canvas, in Stamp stamp, Look look, float ruinedAlpha, float healedAlpha)
    {
        int count = stamp.Corners.Count;
        var (box, area) = landscape.Pieces[look.Piece];
        // Maps landscape to page. With At.X 300, a box from -50 and 100 wide, and an area from 200
        // and 200 wide, density is 2 and origin -300, so a corner at 300 reads pixel 300, the
        // middle of the area.
        Vector2 density = area.Size / box.Size, origin = new Vector2(area.X, area.Y) - (stamp.At + new Vector2(box.X, box.Y)) * density;
        bool hasWaves = stamp.Movement.Kind != MovementKind.None;
        float angle = hasWaves ? stamp.Movement.Round(Time) * MathF.Tau : 0;
        var tint = Color.FromRgba(look.Tint);
        for (int i = 0; i < count; i++)
        {
            var at = points[i];
            // Only the place read from the page shifts, by landscape measures, while points stay
            // put. Neighbouring stamps with the same movement agree along a shared edge, since the
            // wave depends on the corner's place.
            if (hasWaves) at += stamp.Movement.By * MathF.Sin(angle + at.Y / 50 + at.X / 170);
            pixels[i] = origin + at * density;
            colors[i] = tint.WithAlpha(tint.A * float.Lerp(ruinedAlpha, healedAlpha, healths[i]));
        }
        // Pixels and colors may hold leftovers of a larger stamp past count, but no index reaches
        // them.
        canvas.Triangles(page, points.AsSpan(0, count), pixels, colors, triangles.AsSpan(0, count), stamp.Blend);
    }
}
