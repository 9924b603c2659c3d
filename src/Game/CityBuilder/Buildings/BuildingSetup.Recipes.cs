/*
 * Holds the village's recipes as one table, which the BuildingSetup constructor passes to
 * InitRecipes, where each is filed under its id. The helpers above the table turn a count into a
 * Resource, so that a row reads as a price list, and the building table uses several of them for
 * its own prices. Buildings and the workshop refer to a recipe only by its id string, so an id
 * changed here must be changed there too.
 */
namespace Mirelglow;

using static CollectibleKind;

public sealed partial class BuildingSetup
{
    /// <summary>
    /// In seconds: Hour is 60 * 60 = 3600. The building table counts its construction times with
    /// the same two constants.
    /// </summary>
    const int Minute = 60, Hour = 60 * Minute;

    /// <summary>
    /// The helpers' names differ from the kinds they count: Earth is StoneElement, roots are keys,
    /// Wanderers are MagicBeast and Crumbs are MagicBook.
    /// </summary>
    static Resource Air(int count) => Resource(AirElement, count);
    static Resource Fire(int count) => Resource(FireElement, count);
    static Resource Water(int count) => Resource(WaterElement, count);
    static Resource Earth(int count) => Resource(StoneElement, count);
    static Resource GreenRoots(int count) => Resource(KeyGreen, count);
    static Resource RedRoots(int count) => Resource(KeyRed, count);
    static Resource Wanderers(int count) => Resource(MagicBeast, count);
    static Resource Crumbs(int count) => Resource(MagicBook, count);
    static Resource One(CollectibleKind ingredient) => Resource(ingredient, 1);

    /// <param name="id">Says whether it is a potion or a spell.</param>
    static Recipe ForStory(string id, params Resource[] price) => Recipe(id, 0, price, null);
    /// <summary>
    /// Costs nothing and runs for 3600 seconds, so "wood1" gives 50 air for each run of an hour.
    /// </summary>
    static Recipe Hourly(string id, Resource product) => Recipe(id, Hour, null, [product]);
    /// <summary>
    /// Takes no time and gives exactly one booster. Two ids can lead to the same booster:
    /// "boosterJoker" asks 15 rubies, "boosterJokerResources" 25 each of earth, air and fire.
    /// </summary>
    static Recipe ForBooster(string id, SpellKind booster, params Resource[] price) => Recipe(id, 0, price, [Spell(booster, 1)]);

    /// <summary>
    /// The order of the rows doesn't matter, but ids must differ, because a later row with the same
    /// id replaces the earlier one without a message. "planks" is the row that has a price, a time
    /// and a product together: 10 air become 10 planks after 60 seconds.
    /// </summary>
    static Recipe[] AllRecipes() =>
    [
        ForStory("calmingPotion", Air(5), Stars(3)),
        ForStory("dinnerPotion", One(OrangeJuice), Air(60), Stars(12)),
        ForStory("cleaningMagic", Air(120), RedRoots(10), GreenRoots(25), Wanderers(100), Stars(23)),
        ForStory("fireMagic", Fire(220), GreenRoots(10), One(CoalDust), Stars(9)),
        ForStory("growthPotion", Water(420), RedRoots(11), GreenRoots(17), Wanderers(175), Stars(50)),
        ForStory("shrinkPotion", Water(240), GreenRoots(18), Resource(KeyBlue, 6), One(TestTube), Stars(30)),
        ForStory("gluePotion", Air(130), Earth(215), GreenRoots(10), Wanderers(18), Stars(18)),
        ForStory("glue2Potion", Air(98), RedRoots(10), Wanderers(90), Crumbs(37), Stars(40)),
        ForStory("foodMagic", Earth(220), Water(72), Wanderers(50), Crumbs(37), Stars(30)),
        ForStory("rainbowMagic", Water(80), Fire(20), Wanderers(30), Crumbs(8), One(WaterfallDroplet)),
        ForStory("duplicationMagic", Crumbs(35), One(ReflectionVial)),
        ForStory("cloneMagic", Crumbs(20), Air(20), Water(100), Wanderers(30), One(Elements)),
        ForStory("removeCloneMagic", Water(80), GreenRoots(10), One(CactusSpikes)),
        ForStory("duplication2Magic", Crumbs(10), GreenRoots(4), RedRoots(4), One(ReflectionVial)),
        ForStory("removeClone2Magic", Water(140), Crumbs(10), Wanderers(50), One(CactusSpikes)),
        ForStory("unlockMagic", Wanderers(20), RedRoots(10), GreenRoots(10), Earth(200), Air(20), Water(20), Fire(20), One(HareTail)),
        ForStory("glue3Potion", Wanderers(100), Crumbs(50), RedRoots(10), GreenRoots(10), Earth(200),
            Air(100), Water(100), Fire(100), One(LemonJuice)),

        Hourly("wood1", Air(50)),
        Hourly("stone1", Earth(50)),
        Hourly("iron1", Fire(50)),
        Hourly("coal1", Water(50)),
        Recipe("planks", Minute, [Air(10)], [Goods(GoodsKind.Planks, 10)]),

        ForBooster("boosterJoker", SpellKind.Joker, Rubies(15)),
        ForBooster("boosterShuffle", SpellKind.Shuffle, Rubies(10)),
        ForBooster("boosterMega", SpellKind.Mega, Rubies(20)),
        ForBooster("boosterKiller", SpellKind.Killer, Rubies(25)),
        ForBooster("boosterAddMoves", SpellKind.AddMoves, Rubies(15)),
        ForBooster("boosterJokerResources", SpellKind.Joker, Earth(25), Air(25), Fire(25)),
        ForBooster("boosterShuffleResources", SpellKind.Shuffle, Earth(25), Air(25)),
        ForBooster("boosterMegaResources", SpellKind.Mega, Earth(25), Air(25), Fire(25), Water(25)),
        ForBooster("boosterKillerResources", SpellKind.Killer, Earth(30), Air(30), Fire(30), Water(30)),
        ForBooster("boosterAddMovesResources", SpellKind.AddMoves, Earth(25), Air(25), Fire(25), Water(25)),

        Recipe(AdRewardAmountKey, 0, [], [AdvertisementReward(VideoAdsPlace.WorldMapAndShop, 10)]),
    ];
}
