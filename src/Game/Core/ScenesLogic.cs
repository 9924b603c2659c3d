/*
 * Tells which scene is active and keeps what scene changes have in common. The answers start from
 * the active index of the Stage: GetCurrentSceneConfig looks it up in the configuration,
 * GetCurrentSceneType reduces the entry to its type, and the Is... methods compare that type. A
 * scene without an entry counts as Loader. The loading flag lies in the state of the Host, while
 * the map's campaign and the action after an intro belong to the instance.
 */
namespace Mirelglow;

/// <summary>Every way from scene to scene. One load runs at a time.</summary>
public class ScenesLogic
{
    /// <summary>
    /// Kept by the Host, so that all instances of ScenesLogic see the same flag.
    /// </summary>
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

    /// <summary>Whose map is shown or was last asked for.</summary>
    public Campaign currentWorldmapCampaign;

    /// <summary>What follows a level's intro scene.</summary>
    public Action? afterComixAction;

    /// <param name="sceneName">When empty, the index decides.</param>
    public void LoadScene(Action<float> setProgress, string sceneName, int sceneIndex) => throw new NotImplementedException();

    public void LoadMenu() => throw new NotImplementedException();
    public void LoadStarring() => throw new NotImplementedException();
    public void LoadEditor() => throw new NotImplementedException();
    /// <summary>
    /// Null when the configuration names no editor scene.
    /// </summary>
    public string? GetEditorScene() => The.config.editorScene;
    public bool CanLoadEditor() => throw new NotImplementedException();
    public void LoadGame() => throw new NotImplementedException();
    public void SetCampaignGameType() => throw new NotImplementedException();
    public void LoadLevel(LevelConfigAbstract levelToLoad) => throw new NotImplementedException();
    public void LoadLevelWithComix(LevelConfigAbstract levelToLoad) => throw new NotImplementedException();
    public void LoadEditorLevel(LevelConfigAbstract levelToLoad) => throw new NotImplementedException();
    public void LoadRandomServerLevel(LevelConfigAbstract levelToLoad) => throw new NotImplementedException();
    public void LoadWorldMapScene(Campaign campaign) => throw new NotImplementedException();
    /// <summary>
    /// Only remembers the campaign; no scene is loaded.
    /// </summary>
    public void SetCurrentCampaign(Campaign campaign) => currentWorldmapCampaign = campaign;
    public Campaign GetCurrentWorldMapCampaign() => throw new NotImplementedException();
    public Campaign GetLevelsCampaign() => throw new NotImplementedException();
    /// <summary>The build index of the campaign's map.</summary>
    public int GetWorldMapScene(Campaign campaign) => throw new NotImplementedException();
    /// <summary>The map of the campaign that is played.</summary>
    public void LoadWorldMapScene() => throw new NotImplementedException();

    public void QuitGame() => throw new NotImplementedException();
    public void Replay() => throw new NotImplementedException();
    public void NextLevel() => throw new NotImplementedException();
    public void PrevLevel() => throw new NotImplementedException();
    public void LoadWorldMapSceneOrMenu() => throw new NotImplementedException();
    /// <summary>The main menu's play button.</summary>
    public void LoadMapOrGame(bool loadMap) => throw new NotImplementedException();
    public void LoadIncompletedLevel() => throw new NotImplementedException();
    /// <summary>The map's play button.</summary>
    public void LoadNextUnlockedLevel() => throw new NotImplementedException();
    public void LoadUnCheckedLevelButton() => throw new NotImplementedException();
    public void LoadCheckedLevelButton() => throw new NotImplementedException();
    public void LoadEditorButton() => LoadEditor();

    /// <summary>
    /// Null when the configuration has no list of scenes, so callers need the fallback of
    /// GetCurrentSceneType or their own check.
    /// </summary>
    public SceneConfig? GetCurrentSceneConfig() => The.config.scenesConfig?.GetSceneConfig(Stage.ActiveIndex);
    /// <summary>
    /// Loader also stands for a scene that is not configured; the two cases look alike to callers.
    /// </summary>
    public Scenes GetCurrentSceneType() => GetCurrentSceneConfig()?.sceneType ?? Scenes.Loader;
    /// <summary>
    /// GlobalLogic.CanPopupsPauseGame asks this first, so a board whose scene is not configured as
    /// Game does not have its time stopped by popups.
    /// </summary>
    public bool IsGameScene() => GetCurrentSceneType() == Scenes.Game;
    public bool IsMainMenuScene() => GetCurrentSceneType() == Scenes.Menu;
    /// <summary>
    /// A subclass can count further scenes as a map. GetCurrentScene follows such an override, but
    /// IsSceneLoaded compares the configured type and does not.
    /// </summary>
    public virtual bool IsWorldMapScene() => GetCurrentSceneType() == Scenes.WorldMap;

    /// <summary>
    /// Game is tested before WorldMap, so it wins if an override of IsWorldMapScene is true there
    /// too. A type other than these three comes out as Loader.
    /// </summary>
    public Scenes GetCurrentScene() =>
        IsGameScene() ? Scenes.Game : IsWorldMapScene() ? Scenes.WorldMap : IsMainMenuScene() ? Scenes.Menu : Scenes.Loader;

    public bool IsSceneLoaded(Scenes scene) => scene == GetCurrentSceneType();
    /// <summary>
    /// The path must match exactly, including case. With no active scene the left side is null, so
    /// no real path matches.
    /// </summary>
    public bool IsSceneLoaded(string path) => Stage.Active?.Path == path;
}
