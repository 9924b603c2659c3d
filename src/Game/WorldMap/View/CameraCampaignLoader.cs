using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// For a map that is cut into cells, each a scene of its own: adds a cell to the base scene when the camera comes near, and
/// never takes one away. It starts after the map has been measured.
/// </summary>
[HookOrder(1100)]
public sealed class CameraCampaignLoader : Component
{
    public const string BaseScene = "World_Base";

    /// <summary>Columns and rows, counted from the bottom left.</summary>
    public int SceneDevisionAmountX = 1, SceneDevisionAmountY = 4;

    /// <summary>In world units: a single column's cells load so much earlier, others' so much later.</summary>
    public int loadStartOffset = 20;

    [NotStored] public CampaignMapEngine? map;
    [NotStored] public float sceneSizeX, sceneSizeY;

    /// <summary>The cells whose load has begun.</summary>
    [NotStored] public bool[,] sceneLoaded = new bool[0, 0];

    /// <summary>The square round the camera that is compared with the cells.</summary>
    [NotStored] public float cameraSize, cameraLowerBound, cameraUpperBound, cameraLeftBound, cameraRightBound;

    // All of them: several cells may begin in one frame.
    readonly List<SceneLoad> heldBack = [];

    public bool sceneLoadedInBackground => heldBack.Count > 0;

    public static string CreateSceneName(string cell) => "World_" + cell;
    public static string CreateSceneName(int number) => CreateSceneName($"{number}");

    protected override void OnSceneStart()
    {
        if (Stage.ActiveName != BaseScene || (map = CampaignMapEngine.GetInstance()) == null) return;
        var whole = map.combinedBounds.Size;
        (sceneSizeX, sceneSizeY) = (whole.X / SceneDevisionAmountX, whole.Y / SceneDevisionAmountY);
        MarkAllScenesNotLoaded();
    }

    protected override void OnFrame()
    {
        if (map == null) return;
        LoadAnimationsOnWorldMap();
        foreach (var load in heldBack) load.AllowActivation = true;
        heldBack.Clear();
    }

    public void MarkAllScenesNotLoaded() => sceneLoaded = new bool[SceneDevisionAmountX + 1, SceneDevisionAmountY + 1];

    public void LoadAnimationsOnWorldMap()
    {
        if (map == null || Get<Camera>() is not { } camera) return;
        cameraSize = camera.Size;
        cameraLeftBound = Owner.Position.X - cameraSize / 2;
        cameraRightBound = Owner.Position.X + cameraSize / 2;
        cameraLowerBound = Owner.Position.Y - cameraSize / 2;
        cameraUpperBound = Owner.Position.Y + cameraSize / 2;
        Vector3 corner = map.combinedBounds.Min;
        for (int x = 0; x < SceneDevisionAmountX; x++)
            for (int y = 0; y < SceneDevisionAmountY; y++)
                if (!sceneLoaded[x, y] && IsInRange(new Rect(corner.X + x * sceneSizeX, corner.Y + y * sceneSizeY, sceneSizeX, sceneSizeY)))
                    LoadScene(x, y);
    }

    bool IsInRange(Rect cell) => SceneDevisionAmountX == 1
        ? cell.Y - loadStartOffset <= cameraUpperBound && cell.Top >= cameraLowerBound
            && cell.Right >= cameraLeftBound && cell.X <= cameraRightBound
        : cell.Y <= cameraLowerBound && cell.Top - (SceneDevisionAmountY > 1 ? loadStartOffset : 0) >= cameraUpperBound
            && cell.X <= cameraLeftBound && cell.Right - loadStartOffset >= cameraRightBound;

    public void LoadScene(int x, int y)
    {
        sceneLoaded[x, y] = true;
        StartRoutine(LoadSceneInBackground(CreateSceneName($"{x}_{y}")));
    }

    public IEnumerator LoadSceneInBackground(int sceneIndex) => LoadSceneInBackground(Stage.All[sceneIndex].Name);

    public IEnumerator LoadSceneInBackground(string sceneName)
    {
        Log.Info($">> Scene: {sceneName} background load start <<");
        if (Stage.LoadSceneAsync(sceneName, SceneMode.Beside) is not { } load)
        {
            Log.Error($"The map has no scene \"{sceneName}\".");
            yield break;
        }
        load.AllowActivation = false;
        heldBack.Add(load);
        while (!load.IsReady) yield return null;
        Log.Info($">> Scene {sceneName} background load stop <<");
        yield return load;
    }
}
