/*
 * Describes what can be asked for or given, each kind as fixed data: which thing, and how many.
 * The base class answers for a kind that overrides nothing, as those here: no description, never
 * enough, nothing taken or given.
 */
namespace Mirelglow;

/// <summary>An amount of something that recipes, buildings and quests ask for or give.</summary>
public abstract class Resource
{
    /// <summary>
    /// Null keeps it out of lists: Recipe passes over it, and ContainerPopup adds no line for it.
    /// </summary>
    public virtual string? GetDescription() => null;
    /// <summary>The player has so many times the amount.</summary>
    public virtual bool Fits(float count) => false;
    /// <summary>
    /// Does nothing unless a kind overrides it, so consuming such a resource leaves what the player
    /// holds unchanged.
    /// </summary>
    public virtual void Consume(float count) { }
    public virtual void Produce(float count) { }
}

public sealed class ResourceCollectable(CollectibleKind collectibleKind, int count) : Resource
{
    public readonly CollectibleKind collectibleKind = collectibleKind;
    public readonly int count = count;
}

public sealed class ResourceStars(int starsRequired) : Resource
{
    public readonly int starsRequired = starsRequired;
}

public sealed class ResourceSpell(SpellKind spellKind, int count) : Resource
{
    public readonly SpellKind spellKind = spellKind;
    public readonly int count = count;
}

/// <summary>For watching a film.</summary>
public sealed class ResourceAdReward(VideoAdsPlace adPlace, int rewardAmount) : Resource
{
    public readonly VideoAdsPlace adPlace = adPlace;
    public readonly int rewardAmount = rewardAmount;
}

public sealed class ResourceGoods(GoodsKind goodsType, int count) : Resource
{
    public readonly GoodsKind goodsType = goodsType;
    public readonly int count = count;
}

public sealed class ResourceBlueprint(int count) : Resource
{
    public readonly int count = count;
}

public sealed class ResourceRubies(int count) : Resource
{
    public readonly int count = count;
}
