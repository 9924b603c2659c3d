/*
 * Turns bonuses, level-ups and purchases into ShareObjects, each with a kind, a picture address
 * and the values for its texts. The addresses are built in steps: GetDomain gives the server,
 * GetImageFolder adds the folder for size and language, and Picture adds the name and ".png".
 */
namespace Mirelglow;

/// <summary>Builds the posts about bonuses, ranks and purchases.</summary>
public static class ShareFunctions
{
    /// <summary>Where networks fetch the pictures of posts: the game's server, unless the configuration names another.</summary>
    public static string GetDomain()
    {
        // GetImageFolder appends "public/" directly, so the address has to end in a slash.
        if (!string.IsNullOrEmpty(The.config.contentUrl)) return The.config.contentUrl;
        Log.Info("Please add contentUrl to BuildSetup - showing default");
        return The.setup.LobbyServerAddress ?? "";
    }

    public static string GetImageFolder()
    {
        bool isSmall = The.partnerSetup.currentPartnerConfig.shareImageSize == ShareImageSize.Small;
        // Large pictures are looked up in a Russian or an English folder, so any other language
        // gets the English one. The small ones share one folder.
        var language = The.languageSetup.CurrentLanguage == Language.Russian ? Language.Russian : Language.English;
        return $"{GetDomain()}public/images/{(isSmall ? "wallImages50x50" : "wallImages/" + EnumText.Name(language))}/";
    }

    /// <summary>None for a kind of bonus that is not worth telling.</summary>
    public static ShareObject? GetShareObjectBonus(BonusResponse bonus)
    {
        ShareActionTypes? kind = bonus.bonusType switch
        {
            BonusType.PER_DAY => ShareActionTypes.BonusPerDay,
            BonusType.PER_DAY_CHAINED => ShareActionTypes.BonusDaily,
            BonusType.ONE_TIME => ShareActionTypes.BonusOneTime,
            BonusType.REFERRAL => ShareActionTypes.BonusReferral,
            BonusType.VIP => ShareActionTypes.BonusVip,
            _ => null,
        };
        // Share.ShareBonus publishes nothing when it gets null.
        if (kind == null) return null;
        // An item is pictured by its artifact kind, any other reward by its reward type.
        string picture = bonus.rewardType == RewardType.ITEM
            ? "Artifact/" + EnumText.Name(bonus.GetArtifactKind())
            : "Bonus/" + EnumText.Name(bonus.rewardType);
        // The day is raised by one for the text, so a bonus.day of 0 reads "1".
        var post = new ShareObject(kind.Value, Picture(picture),
            new() { ["day"] = $"{bonus.day + 1}", ["bonusAmount"] = RewardHelper.GetRewardName(bonus, icons: false, addAmount: true) })
        {
            emblem = RewardHelper.Sharpest(RewardHelper.GetRewardSpriteName(bonus)),
        };
        if (kind == ShareActionTypes.BonusDaily) Log.Info(post.ToString());
        return post;
    }

    /// <summary>
    /// The picture follows the highest unlocked normal campaign, not the level given, which only
    /// fills the text.
    /// </summary>
    public static ShareObject GetShareObjectLevelUp(int level) =>
        new(ShareActionTypes.LevelUp, Picture("LevelUp/LevelUp" + EnumText.Name(ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal))),
            new() { ["level"] = $"{level}" })
        {
            currentHeroLevel = level,
        };

    /// <summary>
    /// Any product other than no_ads and premium_account is posted as a purchase of rubies, with
    /// the amount from RubiesIn.
    /// </summary>
    public static ShareObject GetShareObjectBuyItem(PurchaseKind product) => product switch
    {
        PurchaseKind.no_ads => new(ShareActionTypes.BuyNoAds, Picture("Items/no_ads"), []) { itemType = product },
        PurchaseKind.premium_account => new(ShareActionTypes.BuyVip, Picture("Items/premium_account"), []) { itemType = product },
        _ => new(ShareActionTypes.BuyItem, Picture("Items/purchase_rubies"),
            new() { ["rubies"] = $"{RubiesIn(product)}" }) { itemType = product },
    };

    /// <summary>
    /// A product without an entry in the partner's prices counts as 0 rubies.
    /// </summary>
    static int RubiesIn(PurchaseKind product) => The.partnerSetup.currentPartnerConfig.prices.GetValueOrDefault(product)?.GetValue() ?? 0;
    static string Picture(string name) => $"{GetImageFolder()}{name}.png";
}
