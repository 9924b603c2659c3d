/*
 * Presents one SpellKind as a shop item: prices and pack sizes come from The.rubySetup, the
 * player's stock from GlobalLogic. Buy wraps the static TryBuy, which does the payment and
 * delivery, and adds the popup and the refresh.
 */
namespace Mirelglow;

/// <summary>A pack of boosters.</summary>
public sealed class BuyItemObjectSpell : BuyItemObject
{
    readonly SpellKind spellKind;

    BuyItemObjectSpell(SpellKind spellKind) => this.spellKind = spellKind;

    public static BuyItemObject Convert(SpellKind spellKind) => new BuyItemObjectSpell(spellKind);

    /// <summary>
    /// Stem of text keys and sprite names, as in Name + "Descr" and "Booster" + Name; both must
    /// exist for a new kind.
    /// </summary>
    [TextKey("Nom", "Gen", "Plu")] string Name => EnumText.Name(spellKind);
    string Header => LanguageUtils.GetUnits(1, Name, null);
    /// <summary>
    /// What the player holds, not the pack's size, which The.rubySetup.GetBoosterCount gives.
    /// </summary>
    int Count => GlobalLogic.GetBoosterCount(spellKind);

    public override void GetHeader(LabelWidget? label) => label?.Text = Header;

    public override void GetDescr(LabelWidget? label) => label?.Text = Localization.Format(Name + "Descr",
        spellKind == SpellKind.AddTime ? GameLogic.SecondsPerBooster : GameLogic.MovesPerBooster);

    public override string GetCount() => Numbers.Write(Count);
    public override string GetCountText() => Localization.Format("YouHaveSpellCount", Count, LanguageUtils.GetUnits(Count, Name, null));
    public override int GetPrice() => The.rubySetup.GetBoosterPrice(spellKind);
    public override string GetPriceText() => Localization.Format("BuySpellCountPriceSimple", The.rubySetup.GetBoosterCount(spellKind));

    public override void SetImage(SpriteWidget? sprite, Sprite2DWidget? sprite2D, TextureWidget? texture)
    {
        if (sprite != null)
        {
            UIUtils.SetSpriteName(sprite.Owner, "Booster" + Name);
            sprite.TakeNaturalSize();
        }
        if (sprite2D != null) sprite2D.Owner.Active = false;
        if (texture != null) texture.Owner.Active = false;
    }

    public override void Buy(Action? reinit)
    {
        if (TryBuy(spellKind, static () => PopupManager.OpenShop(ShopFocusType.Ruby, null)))
            SmallItemPopup.Tell("Booster" + Name, Header, Localization.Get("BoosterBought"));
        // Runs after a failed purchase too, so the row is refreshed either way.
        reinit?.Invoke();
    }

    /// <summary>Takes the rubies and gives the pack. A developer's game gives it also to who has too few.</summary>
    /// <param name="whenShort">Runs for too few rubies, unless the economy has a product to buy at once.</param>
    public static bool TryBuy(SpellKind kind, Action whenShort)
    {
        int price = The.rubySetup.GetBoosterPrice(kind);
        // Consume is tried first, so a Dev game with enough rubies still pays; only when it fails
        // does the game kind decide.
        if (Wealth.Consume(WealthType.RUBIES, price, TransactionType.ConvertRubies) || The.gameKind == GameKind.Dev)
        {
            GlobalLogic.OnBoosterBought(kind, The.rubySetup.GetBoosterCount(kind), price);
            return true;
        }
        if (The.rubySetup.UseFastPurchase(kind, out var product)) Payments.Purchase(product);
        else whenShort();
        // False even when a real-money purchase has just begun: no booster was given here, so Buy
        // must not announce one.
        return false;
    }
}
