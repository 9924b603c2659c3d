namespace Mirelglow;

/// <summary>Asks friends for keys. Not built yet: it says that there is nobody to ask.</summary>
public static class AskMassKeysPopup
{
    public static void ShowPopup(GiftType giftType, Action? onClose) => ConfirmPopup.ShowPopup(Localization.Get("NoFriendsToRequestKey"), onClose);
}
