using System.Collections;

namespace Glow;

/// <summary>A view of a kept list: walking over it makes no garbage.</summary>
public readonly struct Items<T> : IReadOnlyList<T>
{
    static readonly List<T> none = [];

    readonly List<T>? list;

    internal Items(List<T>? list) => this.list = list;

    public int Count => list?.Count ?? 0;
    public T this[int index] => (list ?? none)[index];

    public List<T>.Enumerator GetEnumerator() => (list ?? none).GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
