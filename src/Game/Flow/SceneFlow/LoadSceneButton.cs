namespace Mirelglow;

/// <summary>Leads to another scene, whatever its content says.</summary>
public class LoadSceneButton : Component
{
    public Scenes scene;
    /// <summary>A scene by name; only with <see cref="Scenes.Loader"/>.</summary>
    public string customScene = "";
    public Campaign loadCampaign;
    /// <summary>Scrolls the map to the player's level.</summary>
    public bool goToLevel;

    protected override void OnSceneStart() => Get<Button>()?.OnClick.Set(Load);

    protected override void OnPointerRelease(bool over)
    {
        if (over && !IngamePopupGeneral.PopupsShown() && !Pointer.OverInterface) Load();
    }

    public virtual void Load()
    {
        if (!GuiBase.IsUIInputAllowedForElement(GetType().Name)) return;
        switch (scene)
        {
            case Scenes.Loader: LoadOwnChoice(); break;
            case Scenes.Menu: The.scenesLogic.LoadMenu(); break;
            case Scenes.WorldMap: The.scenesLogic.LoadWorldMapScene(); break;
            case Scenes.Editor: The.scenesLogic.LoadStarring(); break;
            case Scenes.CustomScene1: CampaignSelectionScreen.ShowPopup(Campaign.None, null, null); break;
            case Scenes.CustomScene2: PreloadScreen.Load((int)Scenes.Editor); break;
            default: Log.Error("Need to add logic for loading scene!"); break;
        }
    }

    void LoadOwnChoice()
    {
        if (customScene != "") PreloadScreen.Load(customScene);
        else if (loadCampaign != Campaign.None) ProgressLogic.StartCampaign(loadCampaign);
        else if (goToLevel) ScrollToCurrentLevel();
    }

    internal static void ScrollToCurrentLevel()
    {
        if (CampaignLevelIndex.ConvertLevelConfig(The.levelAbstract) is { } place) WorldMapLogic.ScrollToLevel(place, instant: false);
    }
}
