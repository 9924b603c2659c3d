namespace Mirelglow;

using static PieceTraits;

/// <summary>
/// A row for each kind of piece: what makes one, its template, and all that levels, goals and the editor ask about it. A new
/// piece is a class, a template and a row.
/// </summary>
public static class PieceSetup
{
    const int BonusSeconds = 10, BonusMoves = 5;
    const ColorKind LastCandy = ColorKind.Yellow2, LastElement = ColorKind.ResourceStone;

    // The editor shows its brushes in this order.
    static readonly PieceInfo[] rows =
    [
        new(ItemKind.Normal, OfChance(Candy), ByColour(static all => all.playingObjectPrefabs), MechanicKind.FixedColors,
            HasBrush | HasWordForEachColour) { LastColour = LastElement },
        new(ItemKind.LineVertical, OfChance(Line), ByColour(static all => all.verticalPrefabs), MechanicKind.InitialSpecialObjects,
            HasBrush) { LastColour = LastElement },
        new(ItemKind.LineHorizontal, OfChance(Line), ByColour(static all => all.horizontalPrefabs), MechanicKind.InitialSpecialObjects,
            HasBrush) { LastColour = LastElement },
        new(ItemKind.LineCandy, OfChance(Line), EitherLine, MechanicKind.InitialSpecialObjects, HasWordForEachColour)
            { LastColour = LastElement, Picture = nameof(ItemKind.LineHorizontal) },
        new(ItemKind.Wrapped, Wrapped, ByColour(static all => all.wrappedPrefabs), MechanicKind.InitialSpecialObjects,
            HasBrush | HasWordForEachColour) { LastColour = LastElement },
        new(ItemKind.Harvest, static (cell, piece) => cell.AddHarvestCandy(piece.Colour, piece.Start), ByColour(static all => all.Harvest),
            MechanicKind.Harvest, IsSpecial | HasWordForEachColour) { LastColour = LastCandy },
        new(ItemKind.BonusTime, OfChance(static (cell, piece) => cell.AddBonusCandy(piece, BonusSeconds)),
            ByColour(static all => all.bonusTimeCandyPrefabs), MechanicKind.BonusTime, HasBrush) { LastColour = LastCandy },
        new(ItemKind.BonusTurn, OfChance(static (cell, piece) => cell.AddBonusCandy(piece, BonusMoves)),
            ByColour(static all => all.bonusMoveCandyPrefabs), MechanicKind.BonusTurn, HasBrush)
            { LastColour = LastCandy, Picture = "BonusMove" },
        new(ItemKind.BonusBooster, static (cell, piece) => cell.AddColorlessBonusCandy(piece),
            static (all, spell, assert) => all.GetBoosterPiece((SpellKind)spell, assert), MechanicKind.BonusBooster)
            { LastColour = LastCandy },
        new(ItemKind.Bomb, OfChance(static (cell, piece) => cell.AddBombCandy(piece.Colour, piece.Start)), ByColour(static all => all.bomb),
            MechanicKind.Bomb, HasBrush | IsSpecial | HasLives) { LastColour = LastCandy },

        new(ItemKind.Chocolate, static (cell, _) => cell.AddChocolate(), ByChance(static all => all.chocolatePrefabs),
            MechanicKind.Chocolate, HasBrush | IsSpecial | FillsSquare),
        new(ItemKind.ChocolateGenerator, InPlace<ChocolateGenerator>, ByChance(static all => all.chocolateGenerator),
            MechanicKind.ChocolateGenerator, HasBrush | FillsSquare),
        new(ItemKind.Cake, Plain<CakeCandy>, ByColour(static all => all.Cake), MechanicKind.Cake, HasBrush | FillsSquare)
            { Size = 2, Picture = "CakeCandy" },
        new(ItemKind.Mega, static (cell, piece) => cell.AddMegaCandy(piece.Start, piece.Silent),
            One(static all => all.universalPlayingObjectPrefab), MechanicKind.InitialSpecialObjects, HasBrush),
        new(ItemKind.Joker, Plain<JokerCandy>, One(static all => all.jokerCandy), MechanicKind.InitialSpecialObjects, HasBrush),
        new(ItemKind.Creme1, static (cell, piece) => cell.Make<CremeCandy>(piece.Kind)?.ManualStart(cell, piece.Kind),
            One(static all => all.GetCreme(1)), MechanicKind.Creme, HasBrush | IsSpecial | FillsSquare),
        new(ItemKind.Creme2, static (cell, _) => cell.AddHigherCreme(ItemKind.Creme2, ItemKind.Creme1),
            One(static all => all.GetCreme(2)), MechanicKind.Creme, HasBrush | IsSpecial | FillsSquare),
        new(ItemKind.Creme3, static (cell, _) => cell.AddHigherCreme(ItemKind.Creme3, ItemKind.Creme2),
            One(static all => all.GetCreme(3)), MechanicKind.Creme, HasBrush | IsSpecial | FillsSquare),
        new(ItemKind.Creme4, static (cell, _) => cell.AddHigherCreme(ItemKind.Creme4, ItemKind.Creme3),
            One(static all => all.GetCreme(4)), MechanicKind.Creme, HasBrush | IsSpecial | FillsSquare),
        new(ItemKind.Dummy, Plain<DummyCandy>, One(static all => all.dummyCandy), MechanicKind.Dummy, HasBrush),
        new(ItemKind.Gold, static (cell, piece) => cell.Make<GoldCandy>(piece.Kind, piece.Start)?.ManualStart(cell, piece.Kind),
            One(static all => all.goldCandy), MechanicKind.Gold, HasBrush),
        new(ItemKind.Negative, static (cell, piece) => cell.Make<NegativeCandy>(piece.Kind, piece.Start)?.ManualStart(cell, piece.Kind),
            One(static all => all.negativeCandy), MechanicKind.Negative),
        new(ItemKind.WaterSource, static (cell, piece) => cell.Make<WaterSource>(piece.Kind)?.ManualStart(cell, piece.Kind),
            One(static all => all.waterSource), traits: HasBrush),
        new(ItemKind.HarvestWater, Plain<HarvestWaterCandy>, One(static all => all.HarvestWater), MechanicKind.HarvestWater,
            HasBrush | IsSpecial),
        new(ItemKind.FlowerDry, Plain<FlowerDryCandy>, One(static all => all.FlowerOfCampaign()), MechanicKind.Flower,
            HasBrush | IsSpecial),
        new(ItemKind.Tornado, Plain<TornadoCandy>, One(static all => all.tornado), MechanicKind.Tornado, HasBrush | IsSpecial | HasLives),

        // What only other pieces become.
        new(ItemKind.WrappedBomb, static (cell, piece) => cell.AddWrappedBomb(piece.Start), One(static all => all.wrappedBomb)),
        new(ItemKind.WrappedBigBomb, template: One(static all => all.wrappedBigBomb)) { Picture = null },
        new(ItemKind.LineBombVertical, template: One(static all => all.lineBombVertical)) { Picture = null },
        new(ItemKind.LineBombHorizontal, template: One(static all => all.lineBombHorizontal)) { Picture = null },

        // What goals name.
        new(ItemKind.Score),
        new(ItemKind.Jelly) { Picture = nameof(CellKind.Jelly3) },
        new(ItemKind.MovingJelly),
        new(ItemKind.AnyChangeling, mechanic: MechanicKind.Changeling),
        new(ItemKind.BombDefused, mechanic: MechanicKind.Bomb) { LastColour = LastCandy, Picture = nameof(ItemKind.Bomb) },
        new(ItemKind.FlowerFlooded),

        // In old levels, a candy with a changeling.
        new(ItemKind.NormalWithChangeling, OfChance(Candy), mechanic: MechanicKind.Changeling)
            { Picture = nameof(ItemKind.AnyChangeling) },
    ];

