namespace Mirelglow;

/// <summary>A quest's clip. Not built yet: what follows the clip comes at once.</summary>
public static class VideoPopup
{
    public static void ShowPopup(EQuestType quest, Action? onClose, bool gameMusicOff, bool pauseOnly) => onClose?.Invoke();
}
