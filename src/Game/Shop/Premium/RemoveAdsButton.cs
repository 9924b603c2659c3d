namespace Mirelglow;

/// <summary>Leads from a menu to the end of advertisements. It is there only for players who see some.</summary>
public sealed class RemoveAdsButton : SimpleButton
{
    protected override void OnCreated() => Sync();

    public override void Sync() => SyncVisibility();
    public void SyncVisibility() => Owner.Active = TarvikHelper.ShouldShowAdsNow();
    public void Remove() => Owner.Active = false;

    public void OnClick()
    {
        Log.Info("Show NoAdsPopup popup from Button");
        PopupManager.OpenShop(ShopFocusType.RemoveAds, null);
    }

    /// <summary>The maker's other games: in the store's own program, else on its web page.</summary>
    public void MoreGames()
    {
        if (LocalSettings.Get("publisherStoreUrl") is { Length: > 0 } inStore && Device.Open(inStore)) return;
        if (LocalSettings.Get("publisherWebUrl") is { Length: > 0 } page) Utils.OpenURL(page);
        else Log.Info("There is no page of more games: the settings name no \"publisherWebUrl\".");
    }
}
