namespace Mirelglow;

/// <summary>How a campaign can be opened.</summary>
public static class CampaignUnlockPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(Campaign campaign, Action? onCheckBuy, Action? onClose, bool forced) => onClose?.Invoke();
}
