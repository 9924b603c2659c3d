namespace Mirelglow;

/// <summary>A level with its board: every level that the game plays.</summary>
public partial class LevelConfig : LevelConfigBoard
{
    /// <summary>The visible part of the grid.</summary>
    [Json] public int numberOfColumns, numberOfRows;
    /// <summary>The colours with values from 1 to this.</summary>
    [Json] public int numberOfColours = 6;
    /// <summary>Seconds.</summary>
    [Json] public float addTimeForEveryMove;
    [Json] public bool ignoreComboOnMove;
    /// <summary>Above 0: chocolate grows every so many seconds instead of after each move.</summary>
    [Json] public float ChocolateSpawnDelay;
    [Json] public List<Row?>? rows;
    /// <summary>Where the visible part begins in the grid.</summary>
    [Json] public int offsetX, offsetY;
    [Json] public List<CandyWeight?> ChangelingWeights = [];
    /// <summary>Moves that a bomb has when its square gives none.</summary>
    [Json] public int defaultBombLife;
    [Json] public List<BoosterCount?> freeBoosters = [];
    [Json] public Test? test;
    [Json] public List<CollectibleKind>? collectables;
    /// <summary>Goals beside the level's own.</summary>
    [Json] public List<WinTarget?>? winTargets;
    [Json] public List<Gate?> gate = [];
    [Json] public bool doNotGenerateNormalPieces;
    /// <summary>New pieces come from the grid's top row, not from the visible one.</summary>
    [Json] public bool disableDynamicBorderGenerators;
    [Json] public List<Checkpoint?>? checkpoints;
    /// <summary>What a scrolling board follows instead of its goals.</summary>
    [Json] public List<ItemKind> followCustom = [];

    /// <summary>Fills the level; no object leaves it as it is.</summary>
    public static void DeserializeJson(JsonObject? json, LevelConfig level) => level.ReadJson(json);
    public static void Deserialize(string? json, LevelConfig level) => level.ReadJson(JsonObject.Parse(json, "A level"));

    /// <summary>The level's own goal, then the others. The lists are the level's own.</summary>
    public IEnumerable<WinTarget> allWinTargets
    {
        get
        {
            if (WinCondition != WinCondition.None)
                yield return new WinTarget { WinCondition = WinCondition, TargetPieces = TargetPieces };
            foreach (var target in winTargets ?? [])
                if (target != null) yield return target;
        }
    }

    public override IEnumerable<WinCondition> AllWinConditions => allWinTargets.Select(target => target.WinCondition);

    public override string? GetIntegrityCheckError() =>
        WinCondition == WinCondition.DestroyAllChocolate && GetTotalNoOfChocolate() < 1
            ? "0 chocolate in " + Owner.Name
            : base.GetIntegrityCheckError();

    public override bool isTutorial() => tutorial.Count > 0;
    public override int GetScene() => 2;

    public int MaxSize => Math.Max(numberOfColumns, numberOfRows);
    public bool IsChocolateTimer => ChocolateSpawnDelay > 0;

    public bool ContainsColour(ColorKind colour) =>
        (int)colour <= numberOfColours || ItemGenerator.Exists(generator => generator?.ColorKind == colour);

    public bool ContainsCollectible(CollectibleKind collectible) => collectables?.Contains(collectible) ?? false;
}
