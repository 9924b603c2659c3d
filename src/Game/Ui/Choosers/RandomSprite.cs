/*
 * On creation, puts one sprite of a list on the renderer, avoiding the stored last index where
 * possible; without a renderer nothing is drawn or stored.
 */
namespace Mirelglow;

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
