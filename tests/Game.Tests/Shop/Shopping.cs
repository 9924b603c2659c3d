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
        var offer = new OfferData { chance = 100, originProductId = shown, targetProductId = charged, rewards = rewards };
        var sale = new SaleEvent
        {
            id = 77,
            durationHours = 1,
            cooldownHours = 1,
            startTo = long.MaxValue,
            triggerData = "[]",
            offerData = $"[{offer.Serialize()}]",
        };
        SpecialSaleManager.SetConfig(sale);
        SpecialSaleManager.Instance.ActivateOffer(sale);
        SpecialSaleManager.Instance.SetOfferActiveTill(sale.id, (int)(Utils.UnixTimeMillis() / 1000) + 3600);
        Assert.That(SpecialSaleManager.ActiveOffer()?.targetProductId, Is.EqualTo(charged));
    }
}
