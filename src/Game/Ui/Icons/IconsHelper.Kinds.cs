/*
 * Maps resources, rewards and gifts to sprite names, mostly by choosing an Icons value and passing
 * it to Get at normal size. Rewards that carry an item build their name from its text instead: an
 * artifact's name is used as it is, a booster's gets "Booster" in front.
 */
namespace Mirelglow;

// The icons of resources, rewards and gifts; empty where there is none.
public static partial class IconsHelper
{
    /// <summary>
    /// Star and Campaigns share one picture. PremiumAccount goes through Icons.VIP and so ends as
    /// "icon-vip".
    /// </summary>
    public static string Convert(ResourceType resource) => resource switch
    {
        ResourceType.Ruby => Get(Icons.Ruby, IconSize.Normal),
        ResourceType.Life => Get(Icons.Life, IconSize.Normal),
        ResourceType.PremiumAccount => Get(Icons.VIP, IconSize.Normal),
        ResourceType.Gift => Get(Icons.Gift, IconSize.Normal),
        ResourceType.Star or ResourceType.Campaigns => Get(Icons.Star, IconSize.Normal),
        ResourceType.Gold => Get(Icons.Gold, IconSize.Normal),
        ResourceType.Friends => Get(Icons.Friend, IconSize.Normal),
        ResourceType.Mail => Get(Icons.Mail, IconSize.Normal),
        ResourceType.NoAds => Get(Icons.NoAds, IconSize.Normal),
        _ => "",
    };

    /// <param name="item">The booster or the artifact.</param>
    public static string Convert(RewardType reward, string item) => reward switch
    {
        RewardType.RUBIES => Get(Icons.Ruby, IconSize.Normal),
        RewardType.GOLD => Get(Icons.Gold, IconSize.Normal),
        RewardType.ITEM => item,
        RewardType.LIFE => Get(Icons.Life, IconSize.Normal),
        RewardType.STARS => Get(Icons.Star, IconSize.Normal),
        RewardType.UNLIMITED_LIVES => Get(Icons.LifeUnlimited, IconSize.Normal),
        RewardType.BOOSTER => "Booster" + item,
        RewardType.NOADS => Get(Icons.NoAds, IconSize.Normal),
        RewardType.REWARDSPACK => "RewardsPack",
        _ => "",
    };

    /// <summary>
    /// Only the argument that fits the reward is turned into text; the other is ignored. The string
    /// overload adds the "Booster" prefix, so it must not be added here as well.
    /// </summary>
    public static string Convert(RewardType reward, SpellKind booster, ArtifactKind artifact) => Convert(reward, reward switch
    {
        RewardType.ITEM => EnumText.Name(artifact),
        RewardType.BOOSTER => EnumText.Name(booster),
        _ => "",
    });

    /// <summary>
    /// GIFT shows the life icon, not Icons.Gift, and a request to unlock looks the same as its
    /// acceptance.
    /// </summary>
    public static string Convert(GiftType gift) => gift switch
    {
        GiftType.LIFE or GiftType.GIFT => Get(Icons.Life, IconSize.Normal),
        GiftType.ACCEPT => Get(Icons.Accept, IconSize.Normal),
        GiftType.REJECT => Get(Icons.Reject, IconSize.Normal),
        GiftType.UNLOCK or GiftType.UNLOCK_ACCEPTED => Get(Icons.Key, IconSize.Normal),
        GiftType.MESSAGE => Get(Icons.Mail, IconSize.Normal),
        _ => "",
    };
}
