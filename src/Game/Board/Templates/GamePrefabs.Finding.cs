namespace Mirelglow;

public sealed partial class GamePrefabs
{
    public SceneObject? GetPrefab(CellKind cellKind, bool assert)
    {
        switch (cellKind)
        {
            case CellKind.Normal: return null;
            case CellKind.Jelly1: return Layer(jelly, 0) ?? jellyPrefab;
            case CellKind.Jelly2: return Layer(jelly, 1) ?? doubleJellyPrefab;
            case CellKind.Jelly3: return Layer(jelly, 2);
            case CellKind.Jelly4: return Layer(jelly, 3);
            case CellKind.MovingJelly: return movingJellyPrefab;
            default:
                Log.Info("No cellKind " + (int)cellKind);
                return null;
        }
    }

    /// <param name="color">For a booster piece the number of its <see cref="SpellKind"/>.</param>
    /// <param name="assert">A missing template is an error.</param>
    public SceneObject? GetPrefab(ItemKind itemKind, ColorKind color, bool assert)
    {
        SceneObject? Coloured(SceneObject[] templates) => Utils.GetArrayElement(templates, (int)color, assert);

        return itemKind switch
        {
            ItemKind.Normal => Coloured(playingObjectPrefabs),
            ItemKind.LineCandy =>
                GetPrefab(The.gameLogic?.RandomRange(0, 2) == 0 ? ItemKind.LineVertical : ItemKind.LineHorizontal, color, assert),
            ItemKind.Mega => universalPlayingObjectPrefab,
            ItemKind.Cake => Coloured(Cake),
            ItemKind.Wrapped => Coloured(wrappedPrefabs),
            ItemKind.Joker => jokerCandy,
            ItemKind.Harvest => Coloured(Harvest),
            ItemKind.LineHorizontal => Coloured(horizontalPrefabs),
            ItemKind.LineVertical => Coloured(verticalPrefabs),
            ItemKind.BonusTime => Coloured(bonusTimeCandyPrefabs),
            ItemKind.BonusTurn => Coloured(bonusMoveCandyPrefabs),
            ItemKind.BonusBooster =>
                Utils.GetArrayElement(BoosterPieces, Math.Min((int)color - (int)SpellKind.TimeFreeze, BoosterPieces.Length - 1), assert),
            ItemKind.Dummy => dummyCandy,
            ItemKind.Chocolate => Any(chocolatePrefabs, assert),
            ItemKind.Creme1 => Layer(creme, 0) ?? Jelly3Prefab,
            ItemKind.Creme2 => Layer(creme, 1) ?? Jelly4Prefab,
            ItemKind.Creme3 => Layer(creme, 2),
            ItemKind.Creme4 => Layer(creme, 3),
            ItemKind.Bomb => Coloured(bomb),
            ItemKind.ChocolateGenerator => Any(chocolateGenerator, assert),
            ItemKind.Gold => goldCandy,
            ItemKind.WaterSource => waterSource,
            ItemKind.HarvestWater => HarvestWater,
            ItemKind.FlowerDry => FlowerOfCampaign(),
            ItemKind.Tornado => tornado,
            ItemKind.WrappedBomb => wrappedBomb,
            ItemKind.LineBombVertical => lineBombVertical,
            ItemKind.LineBombHorizontal => lineBombHorizontal,
            ItemKind.WrappedBigBomb => wrappedBigBomb,
            _ => null,
        };
    }

    // Only the look differs, so play must not notice the draw.
    static SceneObject? Any(SceneObject[] templates, bool assert) =>
        Utils.GetArrayElement(templates, Rng.Effects.Range(0, templates.Length), assert);

    static SceneObject? Layer(SceneObject[] templates, int index) => index < templates.Length ? templates[index] : null;

    SceneObject? FlowerOfCampaign()
    {
        if (Flower.Count == 0)
        {
            Log.Error("Flower is 0, while getting prefab");
            return null;
        }
        int campaign = The.level?.levelParameters is { } place ? EnumHelper.CampaignToInt(place.campaign) : 0;
        return Flower[Math.Min(Math.Max(campaign - 1, 0), Flower.Count - 1)];
    }

    public SceneObject? GetGravity(GravityDirection gravityDirection, bool assert) =>
        Utils.GetArrayElement(gravityPrefabs, (int)gravityDirection, assert);
}
