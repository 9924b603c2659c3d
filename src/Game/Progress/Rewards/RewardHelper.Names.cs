/*
 * Turns a reward into the texts and sprite names that the interface shows. Amount and name are
 * separate: GetRewardAmount gives the number or a word in its place, and GetRewardName gives the
 * name, with the amount worked in on request. Both choose by reward type and fall back to an empty
 * string for types they don't list. Sprite names come from IconsHelper, and Sharpest then prefers
 * a larger picture if there is one. RewardFlight draws on the amounts and the sprite names for its
 * animation.
 */
namespace Mirelglow;

// How rewards read on the screen.
public static partial class RewardHelper
{
    /// <summary>Empty where the picture says enough.</summary>
    public static string GetRewardAmount(RewardType rewardType, float amount, bool doubleReward)
    {
        // Doubling comes before the choice by type, so the thresholds below see the doubled
        // number: a pack of 1 shows nothing, but doubled it shows 2.
        float shown = doubleReward ? amount * 2 : amount;
        // A single booster or item shows no number, and 3 of them show 3. Unlimited lives count in
        // hours, and 0 hours gives the word for unlimited instead. RewardFlight.Burst puts a plus
        // before the result only if it starts with a digit, and otherwise shows no amount.
        return rewardType switch
        {
            RewardType.RUBIES or RewardType.GOLD or RewardType.LIFE or RewardType.STARS => Numbers.Write(shown),
            RewardType.ITEM or RewardType.BOOSTER => shown > 1 || doubleReward ? Numbers.Write(shown) : "",
            RewardType.REWARDSPACK => shown > 1 ? Numbers.Write(shown) : "",
            RewardType.UNLIMITED_LIVES => shown > 0 ? Numbers.Write(shown) + Localization.Get("HourS") : Localization.Get("PerkUnlimited"),
            RewardType.NOADS => Localization.Get("NoAdsReward"),
            _ => "",
        };
    }

    public static string GetRewardAmount(Reward reward) => GetRewardAmount(reward.rewardType, reward.amount, doubleReward: false);
    public static string GetRewardAmount(BonusResponse bonus) => GetRewardAmount(bonus.rewardType, bonus.amount, doubleReward: false);

    /// <param name="icons">Currencies as pictures within the text, instead of their names.</param>
    /// <param name="overrideIcons">The skin's own names of currencies.</param>
    public static string GetRewardName(BonusResponse bonus, bool icons, bool addAmount, bool overrideIcons = false)
    {
        // The flags weigh differently by type: icons and overrideIcons matter for the four
        // currencies alone, and unlimited lives ignore addAmount as well.
        switch (bonus.rewardType)
        {
            case RewardType.RUBIES or RewardType.GOLD or RewardType.LIFE or RewardType.STARS:
                string name = EnumText.Name(bonus.rewardType);
                // Only the plain name with an amount goes through GetUnits, which gets number and
                // name together. Pictures and skin names are put together below, with the number
                // simply set in front.
                if (addAmount && !icons && !overrideIcons) return LanguageUtils.GetUnits(bonus.amount, name, "{0} {1}");
                // If both flags are set, icons wins over overrideIcons: rubies give "[ruby]" and
                // the skin's name is not looked up.
                return (addAmount ? Numbers.Write(bonus.amount) + " " : "")
                    + (icons ? GetFontIcon(bonus.rewardType) : Localization.Get(overrideIcons ? "skin_" + name : name));
            case RewardType.ITEM:
                return Several(Localization.Get(EnumText.Name(bonus.GetArtifactKind())));
            case RewardType.BOOSTER:
                // The number handed to GetUnits is at least 1, so an amount of 0 or 0.5 is named
                // as one booster. Without addAmount it is 1 whatever the amount, to fit a name
                // that stands without a count.
                float counted = addAmount ? Math.Max(1, bonus.amount) : 1;
                return Several(LanguageUtils.GetUnits(counted, EnumText.Name(bonus.GetSpellKind()), null));
            case RewardType.REWARDSPACK:
                return Several(Localization.Get("RewardsPack"));
            case RewardType.UNLIMITED_LIVES:
                return Localization.Format("EventUnlimitedLivesText", bonus.amount);
            default:
                return "";
        }

        // Adds the count only from above 1: an amount of 3 goes with the name into the
        // "BuySpellCount" text, while 1 leaves the bare name.
        string Several(string name) => addAmount && bonus.amount > 1 ? Localization.Format("BuySpellCount", bonus.amount, name) : name;
    }

    /// <summary>The picture of a reward within a text; empty for those that need their own.</summary>
    public static string GetFontIcon(RewardType rewardType) => rewardType switch
    {
        RewardType.RUBIES => "[ruby]",
        RewardType.GOLD => "[gold]",
        RewardType.LIFE => "[life]",
        RewardType.STARS => "[star]",
        RewardType.UNLIMITED_LIVES => "[unlimited]",
        RewardType.NOADS => "[noads]",
        RewardType.REWARDSPACK => "[rewardspack]",
        _ => "",
    };

    public static string GetRewardSpriteName(BonusResponse bonus) =>
        IconsHelper.Convert(bonus.rewardType, bonus.GetSpellKind(), bonus.GetArtifactKind());

    /// <summary>
    /// Passes the fields as they are, whereas the overload for a bonus asks GetSpellKind and
    /// GetArtifactKind. An empty answer has a meaning for RewardFlight.Start: it leaves that reward
    /// out of the flight.
    /// </summary>
    public static string GetRewardSpriteName(Reward reward) =>
        IconsHelper.Convert(reward.rewardType, reward.boosterType, reward.artifactKind);

    /// <summary>For where a reward is shown larger than in a counter.</summary>
    public static string GetSharpestSpriteName(Reward reward) => Sharpest(GetRewardSpriteName(reward));

    /// <summary>
    /// The sprite is loaded just to learn whether it exists, and the answer is still a name: "x"
    /// becomes "x-big" if such a sprite is found and stays "x" if not.
    /// </summary>
    public static string Sharpest(string spriteName) => Assets.Load<Sprite>(spriteName + "-big") != null ? spriteName + "-big" : spriteName;
}
