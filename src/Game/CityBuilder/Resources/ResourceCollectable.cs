/*
 * Ties a collectible to what the player holds of it and to the village's room for it.
 * ResourcePieces does the rounding; the elements listed in RawResource also get a sound, tooltips
 * and an icon.
 */
namespace Mirelglow;

public sealed class ResourceCollectable(CollectibleKind kind, int count) : ResourcePieces(count)
{
    readonly RawResource? raw = RawResource.Of(kind);

    public CollectibleKind GetKind() => kind;

    protected override int Held => CitybuilderInterface.GetCollectibleCount(kind);
    protected override string KindName => EnumText.Name(kind);
    protected override void Add(int amount) => CitybuilderInterface.AddCollectible(kind, amount);

    /// <summary>
    /// All or nothing: 10 at 0.25 times is 2 pieces, and with 99 held of 100 both are refused.
    /// </summary>
    public override bool CanBeGiven(float times) =>
        base.CanBeGiven(times) && Held + WholePieces(times) <= The.buildingManager.GetResourceCapacity(kind);

    public override void Produce(float times)
    {
        base.Produce(times);
        if (raw == null) return;
        // Rounded as in the base call, so the tooltip names the amount that was added.
        int amount = WholePieces(times);
        SoundCandyManager.instance?.PlayOnKill(ItemKind.Normal, raw.Color);
        foreach (var slot in The.buildingManager.GetSlotsOfType(raw.Producer))
            slot.ShowTooltip(Localization.Format("ProducedAmount", amount, raw.Tag), kind, amount);
    }

    public override string GetDescription() => raw?.InWords(count) ?? base.GetDescription();
    /// <summary>
    /// Other collectibles show a ruby, so Recipe.IsRubyRecipe is true for a recipe that asks for
    /// one.
    /// </summary>
    public override string GetIconName() => raw?.IconName ?? RubyIcon;
}

/// <summary>What a collectible looks like when it flies or stands in a list.</summary>
[Data]
public sealed class ResourcePrefabEntry
{
    public CollectibleKind resource;
    public SceneObject? prefab;
}
