/*
 * Builds amounts of things as Resource values, one subclass for each sort, so code that takes a
 * Resource need not know which sort it holds. Kind and count go to the constructor as they are,
 * with no check here on zero or negative counts.
 */
namespace Mirelglow;

public abstract partial class CitybuilderVocabulary
{
    public static Resource Resource(CollectibleKind resource, int count) => new ResourceCollectable(resource, count);
    public static Resource Stars(int starsRequired) => new ResourceStars(starsRequired);
    public static Resource Spell(SpellKind spellKind, int count) => new ResourceSpell(spellKind, count);
    public static Resource AdvertisementReward(VideoAdsPlace adPlace, int rewardAmount) => new ResourceAdReward(adPlace, rewardAmount);
    public static Resource Goods(GoodsKind goodsType, int count) => new ResourceGoods(goodsType, count);
    public static Resource Blueprints(int count) => new ResourceBlueprint(count);
    public static Resource Rubies(int count) => new ResourceRubies(count);
}
