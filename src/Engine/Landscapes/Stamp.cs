using System.Numerics;

namespace Glow;

/// <summary>One piece somewhere in a landscape.</summary>
public readonly record struct Stamp
{
    /// <summary>Where its foot stands.</summary>
    public Vector2 At { get; init; }
    public Vector2 Size { get; init; }

    /// <summary>Clockwise, in radians.</summary>
    public float Turn { get; init; }

    /// <summary>The y by which things are sorted.</summary>
    public float Depth { get; init; }
    public Look Healed { get; init; }
    public Look Ruined { get; init; }
    public Ramp Health { get; init; }

    /// <summary>It shows as far as all of these are met.</summary>
    public Stretch Conditions { get; init; }

    /// <summary>Triangles to which it is cut; none for the whole piece.</summary>
    public Stretch Corners { get; init; }
    public Blend Blend { get; init; }
    public Change Change { get; init; }
    public Movement Movement { get; init; }
}

/// <summary>A picture on the landscape's page.</summary>
/// <param name="Box">What it covers, seen from its foot.</param>
public readonly record struct Piece(Rect Box, Rect Pixels);

/// <param name="Tint">As #rrggbbaa.</param>
public readonly record struct Look(int Piece, uint Tint);

/// <summary>A corner of a cut stamp. Each heals in its own time, so that the border runs softly through the ground.</summary>
public readonly record struct Corner(Vector2 At, Ramp Health);

/// <summary>A part of one of the landscape's arrays.</summary>
public readonly record struct Stretch(int First, int Count);

/// <summary>Runs from 0 to 1 while a channel goes from one value to the other, upward or downward.</summary>
public readonly record struct Ramp(int Channel, float From, float To)
{
    public static readonly Ramp Always = new(0, -2000, -1000), Never = Always.Reversed;

    public Ramp Reversed => new(Channel, To, From);
    public float At(ReadOnlySpan<float> channels) => Math.Clamp((channels[Channel] - From) / (To - From), 0, 1);
}

/// <summary>How a stamp heals, comes and goes.</summary>
public enum Change
{
    /// <summary>The healed look fades in over the ruined one.</summary>
    Cover,

    /// <summary>The ruined look fades out as the healed one fades in: for pieces that one can see through.</summary>
    Mix,

    /// <summary>Covers, bounces while it heals, and pops up out of the ground.</summary>
    Pop,
}
