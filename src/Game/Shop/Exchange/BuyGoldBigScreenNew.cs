/*
 * Supplies the gold packs to PackExchangePopup, which fills the buttons, moves them in and then
 * arms them. An armed button calls Buy with its pack, and Exchange does the rest.
 */
namespace Mirelglow;

/// <summary>Packs of gold for rubies.</summary>
public sealed class BuyGoldBigScreenNew : PackExchangePopup
{
    public List<BuyGoldButton> buyGold = [];

    static List<GoldPackConfig> Packs => The.rubySetup.GoldExchangeRates;

    protected override RewardType Currency => RewardType.GOLD;
    /// <summary>
    /// Cut to the number of packs, so an index is valid in both lists: 6 buttons and 4 packs give
    /// 4.
    /// </summary>
    protected override List<SceneObject> Buttons => [.. buyGold.Take(Packs.Count).Select(static button => button.Owner)];

    public static bool PopupExists() => PopupManager.PopupExists<BuyGoldBigScreenNew>();
    public static void ShowPopup(Action? onClose, Action? onConvert) => Prepare<BuyGoldBigScreenNew>(onClose, onConvert)?.StartAnimation();

    protected override void Fill(int pack) =>
        SetLabels(buyGold[pack].Owner, Packs[pack].Gold, Packs[pack].GetBonusGold(), Packs[pack].Ruby);

    protected override void Arm(int pack) => buyGold[pack].SetPack(this, Packs[pack]);

    /// <summary>
    /// The looked-up gold only feeds the reward flight and message; the conversion gets the pack.
    /// </summary>
    public void Buy(GoldPack pack) => Exchange(The.rubySetup.GetGoldExchangeRate(pack).Gold, () => Integration.ConvertRubiesToGold(pack));
}
