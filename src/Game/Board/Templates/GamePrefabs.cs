namespace Mirelglow;

/// <summary>Every object template of the board. Arrays go by colour unless they say otherwise.</summary>
[HookOrder(-10)]
public sealed partial class GamePrefabs : GamePrefabsAbstract
{
    /// <summary>Tiles behind the squares; one by chance for each.</summary>
    public SceneObject[] playingObjectBackPrefab = [];
    public SceneObject[] playingObjectPrefabs = [], wrappedPrefabs = [], horizontalPrefabs = [], verticalPrefabs = [], Harvest = [];
    /// <summary>The mega candy.</summary>
    public SceneObject? universalPlayingObjectPrefab;
    public SceneObject? jokerCandy;
    /// <summary>One by chance.</summary>
    public SceneObject[] chocolatePrefabs = [], chocolateGenerator = [];
    public SceneObject[] bonusTimeCandyPrefabs = [], bonusMoveCandyPrefabs = [];
    public SceneObject? dummyCandy, goldCandy, negativeCandy;
    public SceneObject? wrappedBomb, wrappedBigBomb, lineBombVertical, lineBombHorizontal;
    /// <summary>Never drawn by chance.</summary>
    public ColorKind[] excludedColors = [];
    /// <summary>For boards without a full set of <see cref="jelly"/>.</summary>
    public SceneObject? jellyPrefab, doubleJellyPrefab;
    /// <summary>By layers, from one to four.</summary>
    public SceneObject[] jelly = [], creme = [];
    /// <summary>For boards without a full set of <see cref="creme"/>.</summary>
    public SceneObject? Jelly3Prefab, Jelly4Prefab;
    public SceneObject? movingJellyPrefab, cagePrefab, Collector;
    public SceneObject? tutorialFade, tutorialFinger, tutorialBoosterFinger;
    public SceneObject[] Cake = [];
    /// <summary>From <see cref="SpellKind.TimeFreeze"/> on.</summary>
    public SceneObject[] BoosterPieces = [];
    public SceneObject? teleportIn, teleportOut;
    /// <summary>By direction; for the editor.</summary>
    public SceneObject[] gravityPrefabs = [];
    /// <summary>The light around a new line or wrapped candy.</summary>
    public SceneObject? specialCreation;
    public SceneObject? megaCandyCreation, megaCandyExplosion, wrapped1Explosion, wrapped2Explosion, wrappedBigExplosion;
    public SceneObject? horWavePrefab, verWavePrefab, horWideWavePrefab, verWideWavePrefab, electricFieldPrefab;
    public SceneObject? starParticles, jellyParticles, movingJellyParticles, cremeParticles,
        chocolateParticles, smokeParticles, cakeParticles;
    /// <summary>Around a piece that a tap has selected.</summary>
    public SceneObject? candySelection;
    public Material? ObjectsShader;
    public SceneObject? passable, notAvailable, generatorOn, generatorOff;
    public CornersPrefab? cornersPrefab;
    public SceneObject? wall, wallHorizontal;
    public SceneObject? changeling;
    public SceneObject[] bomb = [];
    public SceneObject? linePrefab;
    public Sprite? inputGateEditor, outputGateEditor;
    public SceneObject? inputGate, outputGate;
    public SceneObject[] checkpoints = [];
    public SceneObject? waterSource, HarvestWater;
    /// <summary>One for each campaign.</summary>
    public List<SceneObject> Flower = [];
    public SceneObject? tornado;

    public static GamePrefabs? instance => instanceAbstract as GamePrefabs;

    public bool IsExcluded(ColorKind kind) => Array.IndexOf(excludedColors, kind) >= 0;
}
