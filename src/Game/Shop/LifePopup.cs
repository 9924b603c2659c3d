/*
 * Answers that no popup exists, and showing it does nothing.
 */
namespace Mirelglow;

/// <summary>Sells lives.</summary>
public static class LifePopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup() { }
}
