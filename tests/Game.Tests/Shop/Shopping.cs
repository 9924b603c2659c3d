namespace Mirelglow.Tests;

/// <summary>A customer's steps.</summary>
static class Shopping
{
    /// <summary>Long enough for a popup to go and the goods to come.</summary>
    public const int Moment = 40;

    public static BuyScreenButton Pack(this BuyScreenNew shop, PurchaseKind product) =>
        shop.customButtons.Single(button => button.currentItemType == product);

    extension(Host host)
    {
        public void Confirm()
        {
            host.Input.Tap(host.UntilPopup<TestStorePopup>().confirmButton);
            host.Run(Moment);
        }

        public void Buy(PurchaseKind product)
        {
            Payments.Purchase(product);
            host.Confirm();
        }

        /// <summary>In the shop that the player has been led to.</summary>
        public void BuyRubies(PurchaseKind pack = PurchaseKind.purchase_800_coins)
        {
            host.Input.Tap(host.UntilPopup<BuyScreenNew>().Pack(pack));
            host.Confirm();
        }
    }

    /// <summary>From now on, for an hour.</summary>
    public static void BeginSale(PurchaseKind shown, PurchaseKind charged, params List<Reward> rewards)
    {
        PopupSamples.BeginSale(shown, charged, rewards);
        Assert.That(SpecialSaleManager.ActiveOffer()?.targetProductId, Is.EqualTo(charged));
    }
}
