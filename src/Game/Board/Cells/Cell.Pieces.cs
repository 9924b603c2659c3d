using System.Numerics;

namespace Mirelglow;

// The factory of pieces. A start position is where the piece appears; from there it moves into the square by itself.
public sealed partial class Cell
{
    const int ColourTries = 20;
    const int BonusSeconds = 10, BonusMoves = 5;

    /// <summary>Makes one piece of this kind here.</summary>
    /// <param name="offsetX">With an offset, in squares, the piece appears beside the square and moves in.</param>
    /// <param name="color">None: one is drawn that makes no match at once.</param>
    /// <param name="initialConfig">The level's own record, for the first pieces.</param>
    public void FillCandy(int? offsetX, int? offsetY, ItemKind kind, ColorKind? color, bool silent, CellConfig? initialConfig)
    {
        Vector3? start = offsetX != null || offsetY != null ? GetTargetPosition(column + (offsetX ?? 0), row + (offsetY ?? 0)) : null;
        switch (kind)
        {
            case ItemKind.None: break;
            case ItemKind.Normal: AddRandomColorCandy(chosen => AddNormalCandy(chosen, start, initialConfig), color); break;
            case ItemKind.LineCandy: AddRandomColorCandy(chosen => AddLineCandy(chosen, start, null, silent), color); break;
            case ItemKind.LineHorizontal:
                AddRandomColorCandy(chosen => AddLineCandy(chosen, start, LineCandyOrientation.Horizontal, silent), color);
                break;
            case ItemKind.LineVertical:
                AddRandomColorCandy(chosen => AddLineCandy(chosen, start, LineCandyOrientation.Vertical, silent), color);
                break;
            case ItemKind.Wrapped when !board.useWrappedBombs:
                AddRandomColorCandy(chosen => AddWrappedCandy(chosen, start, silent), color);
                break;
            case ItemKind.Wrapped or ItemKind.WrappedBomb: AddWrappedBomb(start); break;
            case ItemKind.Mega: AddMegaCandy(start, silent); break;
            case ItemKind.Joker: Make<JokerCandy>(Prefabs?.jokerCandy, start)?.ManualStart(this); break;
            case ItemKind.Harvest: AddHarvestCandy(color, start); break;
            case ItemKind.HarvestWater: Make<HarvestWaterCandy>(kind, start)?.ManualStart(this); break;
            case ItemKind.BonusTime:
                AddRandomColorCandy(chosen => AddBonusCandy(chosen, start, initialConfig, kind, BonusSeconds), color);
                break;
            case ItemKind.BonusTurn:
                AddRandomColorCandy(chosen => AddBonusCandy(chosen, start, initialConfig, kind, BonusMoves), color);
                break;
            case ItemKind.BonusBooster:
                AddColorlessBonusCandy(start, initialConfig, initialConfig?.bonusBooster ?? SpellKind.Killer);
                break;
            case ItemKind.Bomb: AddRandomColorCandy(chosen => AddBombCandy(chosen, start), color); break;
            case ItemKind.Gold: Make<GoldCandy>(Prefabs?.goldCandy, start)?.ManualStart(this, kind); break;
            case ItemKind.Negative: Make<NegativeCandy>(Prefabs?.negativeCandy, start)?.ManualStart(this, kind); break;
            case ItemKind.Dummy: Make<DummyCandy>(kind, start)?.ManualStart(this); break;
            case ItemKind.Cake: Make<CakeCandy>(kind, start)?.ManualStart(this); break;
            case ItemKind.Tornado: Make<TornadoCandy>(kind, start)?.ManualStart(this); break;
            case ItemKind.FlowerDry: Make<FlowerDryCandy>(kind, start)?.ManualStart(this); break;
            case ItemKind.Chocolate: AddChocolate(); break;
            case ItemKind.ChocolateGenerator: Make<ChocolateGenerator>(kind, null)?.ManualStart(this); break;
            case ItemKind.WaterSource: Make<WaterSource>(kind, null)?.ManualStart(this, kind); break;
            case ItemKind.Creme1: Make<CremeCandy>(kind, null)?.ManualStart(this, kind); break;
            case ItemKind.Creme2: AddHigherCreme(kind, ItemKind.Creme1); break;
            case ItemKind.Creme3: AddHigherCreme(kind, ItemKind.Creme2); break;
            case ItemKind.Creme4: AddHigherCreme(kind, ItemKind.Creme3); break;
            case ItemKind.NormalWithChangeling:
                AddRandomColorCandy(chosen => AddNormalCandy(chosen, start, initialConfig), color);
                board.AddChangeling(candy);
                break;
            default: Log.Info("Unknown type " + EnumText.Name(cellConfig.startItem)); break;
        }
        if (initialConfig is { changeling: true } && kind != ItemKind.NormalWithChangeling) board.AddChangeling(candy);
    }

    /// <summary>Draws colours until the new piece makes no line. When all do, the square stays empty.</summary>
    public void AddRandomColorCandy(Action<ColorKind?> addCandy, ColorKind? color)
    {
        if (color is not (null or ColorKind.None))
        {
            addCandy(color);
            return;
        }
        for (int i = 0; i < ColourTries; i++)
        {
            board.Lock();
            addCandy(board.GetRandomColor());
            board.Unlock();
            if (candy is not { } made || !made.CanBurn()) return;
            board.ForgetCreated(made);
            made.ClearCell();
            Destroy(made.Owner);
        }
    }

