namespace Mirelglow;

/// <summary>Asks once for the player's age. Not built yet: nobody is asked.</summary>
public static class ConfirmAgePopup
{
    public static bool PopupExists() => false;
    public static void ShowPopup(Action onClose) => onClose();
}
