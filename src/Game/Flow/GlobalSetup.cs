namespace Mirelglow;

/// <summary>Switches of this run. None is saved.</summary>
public static class GlobalSetup
{
    sealed class Switches
    {
        public float DefaultTimeScale = 1, BotTimeScale = 10;
        public bool AlphaAnimations = true, Cheats, ShowFps, KitEnabled = true, FakePurchases, Bot,
            Developer, TestAds, SkipAds, EncryptRequests = true;
        public int InviteOnceInDays = 31;
        public string? DeviceId;
    }

    static Switches State => Host.Current.State<Switches>();

    public static float defaultTimeScale { get => State.DefaultTimeScale; set => State.DefaultTimeScale = value; }
    public static float botTimeScale { get => State.BotTimeScale; set => State.BotTimeScale = value; }
    public static bool alphaAnimations { get => State.AlphaAnimations; set => State.AlphaAnimations = value; }
    /// <summary>A friend can be invited again after more than this many days.</summary>
    public static int InviteOnceInDays { get => State.InviteOnceInDays; set => State.InviteOnceInDays = value; }
    public static string? deviceID { get => State.DeviceId; set => State.DeviceId = value; }
    /// <summary>Developer keys and the cheats of other screens act.</summary>
    public static bool cheats { get => State.Cheats; set => State.Cheats = value; }
    public static bool showFps { get => State.ShowFps; set => State.ShowFps = value; }
    public static bool kitEnabled { get => State.KitEnabled; set => State.KitEnabled = value; }
    /// <summary>Purchases complete without the store.</summary>
    public static bool fakePurchases { get => State.FakePurchases; set => State.FakePurchases = value; }
    /// <summary>The automatic player plays.</summary>
    public static bool bot { get => State.Bot; set => State.Bot = value; }
    public static bool developer { get => State.Developer; set => State.Developer = value; }
    /// <summary>Advertisements succeed at once, without a provider.</summary>
    public static bool skipAds { get => State.SkipAds; set => State.SkipAds = value; }
    /// <summary>Advertisements come between levels, whatever the configuration says.</summary>
    public static bool testAds { get => State.TestAds; set => State.TestAds = value; }
    public static bool encryptRequests { get => State.EncryptRequests; set => State.EncryptRequests = value; }

    public static float GetTimeScale() => bot ? botTimeScale : defaultTimeScale;

    public static bool GiveNoAds(PurchaseKind product) => Price(product)?.givesNoAds ?? false;
    public static bool ShowNoAds(PurchaseKind product) => GiveNoAds(product);
    public static float GetBoosterDiscount(PurchaseKind product) => Price(product)?.boosterDiscount ?? 1;

    static ItemPrice? Price(PurchaseKind product) => The.partnerSetup.currentPartnerConfig.prices.GetValueOrDefault(product);
}
