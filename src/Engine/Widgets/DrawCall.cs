namespace Glow;

/// <summary>Neighbouring widgets that go out together. Effects fit between two calls: their queues lie 10 apart.</summary>
public sealed class DrawCall
{
    public int Queue { get; internal set; }
    internal object? Picture { get; set; }
    internal int First { get; set; }
    internal int Count { get; set; }

    public override string ToString() => $"draw call {Queue}";
}
