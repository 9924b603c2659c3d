using System.Collections;

namespace Mirelglow;

/// <summary>Every way from scene to scene. One load runs at a time.</summary>
public partial class ScenesLogic
{
    sealed class Guard
    {
        public bool Loading;
    }

    /// <summary>A load runs and has not yet let the new scene in.</summary>
    public static bool loading
    {
        get => Host.Current.State<Guard>().Loading;
        private set => Host.Current.State<Guard>().Loading = value;
    }

    /// <summary>Loads a scene without a cover.</summary>
    /// <param name="sceneName">When empty, the index decides.</param>
    /// <returns>False when no new scene will come: there is none of that name or index.</returns>
    public bool LoadScene(Action<float> setProgress, string? sceneName, int sceneIndex)
    {
        setProgress(0);
        if (loading)
        {
            Log.Error("Already loading scene!");
            return true;
        }
        var scenes = The.config.scenesConfig;
        var scene = string.IsNullOrEmpty(sceneName) ? scenes?.GetSceneConfig(sceneIndex) : scenes?.GetSceneConfig(sceneName);
        if (scene?.sceneName is not { } name) return false;
        if (Stage.LoadSceneAsync(name) is not { } load)
        {
            Log.Error($"Scene \"{name}\" can't be loaded.");
            return false;
        }
        loading = true;
        load.AllowActivation = false;
        CommonScript.StartCoroutine(LoadRoutine(load, setProgress));
        return true;
    }

    static IEnumerator LoadRoutine(SceneLoad load, Action<float> setProgress)
    {
        while (!load.IsReady)
        {
            setProgress(load.Progress);
            yield return null;
        }
        setProgress(1);
        loading = false;
        Log.Info(">>> Enable scene");
        load.AllowActivation = true;
        GlobalLogic.ResetPause();
        yield return load;
    }

    static void LoadCovered(int sceneIndex) => PreloadScreen.Load(sceneIndex, null, MainMenuUi.SetProgress);
    static void LoadCovered(string? scene) => PreloadScreen.Load(scene ?? "", null, MainMenuUi.SetProgress);

    /// <summary>In the editor and in the levels of players, a save that is thrown away stands in for the player's own.</summary>
    public static bool IsOutsideCampaign => The.gameKind is GameKind.Editor or GameKind.RandomServerLevel;

    public void LoadMenu()
    {
        if (IsOutsideCampaign) SetCampaignGameType();
        else LoadCovered((int)Scenes.Menu);
    }

    public void LoadStarring() => LoadCovered(The.config.starringScene);

    /// <summary>
    /// Back to the editor after a level that was tried outside the campaigns; without an editor, to the player's own game.
    /// </summary>
    public void LoadEditor()
    {
        if (!CanLoadEditor())
        {
            SetCampaignGameType();
            return;
        }
        // It comes without a cover: until then no press in the old scene may lead elsewhere.
        GuiBase.SetBlockedScreen();
        LoadScene(MainMenuUi.SetProgress, GetEditorScene(), -1);
    }

    public void LoadEditorButton() => LoadEditor();
    public string? GetEditorScene() => The.config.editorScene;
    public bool CanLoadEditor() => GetEditorScene() is { } scene && Stage.Has(scene);

    /// <summary>The active scene as the configuration tells it; none for scenes that it does not name.</summary>
    public SceneConfig? GetCurrentSceneConfig() => The.config.scenesConfig?.scenes.Find(scene => scene.sceneName == Stage.ActiveName);

    public Scenes GetCurrentSceneType() => GetCurrentSceneConfig()?.sceneType ?? Scenes.Loader;
    public bool IsGameScene() => GetCurrentSceneType() == Scenes.Game;
    public bool IsMainMenuScene() => GetCurrentSceneType() == Scenes.Menu;
    public virtual bool IsWorldMapScene() => GetCurrentSceneType() == Scenes.WorldMap;

    public Scenes GetCurrentScene() =>
        IsGameScene() ? Scenes.Game : IsWorldMapScene() ? Scenes.WorldMap : IsMainMenuScene() ? Scenes.Menu : Scenes.Loader;

    public bool IsSceneLoaded(Scenes scene) => scene == GetCurrentSceneType();
    public bool IsSceneLoaded(string path) => Stage.Active?.Path == path;
}
