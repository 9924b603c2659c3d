namespace Mirelglow;

/// <summary>The start of a bonus level. Without its template it begins like any other.</summary>
public static class PopupBonusStart
{
    public static bool PopupExists() => false;

    public static void ShowPopup(Action? onClose, LevelConfigAbstract level) => DifficultySelectorPopup.ShowPopup(level, onClose);
}
