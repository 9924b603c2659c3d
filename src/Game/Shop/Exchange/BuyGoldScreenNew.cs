/*
 * Turns a price in gold into the rubies that cover what the player lacks, and leaves the exchange
 * to ExactExchangePopup.
 */
namespace Mirelglow;

/// <summary>Just enough gold for something that the player wants.</summary>
public sealed class BuyGoldScreenNew : ExactExchangePopup
{
    protected override RewardType Currency => RewardType.GOLD;
    protected override int AmountFor(int rubies) => rubies * The.rubySetup.RubiesToGoldRatio;
    protected override bool Convert(int rubies) => Integration.ConvertRubies(rubies);

    public static bool PopupExists() => PopupManager.PopupExists<BuyGoldScreenNew>();

    /// <param name="gold">The price of that thing.</param>
    public static void ShowPopup(int gold, string? descrKey, Action? onClose, Action? onConvert)
    {
        if (Prepare<BuyGoldScreenNew>(onClose, onConvert) is not { } popup) return;
        popup.SetGold(gold);
        popup.SetDescrKey(descrKey);
        popup.StartAnimation();
    }

    public void SetGold(int price)
    {
        // At least 1, so even a player with enough gold is offered one ruby's worth.
        int missing = Math.Max(1, price - (The.progress?.GetCurrentGold() ?? 0));
        // Rounded up to whole rubies: at 10 gold a ruby, 25 missing cost 3 rubies and bring 30.
        SetRubies((int)Math.Ceiling((double)missing / The.rubySetup.RubiesToGoldRatio));
    }
}
