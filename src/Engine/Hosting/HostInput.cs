using System.Numerics;

namespace Glow;

/// <summary>
/// A player's hands in a test. All goes the way of real input, and each call runs the frames it takes: when it returns,
/// the game has seen it.
/// </summary>
public sealed class HostInput
{
    readonly Host host;
    Vector2 position;

    internal HostInput(Host host) => this.host = host;

    /// <summary>Presses and releases the middle of an object or component. Fails, naming what lies in front, when it is covered.</summary>
    public void Tap(Entity target)
    {
        var point = PlaceOf(target);
        CheckReach(target, point);
        Tap(point.X, point.Y);
    }

    /// <summary>Presses and releases the immediate-mode control that shows this text.</summary>
    public void Tap(string caption)
    {
        var point = host.State<GuiPass>().PlaceOf(caption) ?? throw new InvalidOperationException($"No control shows \"{caption}\".");
        Tap(point.X, point.Y);
        host.Run();
    }

    public void Tap(float x, float y)
    {
        Press(x, y);
        host.Run(2);
        Release();
    }

    public void Drag(Entity from, Entity to, int frames = 6)
    {
        var start = PlaceOf(from);
        CheckReach(from, start);
        Drag(start, PlaceOf(to), frames);
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 6)
    {
        Press(from.X, from.Y);
        for (int i = 1; i <= frames; i++)
        {
            var point = Vector2.Lerp(from, to, (float)i / frames);
            Move(point.X, point.Y);
        }
        Release();
    }

    /// <summary>A whole stroke between two frames, as a slow machine sees it.</summary>
    public void Flick(IReadOnlyList<Vector2> way)
    {
        host.Queue(InputEvent.Down(way[0].X, way[0].Y));
        foreach (var point in way) host.Queue(InputEvent.Move(point.X, point.Y));
        position = way[^1];
        Release();
    }

    public void Press(float x, float y)
    {
        position = new Vector2(x, y);
        Send(InputEvent.Move(x, y), InputEvent.Down(x, y));
    }

    public void Move(float x, float y)
    {
        position = new Vector2(x, y);
        Send(InputEvent.Move(x, y));
    }

    public void Release() => Send(InputEvent.Up(position.X, position.Y));

    /// <summary>About 0.1 per notch.</summary>
    public void Wheel(float amount) => Send(new InputEvent(InputKind.Wheel) { Y = amount });

    public void Key(Key key, bool control = false, bool alt = false, bool shift = false)
    {
        Span<(Key Key, bool Held)> modifiers = [(Glow.Key.LeftControl, control), (Glow.Key.LeftAlt, alt), (Glow.Key.LeftShift, shift)];
        foreach (var (modifier, held) in modifiers)
            if (held) host.Queue(InputEvent.KeyPress(modifier));
        Send(InputEvent.KeyPress(key));
        foreach (var (modifier, held) in modifiers)
            if (held) host.Queue(InputEvent.KeyRelease(modifier));
        host.Queue(InputEvent.KeyRelease(key));
    }

    public void Text(string text) => Send(new InputEvent(InputKind.Text) { Text = text });
    public void Compose(string text) => Send(new InputEvent(InputKind.Composition) { Text = text });
    public void Back() => Key(Glow.Key.Escape);

    void Send(params ReadOnlySpan<InputEvent> events)
    {
        foreach (var change in events) host.Queue(change);
        host.Run();
    }

    /// <summary>The middles of all things in the window that a press there would reach.</summary>
    public List<Vector2> Reachable()
    {
        var points = new List<Vector2>();
        foreach (var collider in host.World.Active<SceneCollider>().ToArray())
            if (Find(collider.Owner) is { X: >= 0, Y: >= 0 } point && point.X < Screen.Width && point.Y < Screen.Height
                && host.Pointer.TargetAt(point) as SceneObject == collider.Owner)
                points.Add(point);
        points.AddRange(host.State<GuiPass>().Middles);
        return points;
    }

    /// <summary>Its middle, in the window's pixels.</summary>
    public static Vector2 PlaceOf(Entity target)
    {
        var placed = target as SceneObject ?? (target as Component)?.Owner
            ?? throw new ArgumentException($"{target} has no place on the screen.");
        return Find(placed) ?? throw new InvalidOperationException($"No camera shows {placed}.");
    }

    static Vector2? Find(SceneObject placed)
    {
        var middle = placed.Get<SceneCollider>() is { } collider ? placed.ToWorld(new Vector3(collider.Offset, 0)) : placed.Position;
        if (placed.InterfaceRoot() is { } root) return root.WorldToScreen(middle);
        return Camera.ForLayer(placed.Layer)?.WorldToScreen(middle).AsVector2();
    }

    void CheckReach(Entity target, Vector2 point)
    {
        var wanted = target as SceneObject ?? ((Component)target).Owner;
        // Who has no collider reads the pointer itself, as the level's board does.
        if (host.Pointer.TargetAt(point) is not { } front) return;
        if (front is SceneObject hit && (hit.IsBelow(wanted) || wanted.IsBelow(hit))) return;
        throw new InvalidOperationException($"{target} cannot be reached at {point}: {front} lies in front.");
    }
}
