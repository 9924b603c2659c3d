/*
 * Wires its click on creation, but a click reaches the screen's Buy only after SetPack, which the
 * screen calls from Arm once its buttons have come in.
 */
namespace Mirelglow;

/// <summary>Sells nothing until its screen has given it a pack.</summary>
public sealed class BuyGoldButton : SimpleButton
{
    [NotStored] public GoldPackConfig? pack;
    [NotStored] public BuyGoldBigScreenNew? parentPopup;

    protected override void OnCreated() => Get<Button>()?.OnClick.Set(OnClick);

    public void SetPack(BuyGoldBigScreenNew screen, GoldPackConfig config) => (parentPopup, pack) = (screen, config);

    public void OnClick()
    {
        if (pack != null) BuyGoldForRubies(pack.Pack);
    }

    public void BuyGoldForRubies(GoldPack kind) => parentPopup?.Buy(kind);
}
