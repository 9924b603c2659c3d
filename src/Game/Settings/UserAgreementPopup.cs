namespace Mirelglow;

/// <summary>Asks once for the player's agreement. Not built yet: it counts as given.</summary>
public static class UserAgreementPopup
{
    public static void ShowPopup(Action onAccept) => onAccept();
}
