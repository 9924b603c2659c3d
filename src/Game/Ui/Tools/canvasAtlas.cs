/*
 * Finds sprites by name through a dictionary that is filled from the list on request, and again
 * whenever it has fewer entries than the list. Empty and unknown names log an error and give null.
 */
namespace Mirelglow;

/// <summary>Sprites by name for the canvas.</summary>
public sealed class canvasAtlas : Component
{
    public List<Sprite> sprites = [];
    readonly Dictionary<string, Sprite> dict = [];

    public Dictionary<string, Sprite> GetSprites()
    {
        if (dict.Count >= sprites.Count) return dict;
        dict.Clear();
        // Of two sprites with one name, the earlier in the list stays.
        foreach (var sprite in sprites)
            if (sprite != null && !dict.TryAdd(sprite.Name, sprite)) Log.Warning("Sprite already exists in dict:" + sprite.Name);
        return dict;
    }

    public Sprite? GetSprite(string name)
    {
        if (string.IsNullOrEmpty(name)) Log.Error("Empty sprite!");
        else if (GetSprites().TryGetValue(name, out var sprite)) return sprite;
        else Log.Error("Sprite not found:" + name);
        return null;
    }
}