    static readonly PieceInfo unknown = new(ItemKind.None) { Picture = null };
    static readonly PieceInfo[] byKind = [.. Enumerable.Range(0, (int)EnumText.Values<ItemKind>()[^1] + 1)
        .Select(static kind => Array.Find(rows, row => (int)row.Kind == kind) ?? unknown)];

    public static IReadOnlyList<PieceInfo> All => rows;

    /// <summary>For what is no piece, a row that knows nothing.</summary>
    public static PieceInfo Of(ItemKind kind) => (uint)kind < (uint)byKind.Length ? byKind[(int)kind] : unknown;

    // What makes a piece.
    static void Plain<T>(Cell cell, NewPiece piece) where T : CandyObject, new() =>
        cell.Make<T>(piece.Kind, piece.Start)?.ManualStart(cell);

    static void InPlace<T>(Cell cell, NewPiece piece) where T : CandyObject, new() => Plain<T>(cell, piece with { Start = null });

    static void Candy(Cell cell, NewPiece piece) => cell.AddNormalCandy(piece.Colour, piece.Start, piece.Config);

    static void Line(Cell cell, NewPiece piece) => cell.AddLineCandy(piece.Colour, piece.Start, piece.Kind switch
    {
        ItemKind.LineHorizontal => LineCandyOrientation.Horizontal,
        ItemKind.LineVertical => LineCandyOrientation.Vertical,
        _ => null,
    }, piece.Silent);

    static void Wrapped(Cell cell, NewPiece piece)
    {
        if (The.gameLogic!.useWrappedBombs) cell.AddWrappedBomb(piece.Start);
        else cell.AddRandomColorCandy(colour => cell.AddWrappedCandy(colour, piece.Start, piece.Silent), piece.Colour);
    }

    /// <summary>Without a colour it gets one that makes no match at once.</summary>
    static Action<Cell, NewPiece> OfChance(Action<Cell, NewPiece> make) =>
        (cell, piece) => cell.AddRandomColorCandy(colour => make(cell, piece with { Colour = colour }), piece.Colour);

    // Where its template is found.
    static PieceTemplate One(Func<GamePrefabs, SceneObject?> template) => (all, _, _) => template(all);

    static PieceTemplate ByColour(Func<GamePrefabs, SceneObject[]> templates) =>
        (all, colour, assert) => Utils.GetArrayElement(templates(all), (int)colour, assert);

    // Only the look differs, so play must not notice the draw.
    static PieceTemplate ByChance(Func<GamePrefabs, SceneObject[]> templates) => (all, _, assert) =>
        Utils.GetArrayElement(templates(all), Rng.Effects.Range(0, templates(all).Length), assert);

    static SceneObject? EitherLine(GamePrefabs all, ColorKind colour, bool assert) =>
        all.GetPrefab(The.gameLogic?.RandomRange(0, 2) == 0 ? ItemKind.LineVertical : ItemKind.LineHorizontal, colour, assert);
}
