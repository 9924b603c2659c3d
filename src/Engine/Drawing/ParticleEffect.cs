using System.Numerics;

namespace Glow;

public enum EmissionShape { Point, Circle, Ring, Box, Cone }

/// <summary>
/// Many small sprites that fly and fade. Counts and ends follow from the settings alone, with or without a window;
/// looks come from the effects' random numbers. Times are scaled seconds.
/// </summary>
public sealed class ParticleEffect : Renderer
{
    public Sprite? Sprite;
    /// <summary>How long it emits; a looping effect begins again.</summary>
    public float Duration = 1;
    public bool Loop;
    public bool PlayOnStart = true;
    public float StartDelay;
    /// <summary>Particles for each second while it emits.</summary>
    public float Rate;
    /// <summary>Particles at once at the start of each round.</summary>
    public int Burst;
    public int MaxParticles = 1000;

    /// <summary>Least and most of each; a particle draws its own value between.</summary>
    public Vector2 Life = new(1), Speed = new(1), StartSize = new(1), StartAngle = new(0), Spin = new(0);
    public Color StartColor = Color.White, StartColor2 = Color.White;

    /// <summary>Over a particle's life: factors and colours at its start, middle and end.</summary>
    public Vector3 SizeOverLife = new(1), SpeedOverLife = new(1);
    public Color ColorAtStart = Color.White, ColorAtMiddle = Color.White, ColorAtEnd = Color.White.WithAlpha(0);

    /// <summary>World units for each second squared.</summary>
    public Vector2 Gravity;
    public EmissionShape Shape;
    /// <summary>Radius, or half the box.</summary>
    public Vector2 ShapeSize = new(0.5f);
    /// <summary>Where a cone points and how wide it opens, in degrees; 0 is right, 90 up.</summary>
    public float Direction = 90, Spread = 360;
    /// <summary>Particles stay where they were emitted when the object moves.</summary>
    public bool WorldSpace = true;
    /// <summary>Adds light instead of covering.</summary>
    public bool Additive;
    /// <summary>Turned to where they fly.</summary>
    public bool FaceDirection;

    public bool Emitting { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int Count => throw new NotImplementedException();
    public bool IsPlaying => throw new NotImplementedException();
    /// <summary>Still emitting, or particles are left.</summary>
    public bool IsAlive => throw new NotImplementedException();

    /// <summary>Each can include the effects on child objects.</summary>
    public void Play(bool withChildren = true) => throw new NotImplementedException();
    /// <summary>Ends the emission; what flies lives on.</summary>
    public void Stop(bool withChildren = true) => throw new NotImplementedException();
    public void Pause(bool withChildren = true) => throw new NotImplementedException();
    public void Clear(bool withChildren = true) => throw new NotImplementedException();
    public void Emit(int count) => throw new NotImplementedException();
    /// <summary>Moves on by a time of the caller's choice: paused effects can run on real time.</summary>
    public void Advance(float seconds, bool withChildren = true) => throw new NotImplementedException();

    public override Bounds Bounds => throw new NotImplementedException();
    protected internal override void Draw(Canvas2D canvas, int part) => throw new NotImplementedException();
}
