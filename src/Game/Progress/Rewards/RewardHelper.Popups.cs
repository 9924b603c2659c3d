namespace Mirelglow;

public static partial class RewardHelper
{
    /// <summary>Shows a bonus. Without its popup the player must not lose it, so the close action follows at once.</summary>
    public static void ShowPopup(BonusResponse bonus, Action? onClose)
    {
        Log.Warning("Popup not found: " + bonus.rewardType);
        onClose?.Invoke();
    }
}
