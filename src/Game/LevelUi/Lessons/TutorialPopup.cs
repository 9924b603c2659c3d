/*
 * Fills the toggle list of the help popup with its pages and then opens it; when the list reports
 * that it is finished, the popup closes.
 */
namespace Mirelglow;

/// <summary>Pages through the lessons of the game, for the help button.</summary>
public sealed class TutorialPopup : IngamePopup
{
    public ScrollToggleList? toggleList;
    public List<SceneObject> tutorials = [];

    public static bool PopupExists() => PopupManager.PopupExists<TutorialPopup>();

    public static void ShowPopup(Action? onClose)
    {
        if (PrefabLibrary.GetPopupIfAny<TutorialPopup>() is not { } popup)
        {
            Log.Warning("No tutorial popup found!");
            return;
        }
        popup.onClose = onClose;
        popup.InitTutorials();
        popup.StartAnimation();
    }

    /// <summary>
    /// Without a toggle list this only logs and returns, so ShowPopup still goes on to start the
    /// animation.
    /// </summary>
    public void InitTutorials()
    {
        if (toggleList == null)
        {
            Log.Error("No toggles for this popup found :(");
            return;
        }
        toggleList.Add(tutorials);
        toggleList.onFinished = Close;
    }
}
