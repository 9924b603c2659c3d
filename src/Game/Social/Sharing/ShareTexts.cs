/*
 * Picks the localization keys for a post from its kind, without looking up most of the texts
 * themselves. Of sends each kind to Bonus, Purchase or Named, or builds the record in place for
 * Win; ShareObject then draws a title, name, message and button from the result. A name that
 * starts with a dollar sign skips localization there and is filled from the post's own values. A
 * null title or button gives ShareObject nothing to draw from, so that text becomes empty.
 */
using static Mirelglow.ShareActionTypes;

namespace Mirelglow;

/// <summary>The keys of the texts that one kind of post is made of. A name may be a place between dollar signs instead.</summary>
/// <param name="Subject">What networks call the thing that the post is about.</param>
/// <param name="Messages">One of them is drawn.</param>
public sealed record ShareTexts(string Subject, string? Title, string Name, string[] Messages, string? Button)
{
    public static ShareTexts Of(ShareActionTypes kind, Campaign campaign) => kind switch
    {
        BonusDaily => Bonus(BonusType.PER_DAY_CHAINED),
        BonusReferral => Bonus(BonusType.REFERRAL),
        BonusPerDay => Bonus(BonusType.PER_DAY),
        BonusOneTime => Bonus(BonusType.ONE_TIME),
        BonusVip => Bonus(BonusType.VIP),
        CollectArtifact => Named(kind, "artifact", "$artifactName$", 4),
        UnlockMonster => Named(kind, "troop", "$unitName$", 5, "shareUnlockMonsterNature01"),
        UnlockSpell => Named(kind, "weapon", "$spellName$", 4),
        UnlockBuilding => Named(kind, "building", "$buildingName$", 4),
        UpgradeMonster => Named(kind, "troop", "$unitName$", 1),
        UpgradeSpell => Named(kind, "weapon", "$spellName$", 1),
        UpgradeBuilding => Named(kind, "building", "$buildingName$", 1),
        BuyItem => Purchase("rubies", "share_purchase_rubies"),
        BuyVip => Purchase("premium_account", "share_premium_account"),
        BuyNoAds => Purchase("no_ads", "share_no_ads"),
        LevelUp =>
            Named(kind, "level_up", "$level$", 3, campaign == Campaign.FirstCampaign ? ["shareLevelUpHuman01", "shareLevelUpHuman02"] : []),
        Win => new("level", null, "$levelNumber$",
            [.. Enumerable.Range(1, WinMessages).Select(number => "shareButtonWinCampaign" + number)], "shareButtonJoinTheGame"),
        _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, "No texts for this kind of post."),
    };

    // Each language says how many it has.
    static int WinMessages => int.TryParse(Localization.Get("shareButtonWinCampaignCount"), out int count) ? Math.Max(1, count) : 1;

    /// <summary>
    /// The message key ends in the bonus type's name, so each type passed here needs its own text
    /// in the languages.
    /// </summary>
    static ShareTexts Bonus(BonusType type) =>
        new("bonus", "shareTitleBonus", "$bonusAmount$", ["shareBonusType" + EnumText.Name(type)], "shareButtonBonus");

    /// <summary>
    /// One key serves as both the name and the only message.
    /// </summary>
    static ShareTexts Purchase(string subject, string key) => new(subject, null, key, [key], null);

    /// <summary>
    /// Keys are built from the enum member's name: UnlockMonster with 5 messages gives
    /// shareUnlockMonster01 to shareUnlockMonster05, then those in more. Renaming a member
    /// therefore changes its keys.
    /// </summary>
    static ShareTexts Named(ShareActionTypes kind, string subject, string name, int messages, params string[] more) =>
        new(subject, $"shareTitle{kind}01", name, [.. Enumerable.Range(1, messages).Select(number => $"share{kind}{number:00}"), .. more],
            $"shareButton{kind}01");
}
