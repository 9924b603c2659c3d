/*
 * Indexes a list of sprites by name and puts the one asked for on a widget. The index is built on
 * creation, so later changes to the list count only after CreateAtlas runs again.
 */
namespace Mirelglow;

/// <summary>Shows one of its sprites by name.</summary>
public sealed class Sprite2DList : Component
{
    public Sprite2DWidget? sprite2d;
    /// <summary>What was asked for last.</summary>
    public string spriteName = "";
    public bool rebuildAtlas;
    public List<Sprite> sprites = [];

    readonly Dictionary<string, Sprite> spritesDics = [];

    protected override void OnCreated() => CheckAtlas();

    public void CheckAtlas()
    {
        if (rebuildAtlas || spritesDics.Count == 0 && sprites.Count > 0) CreateAtlas();
    }

    public void CreateAtlas()
    {
        spritesDics.Clear();
        // Of two sprites with one name the first stays, and the second is only logged.
        foreach (var sprite in sprites)
            if (sprite != null && !spritesDics.TryAdd(sprite.Name, sprite)) Log.Error("Atlas 2d already contains sprite:" + sprite.Name);
    }

    public void SetSprite(string name)
    {
        if (sprite2d == null) return;
        spriteName = name;
        // An unknown name gives null, which clears the widget's sprite.
        sprite2d.Sprite = spritesDics.GetValueOrDefault(name);
    }
}
