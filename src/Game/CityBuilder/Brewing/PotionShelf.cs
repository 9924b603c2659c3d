using System.Numerics;

namespace Mirelglow;

/// <summary>The potions that were brewed stand over the cold cauldron.</summary>
public sealed class PotionShelf : Component
{
    public SpriteWidget? bottlePrefab;
    public float pitch = 102;

    protected override void OnCreated()
    {
        if (bottlePrefab == null) return;
        var potions = Belonging.Potions.ToList();
        foreach (var (index, potion) in potions.Index())
        {
            var bottle = AddChild(Owner, bottlePrefab);
            bottle.Owner.LocalPosition = new Vector3((index - (potions.Count - 1) / 2f) * pitch, 0, 0);
            bottle.SpriteName = potion.Sprite;
            bottle.Owner.Active = true;
        }
    }
}
