namespace Mirelglow;

/// <summary>Logs the player in with a partner's account. No partner offers one yet, so nobody gets here.</summary>
public static class LoginPopup
{
    public static void ShowPopup(Action? loginAction, bool forced) { }
}
