namespace Mirelglow;

/// <summary>Logs the player in with a partner's account. This game has no such partner: nothing leads here.</summary>
public static class LoginPopup
{
    public static void ShowPopup(Action? loginAction, bool forced) { }
}
