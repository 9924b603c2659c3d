using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Glow;

/// <summary>What one camera draws, put in order: sorting layer, order, queue, distance (far first), age.</summary>
public sealed class DrawList
{
    readonly List<Item> items = [];
    Vector3 eye, forward;
    bool isSorted;

    public Camera Camera { get; private set; } = null!;

    /// <param name="queue">Lower comes first. Panels number their draw calls 10 apart, so that effects fit between.</param>
    /// <param name="part">Handed back to the renderer when its turn comes.</param>
    /// <param name="sortingOrder">In place of the renderer's own, for parts between which others stand.</param>
    public void Add(Renderer renderer, int queue, int part = 0, int? sortingOrder = null)
    {
        var way = renderer.Owner.Position - eye;
        float distance = Camera.Sort == CameraSort.AlongView ? Vector3.Dot(way, forward) : way.Length();
        ulong layer = (ulong)SortingLayers.Index(renderer.SortingLayer);
        ulong order = (ulong)Math.Clamp((sortingOrder ?? renderer.SortingOrder) + (1 << 23), 0, (1 << 24) - 1);
        var item = new Item(layer << 56 | order << 32 | (uint)queue ^ 0x80000000u,
            (ulong)FarFirst(distance) << 32 | (uint)renderer.Id, renderer, part);
        if (isSorted && items.Count > 0 && item.CompareTo(items[^1]) < 0) isSorted = false;
        items.Add(item);
    }

    internal void Begin(Camera camera)
    {
        items.Clear();
        Camera = camera;
        eye = camera.Owner.Position;
        forward = Vector3.Transform(Vector3.UnitZ, camera.Owner.Rotation);
        isSorted = true;
    }

    internal ReadOnlySpan<Item> Sorted()
    {
        var all = CollectionsMarshal.AsSpan(items);
        if (!isSorted) all.Sort();
        return all;
    }

    /// <summary>Forgets the renderers, so that destroyed ones can go.</summary>
    internal void End() => items.Clear();

    // Floats compare like whole numbers once the sign is dealt with; turned round, the far ones come first.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint FarFirst(float distance)
    {
        uint bits = BitConverter.SingleToUInt32Bits(distance + 0f);
        return ~((bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000);
    }

    internal readonly record struct Item(ulong Place, ulong Depth, Renderer Renderer, int Part) : IComparable<Item>
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public int CompareTo(Item other) =>
            Place != other.Place ? (Place < other.Place ? -1 : 1) :
            Depth != other.Depth ? (Depth < other.Depth ? -1 : 1) : Part - other.Part;
    }
}