    T? Make<T>(ItemKind kind, Vector3? start, ColorKind colour = ColorKind.None) where T : CandyObject, new() =>
        Make<T>(Prefabs?.GetPrefab(kind, colour, assert: true), start);

    // The board says what is missing.
    T? Make<T>(SceneObject? template, Vector3? start) where T : CandyObject, new() =>
        board.AddChild(template, start ?? localPosition)?.GetOrAdd<T>();

    public NormalCandy? AddNormalCandy(ColorKind? color, Vector3? startPosition = null, CellConfig? initialConfig = null,
        CandyObject.MovementKind? customMovementKind = null)
    {
        var colour = color ?? board.GetRandomColor();
        var template = Prefabs?.GetPrefab(ItemKind.Normal, colour, assert: true);
        if (template == null)
        {
            Log.Error($"Adding NormalCandy for color {EnumText.Name(colour)} failed! Prefab is null!");
            return null;
        }
        if (Make<NormalCandy>(template, startPosition) is not { } made) return null;
        if (customMovementKind != null) made.customMovementKind = customMovementKind;
        made.ManualStart(this, colour, initialConfig);
        return made;
    }

    /// <param name="orientation">None given: one by chance.</param>
    public void AddLineCandy(ColorKind? color, Vector3? startPosition = null, LineCandyOrientation? orientation = null, bool silent = false)
    {
        var colour = color ?? board.GetRandomColor();
        var way = orientation ?? (board.RandomRange(0, 2) == 1 ? LineCandyOrientation.Horizontal : LineCandyOrientation.Vertical);
        bool isHorizontal = way == LineCandyOrientation.Horizontal;
        if (board.useLineBombs)
            Make<LineBomb>(isHorizontal ? ItemKind.LineBombHorizontal : ItemKind.LineBombVertical, startPosition)?.ManualStart(this,
                way, silent);
        else
            Make<LineCandy>(isHorizontal ? ItemKind.LineHorizontal : ItemKind.LineVertical, startPosition, colour)?.ManualStart(this,
                colour, way, silent);
    }

    public void AddWrappedCandy(ColorKind? color, Vector3? startPosition = null, bool silent = false)
    {
        var colour = color ?? board.GetRandomColor();
        Make<WrappedCandy>(ItemKind.Wrapped, startPosition, colour)?.ManualStart(this, colour, silent);
    }

    public void AddWrappedBomb(Vector3? startPosition = null) =>
        Make<WrappedBomb>(ItemKind.WrappedBomb, startPosition)?.ManualStart(this, ColorKind.None, silent: false);

    public WrappedBomb? AddWrappedBigBomb(Vector3? startPosition = null)
    {
        var made = Make<WrappedBigBomb>(ItemKind.WrappedBigBomb, startPosition);
        made?.ManualStart(this, ColorKind.None, silent: false);
        return made;
    }

    public void AddBombCandy(ColorKind? color, Vector3? startPosition = null)
    {
        var colour = color ?? board.GetRandomColor();
        Make<BombCandy>(ItemKind.Bomb, startPosition, colour)?.ManualStart(this, colour);
    }

    public void AddMegaCandy(Vector3? startPosition = null, bool silent = false) =>
        Make<MegaCandy>(Prefabs?.universalPlayingObjectPrefab, startPosition)?.ManualStart(this, silent);

    public void AddHarvestCandy(ColorKind? color, Vector3? startPosition = null)
    {
        var colour = color ?? board.GetRandomHarvestColor();
        Make<HarvestCandy>(ItemKind.Harvest, startPosition, colour)?.ManualStart(this, colour);
    }

    void AddBonusCandy(ColorKind? color, Vector3? startPosition, CellConfig? initialConfig, ItemKind kind, int value)
    {
        var colour = color ?? board.GetRandomColor();
        Make<BonusCandy>(kind, startPosition, colour)?.ManualStart(this, colour, initialConfig, kind, value);
    }

    void AddColorlessBonusCandy(Vector3? startPosition, CellConfig? initialConfig, SpellKind booster)
    {
        if (Make<ColorlessBonusCandy>(ItemKind.BonusBooster, startPosition, (ColorKind)booster) is { } made)
            made.ManualStart(this, initialConfig, ItemKind.BonusBooster, booster, 1);
        else Log.Error($"ColorlessBonus candy not found at position {column}:{row}");
    }

    /// <param name="spawnColor">Of what the chocolate has eaten; -1 for none.</param>
    public Chocolate? AddChocolate(int spawnColor = -1)
    {
        if (Make<Chocolate>(ItemKind.Chocolate, null) is not { } made) return null;
        made.ManualStart(this);
        if (spawnColor != -1) made.SpawnColor(spawnColor);
        return made;
    }

    void AddHigherCreme(ItemKind kind, ItemKind becomes)
    {
        var template = Prefabs?.GetPrefab(kind, ColorKind.None, assert: false);
        if (template == null)
        {
            Log.Error("No creme3 orefab");
            template = Prefabs?.GetPrefab(ItemKind.Creme2, ColorKind.None, assert: true);
        }
        Make<Creme2Candy>(template, null)?.ManualStart(this, kind, becomes);
    }
}
