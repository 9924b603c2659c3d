namespace Mirelglow;

/// <summary>Meets a new player once.</summary>
public sealed class IntroPopup : IngamePopup
{
    public AbstractIntroContent? contentRenderer;

    public static bool PopupExists() => Prefs.GetInt(PrefsKind.ShownIntroPopup, 0) != 1 && PopupManager.PopupExists<IntroPopup>();

    public static void ShowPopup()
    {
        if (!PopupExists() || PrefabLibrary.GetPreloadedPopup<IntroPopup>() is not { } popup) return;
        popup.Init();
        popup.StartAnimation();
    }

    public void Init()
    {
        if (contentRenderer == null) return;
        contentRenderer.Init(SaveAndClose);
        onClose = contentRenderer.GetOnCloseAction();
    }

    public void SaveAndClose()
    {
        Prefs.SetInt(PrefsKind.ShownIntroPopup, 1);
        Close();
    }
}
