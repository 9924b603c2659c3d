using System.Numerics;

namespace Mirelglow;

/// <summary>The map of one campaign: how large it is, which level buttons stand on it, and the view onto it.</summary>
public sealed partial class CampaignMapEngine : Component
{
    const string TileTag = "WorldMapTile";

    /// <summary>Decorations, added below their container when the scene starts.</summary>
    public SceneObject? AnimationsPrefab, AnimationsContainer;

    /// <summary>Holds the loaders of the level buttons and nothing else, for the story hides it.</summary>
    public SceneObject? Levels;

    /// <summary>The map is as large as the pictures below this.</summary>
    public SceneObject? Textures;

    /// <summary>Where the view goes on a map whose levels are all won.</summary>
    public SceneObject? FinalDot;

    public MapVolume mapVolume;

    /// <summary>The button of a loader whose design is not in the list.</summary>
    public LevelButtonNew? levelButtonPrefab;
    public List<LevelButtonNew> levelButtonPrefabsList = [];
    [NotStored] public List<LevelButtonLoaderEngineAbstract> levelButtonNewLoaders = [];

    /// <summary>The rectangle that the map reports to interfaces, and its factor.</summary>
    public Bounds relativeWidgetBounds;
    public float resizeKoef = 1;
    [NotStored] public Bounds combinedBounds;

    /// <summary>A friend's face beside a button: its full size, and where the first row stands.</summary>
    public float faceScale = 1, faceOffset = 1.1f, faceOffsetX;

    /// <summary>Faces on one button: from how many on they shrink, how many in a row, how many at all.</summary>
    public int maxFriendsResize = 2, maxFriendsRow = 2, maxFriendsPerLevelCount = 2;

    /// <summary>None outside a map.</summary>
    public static CampaignMapEngine? instance => Current<CampaignMapEngine>.Value;

    /// <summary>For callers that count on a map: its absence is an error.</summary>
    public static CampaignMapEngine? GetInstance()
    {
        if (instance is { } map) return map;
        Log.Error("Not searching FindObjectOfType for CampaignMapEngine!");
        Log.Error("Campaign map not found!");
        return null;
    }

    protected override void OnAttached() => Current<CampaignMapEngine>.Value = this;

    protected override void OnSceneStart()
    {
        UpdateLevelVisibility();
        UpdateLevelPrefabs(forced: false, sortZ: false);
        The.progress?.Check();
        if (AnimationsPrefab != null && AnimationsContainer != null) AddChild(AnimationsContainer, AnimationsPrefab);
        SetCollider();
        Resize();
    }

    /// <summary>All of one kind below <see cref="Levels"/>, also while the story hides them or they are out of sight.</summary>
    public List<T> AllInLevels<T>() where T : class => Levels.Alive()?.AllInChildren<T>(inactiveToo: true) ?? [];

    /// <summary>A map may be drawn for more levels than there are.</summary>
    public void UpdateLevelVisibility()
    {
        int total = The.campaigns.GetTotalLevelCount();
        foreach (var loader in AllInLevels<LevelButtonLoaderEngineAbstract>())
            if (loader.subLevelIndex == 0) loader.Owner.Active = total >= loader.GetTotalLevelIndex();
    }

    public void FillLevelButtonLoadersList()
    {
        levelButtonNewLoaders = AllInLevels<LevelButtonLoaderEngineAbstract>().FindAll(loader => loader.Owner.Active);
        int waypoints = levelButtonNewLoaders.Count(loader => loader.subLevelIndex > 0);
        Log.Info($"Found :{levelButtonNewLoaders.Count - waypoints} levels (And {waypoints} sublevels)");
    }

    /// <summary>Gives every loader its button, and every button its level.</summary>
    public void UpdateLevelPrefabs(bool forced, bool sortZ)
    {
        if (levelButtonNewLoaders.Count > 0 && !forced) return;
        FillLevelButtonLoadersList();
        foreach (var loader in levelButtonNewLoaders)
        {
            if (GetPrefab(loader.designIndex) is not { } design) continue;
            if (loader.levelButton == null) loader.levelButton = AddChild(loader.Owner, design);
            if (mapVolume != MapVolume._3DMap) loader.levelButton.Owner.LocalPosition = -Vector3.UnitZ;
            loader.UpdateLevelButton(sortZ);
        }
    }

    public LevelButtonNew? GetPrefab(int designIndex) => levelButtonPrefabsList.ElementAtOrDefault(designIndex) ?? levelButtonPrefab;

    /// <summary>In the order of their loaders; none for a loader without a button.</summary>
    public List<LevelButtonNew?> GetLevelButtonList()
    {
        if (levelButtonNewLoaders.Count == 0) FillLevelButtonLoadersList();
        return levelButtonNewLoaders.ConvertAll(loader => loader.levelButton.Alive());
    }

    public Bounds GetBounds() => combinedBounds;

    public void SetBounds()
    {
        var pictures = Textures.Alive()?.AllInChildren<Renderer>().FindAll(IsMeasured) ?? [];
        combinedBounds = pictures.Count == 0 ? default : pictures[0].Bounds;
        foreach (var picture in pictures) combinedBounds.Encapsulate(picture.Bounds);
    }

    // What follows the camera, flies about or comes later says nothing about the map's size.
    bool IsMeasured(Renderer picture) =>
        picture.Owner != Owner && picture.Owner.Tag != TileTag && picture.Get<Background>() == null
            && picture.Get<ParticleEffect>() == null;

    /// <summary>Measures the map anew, and takes presses all over it.</summary>
    public void SetCollider()
    {
        SetBounds();
        var box = Owner.GetOrAdd<BoxCollider>();
        // Round the camera it would lie before every button.
        box.Enabled = mapVolume != MapVolume._360Map;
        box.Size = combinedBounds.Size.AsVector2();
        box.Offset = (combinedBounds.Center - Owner.Position).AsVector2();
    }

    public float GetCurrentMapWidth() => relativeWidgetBounds.Size.X * resizeKoef;
    public float GetCurrentMapHeight() => relativeWidgetBounds.Size.Y * resizeKoef;
    public float GetCurrentMapXOffset() => relativeWidgetBounds.Center.X * resizeKoef;
    public float GetCurrentMapYOffset() => relativeWidgetBounds.Center.Y * resizeKoef;
}
