namespace Mirelglow;

/// <summary>Asks the player to log in with a network before something that needs one.</summary>
public sealed class LoginPopup : IngamePopup
{
    public LoginButtons? loginButtons;

    public override bool AutofocusSetFromCode() => true;

    public static bool PopupExists() => PopupManager.PopupExists<LoginPopup>();

    /// <param name="loginAction">Runs after the login, or at once when none can be offered.</param>
    /// <param name="forced">Shows it in any case; the action then never runs.</param>
    public static void ShowPopup(Action? loginAction, bool forced)
    {
        if (forced || Auth.CanLogin())
        {
            if (!PopupExists())
            {
                Log.Error("No login popup found - closing!");
                return;
            }
            if (forced || HasButtonToOffer())
            {
                if (PrefabLibrary.GetPreloadedPopup<LoginPopup>() is not { } popup) return;
                if (!forced) popup.SetOnLogin(loginAction);
                popup.StartAnimation();
                return;
            }
        }
        Log.Warning("Cant show login popup - cannot login");
        loginAction?.Invoke();
    }

    static bool HasButtonToOffer() => Auth.CanLoginWithFacebook() || !Auth.CanLoginWithGoogle()
        || (PopupManager.GetPopup(typeof(LoginPopup), 0, warnings: false, "") as LoginPopup)?.loginButtons?.googleLoginButton != null;

    public void SetOnLogin(Action? loginAction)
    {
        if (loginButtons is not { } buttons) return;
        buttons.SetAutoFocus(this);
        buttons.callback = () =>
        {
            if (Auth.CanLogin()) return;
            // The panel may look again while the popup slides away.
            buttons.callback = null;
            Close();
            loginAction?.Invoke();
        };
    }
}
