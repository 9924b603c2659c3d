/*
 * Sets no amount when shown, so the base class's ManualStart works from the rubiesExchange already
 * on the popup.
 */
namespace Mirelglow;

/// <summary>Stars for the rubies that its template names.</summary>
public sealed class BuyStarsPopup : ExactExchangePopup
{
    protected override RewardType Currency => RewardType.STARS;
    /// <summary>
    /// Whole stars only: at 3 rubies a star, 10 rubies bring 3 stars.
    /// </summary>
    protected override int AmountFor(int rubies) => rubies / The.rubySetup.StarToRubyRatio;
    protected override bool Convert(int rubies) => Integration.ConvertRubiesToStars(rubies);

    public static bool PopupExists() => PopupManager.PopupExists<BuyStarsPopup>();

    public static void ShowPopup(Action? onClose, Action? onConvert)
    {
        if (PopupExists()) Prepare<BuyStarsPopup>(onClose, onConvert)?.StartAnimation();
        else Log.Info("BuyScreenNew not found!");
    }
}
