namespace Mirelglow;

// What friends have sent, one popup for each kind until new gifts come.
public static partial class GuiBase
{
    const int SkipMilliseconds = 100, LongestMessage = 300;

    public static List<GiftType> shownGiftPopupsList => Shared.ShownGiftPopups;

    /// <summary>Answers whether the gift has a popup. At its end <paramref name="onClose"/> follows.</summary>
    public static bool GiftResponsePopups(GiftResponse? giftResponse, List<GiftResponse> currentGifts, Action? onClose)
    {
        if (The.config.HasFlag(Flag.SkipGiftPopups))
        {
            if (onClose != null) UIUtils.SetTimeout(onClose, SkipMilliseconds);
            return true;
        }
        if (giftResponse == null) return false;
        var type = giftResponse.type;
        if (shownGiftPopupsList.Contains(type))
        {
            Log.Info("Not showing gift request of type (Already shown):" + EnumText.Name(type));
            return false;
        }
        switch (type)
        {
            case GiftType.LIFE: ReceivedGiftPopup.ShowPopup(giftResponse, currentGifts, type, onClose); break;
            case GiftType.GIFT: RequestGiftPopup.ShowPopup(giftResponse, currentGifts, type, onClose); break;
            case GiftType.UNLOCK: RequestKeyPopup.ShowPopup(giftResponse, currentGifts, type, onClose); break;
            case GiftType.UNLOCK_ACCEPTED:
                if (!NeedsKeys()) return false;
                ReceivedKeyPopup.ShowPopup(giftResponse, currentGifts, type, onClose);
                break;
            case GiftType.ACCEPT or GiftType.REJECT: Log.Error($"Got gift responce: {EnumText.Name(type)}{giftResponse}"); return false;
            case GiftType.MESSAGE:
                Log.Info($"Got gift responce: MESSAGE{giftResponse}");
                // A letter with rewards or tasks is nothing to read as it stands; the mailbox shows it.
                if (giftResponse.data is ['{', ..]) return false;
                ConfirmPopup.ShowPopup(ForeignText.Plain(giftResponse.data, LongestMessage), onClose);
                break;
            default: return false;
        }
        Log.Info("Adding to shown gift type id:" + EnumText.Name(type));
        shownGiftPopupsList.Add(type);
        return true;
    }

    static bool NeedsKeys() =>
        ProgressLogic.GetMaxUnlockedLevelAndCampaign() is { } place
        && ProgressLogic.GetLevelConfig(place.campaign, place.levelIndex)?.levelParameters?.requirements is { IsKeys: true };
}
