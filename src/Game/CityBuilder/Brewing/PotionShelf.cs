namespace Mirelglow;

/// <summary>The potions that were brewed stand over the cold cauldron.</summary>
public sealed class PotionShelf : Component
{
    public SpriteWidget? bottlePrefab;

    protected override void OnCreated()
    {
        if (bottlePrefab == null) return;
        foreach (var potion in Belonging.Potions)
        {
            var bottle = AddChild(Owner, bottlePrefab);
            bottle.SpriteName = potion.Sprite;
            bottle.Owner.Active = true;
        }
    }
}
