namespace Mirelglow;

/// <summary>Shows that a lost level has cost a life.</summary>
public static class LiveLostPopup
{
    public static void ShowPopup(LostCondition lostCondition, Action? onClose) => onClose?.Invoke();
}
