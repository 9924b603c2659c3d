namespace Mirelglow;

/// <summary>The start of a level that locks the way.</summary>
public sealed class LockerLevelStart : RewardLevelStart
{
    public static new bool PopupExists() => PopupManager.PopupExists<LockerLevelStart>();
    public static void ShowPopup(Action? onClose, LevelConfigAbstract level) => ShowOrStart<LockerLevelStart>(onClose, level);
}
