using System.Numerics;

namespace Glow;

public enum EmissionShape { Point, Circle, Ring, Box }

/// <summary>
/// Many small sprites that fly and fade. Counts and ends follow from the settings alone, with or without a window;
/// looks come from the effects' random numbers. Times are scaled seconds.
/// </summary>
public sealed class ParticleEffect : LivingRenderer
{
    // The golden ratio spreads lifetimes evenly without chance, so that an effect always ends at the same time.
    const float Golden = 0.618034f;
    const float Tolerance = (float)ClockState.Tolerance;

    Particle[] particles = [];
    int count, started;
    // Places are counted from where the first one came from: far from the world's centre they would be rough.
    Vector3 origin;
    float time, due;
    bool isPlaying, isPaused;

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

    /// <summary>Off keeps the effect running without new particles.</summary>
    public bool Emitting = true;

    /// <summary>Least and most of each; a particle has its own value between. Sizes are world units, angles degrees.</summary>
    public Vector2 Life = new(1), Speed = new(1), StartSize = new(1), StartAngle, Spin;

    /// <summary>Each particle's colour lies between the two.</summary>
    public Color StartColor = Color.White, StartColor2 = Color.White;

    /// <summary>Over a particle's life: factors and colours at its start, middle and end.</summary>
    public Vector3 SizeOverLife = new(1), SpeedOverLife = new(1);
    public Color ColorAtStart = Color.White, ColorAtMiddle = Color.White, ColorAtEnd = Color.White.WithAlpha(0);

    /// <summary>World units for each second squared.</summary>
    public Vector2 Gravity;
    public EmissionShape Shape;

    /// <summary>Radius, or half the box.</summary>
    public Vector2 ShapeSize = new(0.5f);

    /// <summary>Where particles fly and how far they spread, in degrees; 0 is right, 90 up.</summary>
    public float Direction = 90, Spread = 360;

    /// <summary>They fly away from the middle of the shape instead.</summary>
    public bool Outward;

    /// <summary>Particles stay where they were emitted when the object moves.</summary>
    public bool WorldSpace = true;

    /// <summary>Adds light instead of covering.</summary>
    public bool Additive;

    /// <summary>Turned to where they fly.</summary>
    public bool FaceDirection;

    public int Count => count;
    public bool IsPlaying => isPlaying && !isPaused;

    /// <summary>Still emitting, or particles are left.</summary>
    public bool IsAlive => isPlaying || count > 0;

    /// <summary>Starts from the beginning, or goes on after a pause.</summary>
    public void Play(bool withChildren = true)
    {
        if (!isPaused || !isPlaying) (time, due, started) = (-StartDelay, 0, 0);
        (isPlaying, isPaused) = (true, false);
        if (withChildren) ForChildren(static effect => effect.Play(false));
    }

    /// <summary>Ends the emission; what flies lives on.</summary>
    public void Stop(bool withChildren = true)
    {
        isPlaying = false;
        if (withChildren) ForChildren(static effect => effect.Stop(false));
    }

    public void Pause(bool withChildren = true)
    {
        isPaused = true;
        if (withChildren) ForChildren(static effect => effect.Pause(false));
    }

    public void Clear(bool withChildren = true)
    {
        count = 0;
        if (withChildren) ForChildren(static effect => effect.Clear(false));
    }

    public void Emit(int amount)
    {
        amount = Math.Min(amount, MaxParticles - count);
        if (amount <= 0) return;
        if (count + amount > particles.Length) Array.Resize(ref particles, Math.Min(MaxParticles, Math.Max(32, (count + amount) * 2)));
        var place = WorldSpace ? Owner.WorldMatrix : Matrix4x4.Identity;
        if (WorldSpace)
        {
            if (count == 0) origin = place.Translation;
            place.Translation -= origin;
        }
        for (int i = 0; i < amount; i++) particles[count++] = NewParticle(place);
    }

    /// <summary>Moves on by a time of the caller's choice: paused effects can run on real time.</summary>
    public void Advance(float seconds, bool withChildren = true)
    {
        if (withChildren) AdvanceChildren(seconds);
        Move(seconds);
        if (isPlaying) EmitFor(seconds);
    }

    // Apart, because its action makes garbage and the frame never needs it.
    void AdvanceChildren(float seconds) => ForChildren(effect => effect.Advance(seconds, false));

    public override Bounds Bounds
    {
        get
        {
            var start = new Bounds(default, new(ShapeSize * 2 + new Vector2(StartSize.Y), 0)).Transformed(Owner.WorldMatrix);
            if (count == 0) return start;
            var bounds = Bounds.Between(new(float.MaxValue), new(float.MinValue));
            for (int i = 0; i < count; i++)
            {
                var place = new Vector3(particles[i].Place, 0);
                var half = new Vector3(particles[i].Size / 2);
                bounds.Encapsulate(place - half);
                bounds.Encapsulate(place + half);
            }
            return Bounds.Union(start,
                WorldSpace ? Bounds.Between(bounds.Min + origin, bounds.Max + origin) : bounds.Transformed(Owner.WorldMatrix));
        }
    }

    internal override void Step(float seconds)
    {
        if (!isPaused) Advance(seconds, false);
    }

