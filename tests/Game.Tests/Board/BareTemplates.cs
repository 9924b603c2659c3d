namespace Mirelglow.Tests;

/// <summary>Pieces without a look.</summary>
static class BareTemplates
{
    public static void Bring() => Host.Current.Assets.Template("pieces/GamePrefabs", Build);

    static SceneObject Build()
    {
        var root = new SceneObject("GamePrefabs");
        var all = root.Add<GamePrefabs>();
        SceneObject[] Seven<T>() where T : CandyObject, new() => [.. Enumerable.Range(0, 7).Select(_ => Piece<T>())];
        all.playingObjectPrefabs = Seven<NormalCandy>();
        all.wrappedPrefabs = Seven<WrappedCandy>();
        all.horizontalPrefabs = Seven<LineCandy>();
        all.verticalPrefabs = Seven<LineCandy>();
        all.Harvest = Seven<HarvestCandy>();
        all.bonusTimeCandyPrefabs = Seven<BonusCandy>();
        all.bonusMoveCandyPrefabs = Seven<BonusCandy>();
        all.bomb = Seven<BombCandy>();
        all.BoosterPieces = Seven<ColorlessBonusCandy>();
        all.universalPlayingObjectPrefab = Piece<MegaCandy>();
        all.jokerCandy = Piece<JokerCandy>();
        all.chocolatePrefabs = [Piece<Chocolate>()];
        all.chocolateGenerator = [Piece<ChocolateGenerator>()];
        all.dummyCandy = Piece<DummyCandy>();
        all.goldCandy = Piece<GoldCandy>();
        all.negativeCandy = Piece<NegativeCandy>();
        all.wrappedBomb = Piece<WrappedBomb>();
        all.wrappedBigBomb = Piece<WrappedBigBomb>();
        all.lineBombHorizontal = Piece<LineBomb>();
        all.lineBombVertical = Piece<LineBomb>();
        all.jelly = [.. Enumerable.Range(1, 4).Select(_ => new SceneObject("Jelly"))];
        all.creme = [Piece<CremeCandy>(), Piece<Creme2Candy>(), Piece<Creme2Candy>(), Piece<Creme2Candy>()];
        all.movingJellyPrefab = new SceneObject("MovingJelly");
        all.cagePrefab = new SceneObject("Cage");
        all.Collector = new SceneObject("Collector");
        all.Cake = [Piece<CakeCandy>()];
        all.teleportIn = all.teleportOut = new SceneObject("Teleport");
        all.wall = all.wallHorizontal = new SceneObject("Wall");
        all.waterSource = Piece<WaterSource>();
        all.HarvestWater = Piece<HarvestWaterCandy>();
        all.Flower = [Piece<FlowerDryCandy>()];
        all.tornado = Piece<TornadoCandy>();
        return root;
    }

    static SceneObject Piece<T>() where T : CandyObject, new()
    {
        var piece = new SceneObject(typeof(T).Name);
        piece.Add<T>().delayFallAfterKill = 0.2f;
        return piece;
    }
}
