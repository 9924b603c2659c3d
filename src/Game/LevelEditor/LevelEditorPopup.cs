namespace Mirelglow;

/// <summary>The ways into the level editor and to the levels of other players.</summary>
public sealed class LevelEditorPopup : IngamePopup
{
    public static bool PopupExists() => PopupManager.PopupExists<LevelEditorPopup>();

    public static void ShowPopup()
    {
        if (!PrefabLibrary.TryShow<LevelEditorPopup>(null)) Log.Error("Level Editor Popup not found!");
    }

    public void LoadEditorButton()
    {
        if (!ScenesLogic.loading) The.scenesLogic.LoadEditorButton();
    }

    public void LoadUnCheckedLevelButton() => The.scenesLogic.LoadUnCheckedLevelButton();
    public void LoadCheckedLevelButton() => The.scenesLogic.LoadCheckedLevelButton();
}
