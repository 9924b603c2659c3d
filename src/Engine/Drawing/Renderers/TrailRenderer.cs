using System.Numerics;

namespace Glow;

/// <summary>The way that an object went during the last moments.</summary>
public sealed class TrailRenderer : LivingRenderer
{
    readonly Ribbon ribbon = new();
    // Oldest first.
    readonly List<(Vector3 Place, float Age)> places = [];

    /// <summary>Scaled time for which a place is remembered.</summary>
    public float Seconds = 0.5f;
    public float StartWidth = 0.5f, EndWidth;

    /// <summary>At the object and at the far end; both multiply with the renderer's colour.</summary>
    public Color StartColor = Color.White, EndColor = Color.White.WithAlpha(0);
    public bool Emitting = true;

    public override Bounds Bounds
    {
        get
        {
            var bounds = new Bounds(Owner.Position, new(Math.Max(StartWidth, EndWidth)));
            foreach (var (place, _) in places) bounds.Encapsulate(place);
            return bounds;
        }
    }

    internal override void Step(float seconds)
    {
        int old = 0;
        for (int i = 0; i < places.Count; i++)
        {
            places[i] = (places[i].Place, places[i].Age + seconds);
            if (places[i].Age > Seconds) old = i + 1;
        }
        places.RemoveRange(0, old);
        var now = Owner.Position;
        if (Emitting && (places.Count == 0 || places[^1].Place != now)) places.Add((now, 0));
    }

    protected internal override void Draw(Canvas2D canvas, int part)
    {
        if (places.Count < 2 || !Detail.Current.HasTrails) return;
        var (tint, blend) = Look();
        var now = Owner.Position;
        canvas.SetObject(Matrix4x4.CreateTranslation(now));
        ribbon.Clear();
        for (int i = places.Count - 1; i >= 0; i--) ribbon.Add(new(places[i].Place.X - now.X, places[i].Place.Y - now.Y));
        ribbon.Draw(canvas, StartWidth, EndWidth, StartColor * tint, EndColor * tint, false, blend);
    }
}
