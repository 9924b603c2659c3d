namespace Mirelglow;

/// <summary>Packs of stars for rubies.</summary>
public sealed class BuyStarsScreenPopup : PackExchangePopup
{
    public List<SceneObject> buyGold = [];

    static List<(int Stars, int Rubies)> Packs => The.rubySetup.StarsExchangeRates;

    protected override RewardType Currency => RewardType.STARS;
    protected override List<SceneObject> Buttons => [.. buyGold.Take(Packs.Count)];

    public static bool PopupExists() => PopupManager.PopupExists<BuyStarsScreenPopup>();
    public static void ShowPopup(Action? onClose, Action? onConvert) => Prepare<BuyStarsScreenPopup>(onClose, onConvert)?.StartAnimation();

    // The bonus is what the same rubies would not buy star by star. A button without a place for it shows the sum.
    protected override void Fill(int pack)
    {
        var (stars, rubies) = Packs[pack];
        int bonus = buyGold[pack].Child("BonusButton") == null ? 0 : Math.Max(0, stars - rubies / The.rubySetup.StarToRubyRatio);
        SetLabels(buyGold[pack], stars - bonus, bonus, rubies);
    }

    protected override void Arm(int pack) => buyGold[pack].Get<Button>()?.OnClick.Set(() => BuyStarsForRubies(Packs[pack].Stars));

    public void BuyStarsForRubies(int stars) => Exchange(stars, () => Integration.ConvertRubiestoStarsWithBonus(stars));
}
