namespace Glow;

/// <summary>Sprites by name, exact and case-sensitive. A missing name is an ordinary answer: it draws nothing.</summary>
public sealed class Atlas(string name)
{
    readonly Dictionary<string, Sprite> sprites = new(StringComparer.Ordinal);
    readonly List<string> names = [];

    public string Name => name;

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<string> Names => names;

    public bool Has(string? sprite) => sprite != null && sprites.ContainsKey(sprite);
    public Sprite? Get(string? sprite) => sprite == null ? null : sprites.GetValueOrDefault(sprite);

    public void Add(Sprite sprite)
    {
        if (!sprites.ContainsKey(sprite.Name)) names.Add(sprite.Name);
        sprites[sprite.Name] = sprite;
    }

    public override string ToString() => name;
}
