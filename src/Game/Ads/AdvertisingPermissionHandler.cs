namespace Mirelglow;

/// <summary>A screen before the menu that explains the advertisements. Who has read it never sees it again.</summary>
public sealed class AdvertisingPermissionHandler : Component
{
    const string HandledKey = "AdvertisingPermissionHandled";

    /// <summary>Covers the screen while the menu loads.</summary>
    public required SceneObject BlackScreen;

    protected override void OnCreated()
    {
        if (Store.Get(HandledKey, 0) == 1) LoadNextScene();
    }

    public void Continue()
    {
        Store.Set(HandledKey, 1);
        LoadNextScene();
    }

    public void LoadNextScene()
    {
        BlackScreen.Active = true;
        Stage.LoadScene(nameof(Scenes.Menu));
    }
}
