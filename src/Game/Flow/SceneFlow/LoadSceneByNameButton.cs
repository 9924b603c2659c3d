namespace Mirelglow;

/// <summary>Leads to a scene by its name, to a campaign, or to the player's level on the map.</summary>
public sealed class LoadSceneByNameButton : Component
{
    public Campaign campaignToLoad;
    public bool useScene;
    public string sceneToLoad = "";
    public bool goToLevel;

    protected override void OnSceneStart()
    {
        if (Get<Button>() is not { } button) return;
        if (goToLevel) button.OnClick.Set(() => Press(LoadSceneButton.ScrollToCurrentLevel));
        else if (sceneToLoad != "") button.OnClick.Set(() => Press(Load));
    }

    protected override void OnPointerRelease(bool over)
    {
        if (!over) return;
        Press(() =>
        {
            if (!IngamePopupGeneral.PopupsShown() && !Pointer.OverInterface) Load();
        });
    }

    static void Press(Action action)
    {
        if (!GuiBase.IsUIInputAllowedForElement(nameof(LoadSceneByNameButton))) return;
        PopupManager.FirePopupOpenEvent(nameof(LoadSceneByNameButton));
        action();
    }

    void Load()
    {
        if (useScene) PreloadScreen.Load(sceneToLoad);
        else ProgressLogic.StartCampaign(campaignToLoad);
    }
}
