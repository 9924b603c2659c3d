namespace Glow;

/// <summary>Sprites by name, exact and case-sensitive. A missing name is an ordinary answer: it draws nothing.</summary>
public sealed class Atlas(string name)
{
    readonly Dictionary<string, Sprite> sprites = new(StringComparer.Ordinal);
    readonly List<string> names = [];

    /// <summary>Reads the index only; each page is loaded when one of its sprites is first drawn.</summary>
    public static Atlas Read(string path)
    {
        AtlasFile file = AtlasFile.Read(path);
        var atlas = new Atlas(file.Name);
        Texture[] pages = [.. file.Pages.Select(page => new Texture(page.Width, page.Height, page.Load) { Name = Path.GetFileName(page.Path) })];
        foreach (AtlasPicture picture in file.Pictures)
            atlas.Add(new Sprite
            {
                Name = picture.Name,
                Texture = pages[picture.Page],
                Area = new(picture.Area.Left, picture.Area.Top, picture.Area.Width, picture.Area.Height),
                Size = picture.Size,
                Pivot = picture.Pivot,
                Border = picture.Border,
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
