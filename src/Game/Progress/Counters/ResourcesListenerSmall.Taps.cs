namespace Mirelglow;

public partial class ResourcesListenerSmall
{
    protected override void OpenSource()
    {
        switch (ListenerResourceType)
        {
            case ResourceType.Ruby: PopupManager.OpenShop(ShopFocusType.Ruby, null); break;
            case ResourceType.Life: PopupManager.OpenShop(ShopFocusType.Life, null); break;
            case ResourceType.PremiumAccount: PopupManager.OpenShop(ShopFocusType.PremiumAccount, null); break;
            case ResourceType.Star: PopupManager.OpenShop(ShopFocusType.Star, null); break;
            case ResourceType.Gold when BuyGoldBigScreenNew.PopupExists(): PopupManager.OpenShop(ShopFocusType.Gold, null); break;
            case ResourceType.Gold: SmallItemPopup.ShowPopup("star", Localization.Get("UseStarsToUnlockCampaigns"), null); break;
            case ResourceType.NoAds: PopupManager.OpenShop(ShopFocusType.RemoveAds, null); break;
            case ResourceType.Mail: MailBoxPopup.ShowPopup(); break;
            case ResourceType.Campaigns: OpenCampaigns(); break;
            case ResourceType.Gift:
                if (Friends.IsFriendsSupported()) SendMassGiftPopup.ShowPopup(GiftType.LIFE, null);
                else OpenLoginOrLeaderboard();
                break;
            case ResourceType.Friends:
                if (Friends.IsFriendsSupported() && !Auth.CanLogin()) InviteFriendsPopup.ShowPopup(null, random: false);
                else OpenLoginOrLeaderboard();
                break;
        }
    }

    static void OpenLoginOrLeaderboard()
    {
        if (Auth.CanLogin()) LoginPopup.ShowPopup(null, forced: false);
        else Friends.ShowMaxLevelLeaderboardsPopup();
    }

    static void OpenCampaigns()
    {
        if (CampaignSelectionScreen.PopupExists())
            CampaignSelectionScreen.ShowPopup(The.scenesLogic.GetCurrentWorldMapCampaign(), ProgressLogic.StartCampaign, null);
        else The.scenesLogic.LoadIncompletedLevel();
    }
}
