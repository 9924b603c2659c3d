namespace Mirelglow;

// For developers, each popup of an offer shows itself with made-up goods and a made-up time.

public abstract partial class SpecialOfferGeneralPopup
{
    protected static void ShowTestOffer(OfferData offer, Action<OfferData, Func<float>?, Action?> show)
    {
        show(offer, GuiTestUtils.GetRandomSpecialOfferDuration(), null);
        Log.Info(offer.Serialize());
    }
}

public sealed partial class SpecialOfferPopup
{
    public static void ShowTestPopup() => ShowTestOffer(GuiTestUtils.GetRandomSpecialOffer(), ShowPopup);
}

public sealed partial class SpecialOfferTexturePopup
{
    public static void ShowTestPopup() => ShowTestOffer(GuiTestUtils.GetRandomSpecialTextureOffer(), ShowPopup);
}

public sealed partial class StarterPackPopup
{
    public static void ShowTestPopup() => ShowTestOffer(GuiTestUtils.GetRandomStarterPack(), ShowPopup);
}
