namespace Mirelglow;

/// <summary>A stall on the map that opens the shop, once the player has come far enough.</summary>
public sealed class ShopButtonWorldMap : Component
{
    /// <summary>The level, counted through all campaigns, from which it is open.</summary>
    public int levelIndex;

    protected override void OnSceneStart()
    {
        var reached = ProgressLogic.GetMaxUnlockedLevelAndCampaign();
        Log.Info($"The stall looks at the highest level: {reached}");
        if (reached == null) return;
        if (reached.GetTotalIndex() < levelIndex) DisableButton();
        else EnableButton();
    }

    public void EnableButton() => UIUtils.SetEnabled(Owner, true);
    public void DisableButton() => UIUtils.SetEnabled(Owner, false);

    protected override void OnPointerPress()
    {
        if (IngamePopupGeneral.PopupsShown()) return;
        Log.Info("Showing shop?");
        PopupManager.OpenShop(ShopFocusType.Ruby, null);
    }
}
