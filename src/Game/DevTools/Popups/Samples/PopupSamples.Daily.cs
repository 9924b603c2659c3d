/*
 * Samples of the daily calendar, bonuses, special offers and daily quests. Bonuses all go through
 * ShowBonus and offers through AsCustomer, while daily quests are set up as if the server had sent
 * them. The network's reach belongs to the current host, so the daily quest samples set it
 * themselves before they open the popup.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<DailyBonusPopup>] static void Calendar() => DailyBonusPopup.ShowPopup(Bonuses.GetChainedBonusInformation(3)!, null);
    [Sample<DailyBonusPopup>] static void CalendarLastDay() => DailyBonusPopup.ShowPopup(Bonuses.GetChainedBonusInformation(6)!, null);
    [Sample<DailyBonusCollectPopup>] static void DailyPresent() => DailyBonusCollectPopup.ShowPopup(null, 3, null, doubleReward: false);
    [Sample<DailyBonusCollectPopup>] static void DailyChest() => DailyBonusCollectPopup.ShowPopup(null, 6, null, doubleReward: true);

    [Sample<BonusPopupRuby>] static void RubyBonus() => ShowBonus(new Reward(RewardType.RUBIES, 23));
    [Sample<BonusPopupGold>] static void GoldBonus() => ShowBonus(new Reward(RewardType.GOLD, 500));
    [Sample<BonusPopupLife>] static void LifeBonus() => ShowBonus(new Reward(RewardType.LIFE, 3));
    [Sample<BonusPopupStars>] static void StarBonus() => ShowBonus(new Reward(RewardType.STARS, 5));
    [Sample<BonusPopupArtifact>] static void ArtifactBonus() => ShowBonus(new Reward(ArtifactKind.Crown));
    [Sample<BonusPopupBooster>] static void BoosterBonus() => ShowBonus(new Reward(SpellKind.Joker, 2));

    /// <summary>
    /// One call serves all six samples: the type of the reward decides which popup class comes up,
    /// as their attributes show.
    /// </summary>
    static void ShowBonus(Reward reward) => RewardHelper.ShowPopupReward(new BonusResponse(reward), null);

    [Sample<SpecialOfferTexturePopup>] static void PictureOffer() => AsCustomer(SpecialOfferTexturePopup.ShowTestPopup);
    [Sample<SpecialOfferPopup>] static void Offer() => AsCustomer(SpecialOfferPopup.ShowTestPopup);

    [Sample<SpecialOfferPopup>] static void BundleOffer() =>
        AsCustomer(() =>
            SpecialOfferPopup.ShowPopup(GuiTestUtils.GetRandomStarterPack(), GuiTestUtils.GetRandomSpecialOfferDuration(), null));

    [Sample<SpecialOfferPopup>] static void LivesOffer() => AsCustomer(() => SpecialOfferPopup.ShowPopup(
        new() { originProductId = PurchaseKind.purchase_48h_unlimitedlives, targetProductId = PurchaseKind.limited_offer_n1 },
        GuiTestUtils.GetRandomSpecialOfferDuration(), null));

    /// <summary>
    /// The number is the progress so far, not the goal: the first quest stands at 137.
    /// </summary>
    [Sample<DailyQuestPopup>] static void DailyQuests() =>
        ShowDailyQuests(("Collect_500_normal_green", 137), ("Use_booster_3", 3), ("10_Moves_left_15", 11));

    /// <summary>
    /// With no arguments the list of quests is empty, and that is what the popup shows as done.
    /// </summary>
    [Sample<DailyQuestPopup>] static void DailyQuestsDone() => ShowDailyQuests();

    [Sample<DailyQuestPopup>] static void DailyQuestsOffline()
    {
        // Set before the popup opens and not put back afterwards. No quests are applied here.
        Host.Current.Transfers.Reach = Reach.No;
        DailyQuestPopup.ShowPopup(null);
    }

    static void ShowDailyQuests(params (string Name, int Count)[] quests)
    {
        Saves.CheckProgress();
        // Needed in a run that shows several samples, as DailyQuestsOffline leaves the reach at
        // No.
        Host.Current.Transfers.Reach = Reach.Yes;
        DailyQuestHandler.Apply(new()
        {
            quests = [.. quests.Select(quest => new PlayerDailyQuest { questType = quest.Name, progress = quest.Count })],
        });
        DailyQuestPopup.ShowPopup(null);
    }
}
