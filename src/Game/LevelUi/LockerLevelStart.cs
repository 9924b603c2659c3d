namespace Mirelglow;

/// <summary>The start of a level that locks the way. Without its template it begins like any other.</summary>
public static class LockerLevelStart
{
    public static bool PopupExists() => false;

    public static void ShowPopup(Action? onClose, LevelConfigAbstract level) => DifficultySelectorPopup.ShowPopup(level, onClose);
}
