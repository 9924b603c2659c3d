using System.Globalization;

namespace Mirelglow;

public enum ShareActionTypes
{
    BonusDaily = 0,
    BonusReferral = 1,
    BonusPerDay = 2,
    BonusOneTime = 3,
    BonusVip = 4,
    CollectArtifact = 5,
    UnlockMonster = 6,
    UnlockSpell = 7,
    UnlockBuilding = 8,
    UpgradeMonster = 9,
    UpgradeSpell = 10,
    UpgradeBuilding = 11,
    BuyItem = 12,
    BuyVip = 13,
    LevelUp = 14,
    Win = 15,
    BuyNoAds = 16,
}

/// <summary>A post for a social network, in the player's language.</summary>
public sealed class ShareObject
{
    public readonly ShareActionTypes type;
    public string title, name, message;
    /// <summary>The picture's address, its caption, and where a click on it leads.</summary>
    public string imageUrl, imageText, imageHref;
    /// <summary>The same for the post's button.</summary>
    public string actionText, actionHref;
    /// <summary>What fills the places in its texts, by their keys without the dollar signs.</summary>
    public readonly OrderedDictionary<string, string> arr;
    public readonly Campaign currentCampaign = The.progress == null
        ? Campaign.FirstCampaign
        : ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal);
    public int CurrentLevelIndex, CurrentLevelTotalIndex, currentHeroLevel;
    public PurchaseKind itemType;
    /// <summary>The sprite that stands for it where the game draws the picture itself.</summary>
    public string emblem = "icon-gift-big";

    readonly ShareTexts texts;

    public ShareObject(ShareActionTypes action, string imageUrl, OrderedDictionary<string, string> arr)
    {
        type = action;
        this.imageUrl = imageUrl;
        this.arr = arr;
        texts = ShareTexts.Of(action, currentCampaign);
        imageText = title = action == ShareActionTypes.Win ? The.config.appName ?? "" : Draw(texts.Title);
        name = Draw(texts.Name);
        message = Draw(texts.Messages);
        actionText = Draw(texts.Button);
        imageHref = actionHref = The.paymentService?.GetPartnerUrl() ?? "";
    }

    public string json
    {
        get
        {
            var places = new JsonObject();
            foreach (var (key, value) in arr) places.Add(key, value);
            return places.ToString();
        }
    }

    public string? GetArrData(string key) => arr.GetValueOrDefault(key);

    string Draw(params string?[] keys) =>
        GetRandomText([.. keys.OfType<string>().Select(key => key.StartsWith('$') ? key : Localization.Get(key))], arr);

    /// <summary>One of the texts, with its places filled in their order.</summary>
    public static string GetRandomText(List<string> texts, OrderedDictionary<string, string> arr)
    {
        if (texts.Count > 0)
            return arr.Aggregate(texts[Rng.Effects.Range(0, texts.Count)],
                (text, place) => text.Replace($"${place.Key}$", place.Value, StringComparison.Ordinal));
        Log.Warning("Share text not found");
        return "";
    }

    /// <summary>What kind of thing a network takes it for.</summary>
    public string GetOgObject() => texts.Subject;

    /// <summary>The page on the content server that describes this post to a network.</summary>
    public string GetOgUrl(string appId, string webUrl)
    {
        var config = The.config;
        bool isPurchase = type is ShareActionTypes.BuyItem or ShareActionTypes.BuyVip or ShareActionTypes.BuyNoAds;
        string link = $"{ShareFunctions.GetDomain()}fb/?type=Brasquel:{GetOgObject()}"
            + (isPurchase ? $"&price={Payments.GetItemPriceFloat(itemType).ToString(CultureInfo.InvariantCulture)}&currency=USD" : "")
            + $"&image={Net.EscapeForm(imageUrl)}&title={Escape(title)}&message={Escape(message)}&app_id={Net.EscapeForm(appId)}"
            + $"&app_name={Net.EscapeForm(config.appName)}&app_store_id={Net.EscapeForm(config.iOSAppID)}"
            + $"&package={Net.EscapeForm(config.bundleID)}"
            + $"&web_url={Net.EscapeForm(webUrl)}{(isPurchase ? "&item=" + EnumText.Name(itemType) : "")}";
        Log.Info("Url:" + link);
        return link;
    }

    /// <summary>A text of a post within an address.</summary>
    public static string Escape(string text) => Net.EscapeForm(text.Replace("\n", " \r\n", StringComparison.Ordinal));

    public override string ToString() =>
        $" title:{title} name:{name} message:{message} imageHref:{imageHref} imageUrl:{imageUrl} imageText:{imageText} actionHref:{actionHref}"
        + $" actionText:{actionText} json:{json} currentCampaign:{currentCampaign} CurrentLevelIndex:{CurrentLevelIndex}"
        + $" CurrentLevelTotalIndex:{CurrentLevelTotalIndex} currentHeroLevel:{currentHeroLevel} type:{type} itemType:{itemType}"
        + $" arr:{string.Concat(arr.Select(pair => $" {pair.Key} {pair.Value},"))} url:{GetOgUrl("", "")}";
}
