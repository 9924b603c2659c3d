namespace Mirelglow;

/// <summary>Explains a question that the system is about to ask.</summary>
public sealed class TarvikPopupPermissionRequest : IngamePopupCanvas
{
    public Button? ProceedButton;

    public static bool PopupExists() => PopupManager.PopupExists<TarvikPopupPermissionRequest>();

    /// <summary>False when it can't be shown; the action then doesn't run.</summary>
    public static bool ShowPopup(Action? callbackAction)
    {
        if (!PopupExists())
        {
            Log.Warning("TarvikPopupPermissionRequest dialog not found!");
            return false;
        }
        if (PrefabLibrary.GetPreloadedPopup<TarvikPopupPermissionRequest>() is not { } popup)
        {
            Log.Error("TarvikPopupPermissionRequest dialog failed to show ! Missing canvas ?");
            return false;
        }
        popup.StartAnimation();
        popup.Init(callbackAction);
        return true;
    }

    public void Init(Action? callbackAction)
    {
        if (ProceedButton == null)
        {
            Log.Error("No proceed button found!");
            return;
        }
        ProceedButton.OnClick.Set(() =>
        {
            Close();
            callbackAction?.Invoke();
        });
    }

    protected override void RealStartAnimation(bool useAnimation) => base.RealStartAnimation(false);
}
