namespace Mirelglow;

/// <summary>Tells what the level wants.</summary>
public static class MissionPopup
{
    public static void ShowPopup(LevelConfigAbstract? level, Action? onClose, bool instantAppear) => onClose?.Invoke();
}
