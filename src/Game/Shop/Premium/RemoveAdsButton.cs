namespace Mirelglow;

/// <summary>Leads from a menu to the end of advertisements. It is there only for players who see some.</summary>
public sealed class RemoveAdsButton : SimpleButton
{
    protected override void OnCreated() => Sync();

    public override void Sync() => SyncVisibility();
    public void SyncVisibility() => Owner.Active = LevelAds.AreDue;

    // The purchase is made over the menu that holds it.
    protected override void OnFrame()
    {
        if (Wealth.IsNoAdsAccount() || Wealth.IsPremiumAccount()) Remove();
    }

    public void Remove()
    {
        Owner.Active = false;
        Owner.Parent?.Get<Grid>()?.Reposition();
    }

    public void OnClick()
    {
        Log.Info("Show NoAdsPopup popup from Button");
        PopupManager.OpenShop(ShopFocusType.RemoveAds, null);
    }

    public void MoreGames() => MoreGamesManager.GoToPublisherPage();
}
