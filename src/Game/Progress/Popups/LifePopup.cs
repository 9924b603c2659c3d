/*
 * Offers one life for rubies and waits for the news that a life was gained. ShowPopup stores the
 * callback and starts the animation, and ManualStart fills the labels and subscribes to
 * OnLiveGained. The button only starts the purchase; it is the OnLiveGained handler that refreshes
 * the life counters and closes the popup. BeforeClose ends the subscription that ManualStart
 * began, so the two must stay paired.
 */
namespace Mirelglow;

/// <summary>For players who run out of lives: how long the next one takes, and one for rubies now. A gained life closes it.</summary>
public sealed class LifePopup : IngamePopup
{
    public ResourcesListenerSmall LivesListener;
    public Button buyButton;
    public LabelWidget priceLabel, PopupName;

    public static bool PopupExists() => PopupManager.PopupExists<LifePopup>();

    public static void ShowPopup(Action? onClose = null)
    {
        // Without a preloaded popup nothing is shown and onClose is dropped uncalled, so callers
        // can't rely on it to continue.
        if (PrefabLibrary.GetPreloadedPopup<LifePopup>() is not { } popup) return;
        popup.onClose = onClose;
        popup.StartAnimation();
    }

    protected override void ManualStart()
    {
        base.ManualStart();
        PopupName.Text = Localization.Get("BuyPanelHeaderLives");
        // The same ratio is charged by BuyLife: at 5 the label reads "+1 [life]  5 [ruby]".
        // Changing the source of one means changing the other.
        priceLabel.Text = $"+1 [life]  {The.rubySetup.LifeToRubyRatio} [ruby]";
        buyButton.OnClick.Set(BuyLife);
        IntegrationCallbacks.OnLiveGained += OnLiveGained;
    }

    protected override void BeforeClose()
    {
        // The callback is reached through the type, not through this popup, so a handler left
        // there would call Close again on a popup already closed.
        IntegrationCallbacks.OnLiveGained -= OnLiveGained;
        base.BeforeClose();
    }

    static void BuyLife()
    {
        // A refused conversion leads to the shop, opened at rubies. After a successful one nothing
        // closes here: that is left to OnLiveGained.
        if (!Wealth.ConvertRubiesToLives(The.rubySetup.LifeToRubyRatio)) PopupManager.OpenShop(ShopFocusType.Ruby, null);
    }

    void OnLiveGained()
    {
        GuiBase.UpdateResourceListeners(ResourceType.Life, "OnLiveGained");
        Close();
    }
}
