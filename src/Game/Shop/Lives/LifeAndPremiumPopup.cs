namespace Mirelglow;

/// <summary>Sells lives and, beside them, a premium account.</summary>
public static class LifeAndPremiumPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup() { }
}
