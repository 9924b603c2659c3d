using System.Numerics;

namespace Glow;

public enum MovementKind
{
    None,

    /// <summary>Leans in the wind, by so many degrees.</summary>
    Sway,

    /// <summary>Rocks about its foot, by so many degrees.</summary>
    Swing,

    /// <summary>Turns about its foot, clockwise for 1, and stands still while it is ruined.</summary>
    Spin,

    /// <summary>Goes to and fro.</summary>
    Bob,

    /// <summary>Goes to and fro, and leaves sideways when it fades.</summary>
    Drift,

    /// <summary>Goes to and fro, looking where it goes. The piece is drawn looking right.</summary>
    Swim,

    /// <summary>Loops about, now bright and now dim.</summary>
    Wander,

    /// <summary>Fades in and out while it passes its place.</summary>
    Glint,

    /// <summary>Sets out from its place again and again.</summary>
    Flow,

    /// <summary>Flows, growing and thinning.</summary>
    Rise,

    /// <summary>Loses up to this share of its light.</summary>
    Flicker,

    /// <summary>Stretches restlessly, by these shares.</summary>
    Flame,

    /// <summary>Breathes, by these shares.</summary>
    Pulse,

    /// <summary>Shows only while it heals, and flies off meanwhile.</summary>
    Burst,
}

/// <summary>What a stamp does over and over. It is a function of the time alone, so a landscape has no state to step.</summary>
/// <param name="By">How far; its kind says in what.</param>
/// <param name="Phase">0 to 1: each stamp moves in its own time.</param>
public readonly record struct Movement(MovementKind Kind, Vector2 By, float Seconds, float Phase)
{
    const float Degree = MathF.PI / 180, DriftOff = 140;

    /// <summary>How far through its round it is, 0 to 1.</summary>
    public float Round(double time)
    {
        double rounds = time / Seconds + Phase;
        return (float)(rounds - Math.Floor(rounds));
    }

    /// <param name="alpha">How much of it shows; some kinds take from that.</param>
    /// <returns>From the piece's own space to where it is now, its foot counted as 0.</returns>
    public Matrix3x2 Pose(Vector2 size, float turn, double time, float health, ref float alpha)
    {
        float round = Round(time), angle = round * MathF.Tau, lean = 0;
        Vector2 shift = default;
        switch (Kind)
        {
            case MovementKind.Sway:
                lean = MathF.Sin(angle) * By.X * Degree;
                break;
            case MovementKind.Swing:
                turn += MathF.Sin(angle) * By.X * Degree;
                break;
            case MovementKind.Spin:
                // Before the size: a wheel that is seen from the side stays an upright oval.
                return Matrix3x2.CreateRotation(turn + (health > 0 ? angle * By.X : 0)) * Matrix3x2.CreateScale(size);
            case MovementKind.Bob:
                shift = By * MathF.Sin(angle);
                break;
            case MovementKind.Drift:
                shift = By * MathF.Sin(angle) + new Vector2((1 - alpha) * (Phase < 0.5f ? -DriftOff : DriftOff), 0);
                break;
            case MovementKind.Swim:
                shift = By * MathF.Sin(angle) + new Vector2(0, MathF.Sin(angle * 12));
                size.X *= Math.Clamp(MathF.Cos(angle) * MathF.Sign(By.X) * 16, -1, 1);
                break;
            case MovementKind.Wander:
                shift = By * new Vector2(Restless(angle), Restless(angle * 2 + Phase * 40));
                alpha *= 0.65f + 0.35f * MathF.Sin(angle * 7);
                break;
            case MovementKind.Glint:
                shift = By * (round - 0.5f);
                alpha *= MathF.Sin(angle / 2);
                break;
            case MovementKind.Flow:
                shift = By * round;
                alpha *= Math.Min(1, MathF.Sin(angle / 2) * 2.5f);
                break;
            case MovementKind.Rise:
                shift = By * round + new Vector2(MathF.Sin(angle + Phase * 40) * 3, 0);
                size *= 0.45f + round;
                alpha *= Math.Min(round * 8, 1 - round * round);
                break;
            case MovementKind.Flicker:
                alpha *= 1 - By.X * (1 + Restless(angle * 3)) / 2;
                break;
            case MovementKind.Flame:
                size *= Vector2.One + By * new Vector2(Restless(angle * 2 + 1), Restless(angle * 3));
                lean = Restless(angle) * By.X;
                break;
            case MovementKind.Pulse:
                size *= Vector2.One + By * MathF.Sin(angle);
                break;
            case MovementKind.Burst:
                float left = 1 - health;
                shift = By * (1 - left * left * left);
                size *= Math.Min(0.4f + health * 4, 0.5f + left);
                // What stays in place is a flash, and must soon let one see what has healed.
                alpha *= Math.Min(health * 10, By == default ? left * left * left : Math.Min(1, left * 2));
                break;
        }
        var pose = new Matrix3x2(size.X, 0, -lean * size.Y, size.Y, 0, 0);
        if (turn != 0) pose *= Matrix3x2.CreateRotation(turn);
        pose.Translation = shift;
        return pose;
    }

    // Between -1 and 1, and not plainly a wave.
    static float Restless(float angle) => MathF.Sin(angle) * 0.65f + MathF.Sin(angle * 3 + 1.3f) * 0.35f;
}
