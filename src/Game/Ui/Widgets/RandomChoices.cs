namespace Mirelglow;

/// <summary>A choice that differs from the last one, also after a restart.</summary>
static class FreshChoice
{
    /// <param name="key">Where the last choice is kept.</param>
    /// <param name="threshold">How often it may draw again.</param>
    public static int Make(int count, string key, int threshold)
    {
        int before = Store.Get(key, -1), choice = Rng.Effects.Range(0, count);
        for (int i = 0; i < threshold && choice == before && count > 1; i++) choice = Rng.Effects.Range(0, count);
        Store.Set(key, choice);
        return choice;
    }
}

/// <summary>Switches one of its objects on.</summary>
public sealed class RandomGameObjectEnabler : Component
{
    public SceneObject[] allGameObjects = [];
    public string choiceSaveName = "nonRepeatingRandChoice";
    public int treshold = 100;

    protected override void OnCreated()
    {
        if (allGameObjects.Length == 0) Log.Error($"[{Name}] - No gameObjects to select from !");
        else allGameObjects[FreshChoice.Make(allGameObjects.Length, choiceSaveName, treshold)].Active = true;
    }
}

/// <summary>Shows one of its sprites.</summary>
public sealed class RandomSprite : Component
{
    public SpriteRenderer? spriteRenderer;
    public Sprite[] allSprites = [];
    public string choiceSaveName = "nonRepeatingRandSpriteChoice";
    public int treshold = 100;

    protected override void OnCreated()
    {
        if (allSprites.Length == 0) Log.Error($"[{Name}] - No gameObjects to select from !");
        else if (spriteRenderer != null) spriteRenderer.Sprite = allSprites[FreshChoice.Make(allSprites.Length, choiceSaveName, treshold)];
    }
}