    protected internal override void OnCreated()
    {
        if (PlayOnStart) Play(false);
    }

    protected internal override void Draw(Canvas2D canvas, int part)
    {
        if (count == 0 || Sprite is not { } sprite) return;
        var (tint, blend) = Look();
        if (Additive) blend = Blend.Additive;
        if (WorldSpace) canvas.SetObject(Matrix4x4.CreateTranslation(origin));
        var area = sprite.Area;
        var shape = sprite.WorldSize / Math.Max(sprite.WorldSize.X, sprite.WorldSize.Y) / 2;
        Span<Vector2> corners = stackalloc Vector2[4];
        ReadOnlySpan<Vector2> pixels = [new(area.X, area.Top), new(area.X, area.Y), new(area.Right, area.Y), new(area.Right, area.Top)];
        Span<Color> colors = stackalloc Color[4];
        float share = Detail.Current.ParticleShare;
        for (int i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            if (p.Rank >= share) continue;
            float age = p.Age / p.Life, size = p.Size * Over(SizeOverLife, age);
            float angle = FaceDirection ? MathF.Atan2(p.Velocity.Y, p.Velocity.X) : p.Angle;
            var (sin, cos) = MathF.SinCos(angle);
            Vector2 right = new Vector2(cos, sin) * size * shape.X, up = new Vector2(-sin, cos) * size * shape.Y;
            (corners[0], corners[1], corners[2], corners[3]) =
                (p.Place - right - up, p.Place - right + up, p.Place + right + up, p.Place + right - up);
            var life = age < 0.5f ? Color.Lerp(ColorAtStart, ColorAtMiddle, age * 2) : Color.Lerp(ColorAtMiddle, ColorAtEnd, age * 2 - 1);
            colors.Fill(p.Color * life * tint);
            canvas.Quad(sprite.Texture, corners, pixels, colors, blend);
        }
    }

    void Move(float seconds)
    {
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life - Tolerance) continue;
            p.Velocity += Gravity * seconds;
            p.Place += p.Velocity * (Over(SpeedOverLife, p.Age / p.Life) * seconds);
            p.Angle += p.Spin * seconds;
            if (kept != i) particles[kept] = p;
            kept++;
        }
        count = kept;
    }

    void EmitFor(float seconds)
    {
        float before = time;
        time += seconds;
        while (isPlaying && time > 0)
        {
            if (before <= 0 && Emitting) Emit(Burst);
            float until = Math.Min(time, Duration);
            due += Rate * Math.Max(0, until - Math.Max(before, 0));
            int whole = (int)(due + Tolerance);
            due -= whole;
            if (Emitting) Emit(whole);
            if (time < Duration - Tolerance) return;
            if (!Loop || Duration <= 0) isPlaying = false;
            (before, time) = (0, time - Duration);
        }
    }

    Particle NewParticle(in Matrix4x4 place)
    {
        var random = Rng.Effects;
        var start = Shape switch
        {
            EmissionShape.Circle => Turned(random.Range(0f, 360f)) * MathF.Sqrt(random.Range(0f, 1f)) * ShapeSize,
            EmissionShape.Ring => Turned(random.Range(0f, 360f)) * ShapeSize,
            EmissionShape.Box => new(random.Range(-ShapeSize.X, ShapeSize.X), random.Range(-ShapeSize.Y, ShapeSize.Y)),
            _ => default,
        };
        var way = Outward && start != default ? Vector2.Normalize(start) : Turned(Direction + random.Range(-Spread / 2, Spread / 2));
        float lifePart = ++started * Golden % 1;
        var world = new Matrix3x2(place.M11, place.M12, place.M21, place.M22, place.M41, place.M42);
        return new Particle
        {
            Rank = (started - 1) * Golden * Golden % 1,
            Life = Math.Max(0.001f, Life.X + (Life.Y - Life.X) * lifePart),
            Place = Vector2.Transform(start, world),
            Velocity = Vector2.TransformNormal(way, world) * random.Range(Speed.X, Speed.Y),
            Size = random.Range(StartSize.X, StartSize.Y) * MathF.Sqrt(MathF.Abs(world.M11 * world.M22 - world.M12 * world.M21)),
            Angle = float.DegreesToRadians(random.Range(StartAngle.X, StartAngle.Y)),
            Spin = float.DegreesToRadians(random.Range(Spin.X, Spin.Y)),
            Color = Color.Lerp(StartColor, StartColor2, random.Range(0f, 1f)),
        };
    }

    void ForChildren(Action<ParticleEffect> act)
    {
        foreach (var effect in Owner.AllInChildren<ParticleEffect>(inactiveToo: true))
            if (effect != this) act(effect);
    }

    static float Over(Vector3 values, float age) =>
        age < 0.5f ? values.X + (values.Y - values.X) * age * 2 : values.Y + (values.Z - values.Y) * (age * 2 - 1);

    static Vector2 Turned(float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(cos, sin);
    }

    struct Particle
    {
        public Vector2 Place, Velocity;
        public float Age, Life, Size, Angle, Spin;
        public Color Color;
        /// <summary>From 0 to 1: the higher, the sooner less detail leaves it out.</summary>
        public float Rank;
    }
}
