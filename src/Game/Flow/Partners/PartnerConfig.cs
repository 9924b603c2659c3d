namespace Mirelglow;

public enum ShareImageSize
{
    Standart = 0,
    Small = 1,
}

/// <summary>One partner's switches and prices. There is one object for each partner, and developer mode changes it.</summary>
public sealed class PartnerConfig
{
    /// <summary>Wallet changes stay on the device instead of coming from the server.</summary>
    public bool localWealth;
    public bool profilesEnabled, keyOptionsEnabled, fullMultiplayer, multiplayerDisabled;
    /// <summary>In the order in which the store lists them.</summary>
    public OrderedDictionary<PurchaseKind, ItemPrice> prices = [];
    public bool chatDisabled;
    /// <summary>Rubies are earned in levels instead.</summary>
    public bool realMoneyPurchaseDisabled;
    public bool authDisabled;
    public int addMonsterLevelBySpentRubies = 500;
    public bool canLoginWithFb, canLoginWithOk, canLoginWithGoogle, canLoginWithKakao;
    public ShareImageSize shareImageSize = ShareImageSize.Small;
    public bool isFriendsSupported, canShare;
    public string partnerShareIcon = "", partnerCurrencyIcon = "";
    public bool autoShare, enabledLeaderboards;
    /// <summary>Seconds between two pings of the server.</summary>
    public float pingDelay = 20;
}
