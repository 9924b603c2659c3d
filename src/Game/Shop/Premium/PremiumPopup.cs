namespace Mirelglow;

/// <summary>For players who see advertisements: a premium account, only the end of advertisements, or on as before.</summary>
public class PremiumPopup : IngamePopup, IAsksForMoney
{
    public BuyVipButton? buyVipButton;
    public BuyNoAdsButton? buyNoAdsButton;
    public Button? FreeButton;

    public static bool PopupExists() => Wealth.AllowPremiumAccount() && PopupManager.PopupExists<PremiumPopup>();
    public static void ShowPopup(Action? onClose) => PrefabLibrary.Show<PremiumPopup>(onClose);

    protected override void ManualStart()
    {
        buyVipButton?.SetPopup(this);
        SetText();
    }

    public void SetText() => FreeButton?.OnClick.Set(Close);
}
