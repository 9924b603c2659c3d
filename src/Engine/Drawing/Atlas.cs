namespace Glow;

/// <summary>Sprites by name, exact and case-sensitive. A missing name is an ordinary answer: it draws nothing.</summary>
public sealed class Atlas(string name)
{
    readonly Dictionary<string, Sprite> sprites = new(StringComparer.Ordinal);
    readonly List<string> names = [];

    /// <summary>The sprites of an atlas file on the textures of its pages.</summary>
    public static Atlas From(AtlasFile file, IReadOnlyList<Texture> pages)
    {
        var atlas = new Atlas(file.Name);
        foreach (var picture in file.Pictures)
            atlas.Add(new Sprite
            {
                Name = picture.Name,
                Texture = pages[picture.Page],
                Area = new(picture.Area.Left, picture.Area.Top, picture.Area.Width, picture.Area.Height),
                Size = picture.Size,
                Pivot = picture.Pivot,
                Border = picture.Border,
                Inset = picture.Inset,
                PixelsPerUnit = picture.PixelsPerUnit,
            });
        return atlas;
    }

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
