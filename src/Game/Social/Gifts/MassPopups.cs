namespace Mirelglow;

/// <summary>Sends a life to several friends.</summary>
public sealed class SendMassGiftPopup : MassPopupGeneral
{
    public static bool PopupExists() => PopupManager.PopupExists<SendMassGiftPopup>();

    public static void ShowPopup(GiftType giftType, Action? onClose)
    {
        if (Friends.CanRequest(giftType)) Show<SendMassGiftPopup>(giftType, onClose);
        else GiftNotSentPopup.Explain(onClose);
    }
}

/// <summary>Asks several friends for a life.</summary>
public class AskMassGiftPopup : MassPopupGeneral
{
    public static bool PopupExists() => PopupManager.PopupExists<AskMassGiftPopup>();

    public static void ShowPopup(GiftType giftType, Action? onClose)
    {
        if (Friends.CanRequest(giftType)) Show<AskMassGiftPopup>(giftType, onClose);
        else if (Friends.GetFriendsCount() > 0) GiftNotSentPopup.Explain(onClose, giftType);
        else InviteFriendsPopup.ShowPopup(onClose, random: false);
    }
}

/// <summary>Asks several friends for a key to a gate.</summary>
public sealed class AskMassKeysPopup : AskMassGiftPopup
{
    public static new bool PopupExists() => PopupManager.PopupExists<AskMassKeysPopup>();

    public static new void ShowPopup(GiftType giftType, Action? onClose)
    {
        if (!Friends.CanRequest(giftType)) ConfirmPopup.ShowPopup(Localization.Get("NoFriendsToRequestKey"), null);
        else if (PopupExists()) Show<AskMassKeysPopup>(giftType, onClose);
        else
        {
            Log.Warning("AskMassKeysPopup not exists! Showing - AskMassGiftPopup :////");
            AskMassGiftPopup.ShowPopup(giftType, null);
        }
    }
}
