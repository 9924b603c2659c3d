namespace Mirelglow;

/// <summary>Tells what a level wants before it starts. Without its template the level begins at once.</summary>
public static class DifficultySelectorPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(LevelConfigAbstract level, Action? onClose) => The.scenesLogic.LoadLevel(level);
}
