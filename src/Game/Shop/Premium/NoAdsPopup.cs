namespace Mirelglow;

/// <summary>Sells a game without advertisements.</summary>
public static class NoAdsPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup() { }
}
