namespace Mirelglow.Tests;

/// <summary>Quests and steps written in the story's own words.</summary>
public class VocabularyTests
{
    const EQuestType Win = EQuestType.MirelObjective0, Brew = EQuestType.MirelPotion1, Talk = EQuestType.MirelObjective1;
    const Campaign First = Campaign.FirstCampaign, Second = Campaign.SecondCampaign;

    sealed class Chapter : QuestSetupCityBuilder
    {
        public static readonly QuestCondition
            Potion = Empty(1, "dinnerPotion", "Brew it", Brew),
            Juice = ResourceGather(CollectibleKind.OrangeJuice, 1),
            Level = CustomText(LevelDone(Second, 1, 0, Win), "Win it", null, null, null, EQuestType.None),
            Air = ResourceGather(CollectibleKind.AirElement, 1),
            Told = CustomText(LevelDone(Second, 1, 0, EQuestType.None), "Listen", null, null, null, EQuestType.None);

        public static void Add()
        {
            The.questSetup.AddQuests(
                Quest(Win, null, Conditions(CustomText(LevelDone(First, 2, 0, Win), "Win it", null, null, null, Win)),
                    OnFinish(QuestResults(Win)),
                    Results(QuestStart(Talk), QuestStart(Brew))),
                Quest(Brew, Preconditions(QuestDone(Win), LevelUnlocked(First, 2)),
                    Conditions(QuestDone(Talk), Empty(1, "dinnerPotion", "Brew it", Brew)),
                    OnFinish(QuestResults(Brew)), Results(AddGold(10), AddBooster(SpellKind.Mega, 2))),
                Quest(Talk, null,
                    Conditions(CustomText(LevelDone(First, 0, 0, EQuestType.None), "Listen", null, null, null, EQuestType.None)),
                    OnFinish(QuestResults(Talk)), null));
        }
    }

    [Test]
    public void A_chain_of_quests_follows_the_player_from_a_won_level_to_a_potion()
    {
        using var player = new Player();
        Chapter.Add();
        Saves.LoadSaveOrCreateNew();
        var quests = The.questManager;
        quests.StartQuest(Win);
        ProgressLogic.SetLevelCompleted(First, 1, 1500);
        Assert.That(quests.IsActiveQuest(Win), "another level");
        ProgressLogic.SetLevelCompleted(First, 2, 1500);
        Assert.That((quests.IsFinishedQuest(Win), quests.IsActiveQuest(Brew), quests.IsActiveQuest(Talk)), Is.EqualTo((true, true, true)));
        Assert.That(ProgressLogic.GetCampaignProgress(First)!.levelProgress.Keys,
            Has.No.Member(0), "asking for a level that is none leaves nothing in the save");

        quests.FinishQuest(Talk);
        Assert.That(quests.GetDoneConditionCount(Brew), Is.EqualTo(1));
        int rubies = Wealth.Get(WealthType.RUBIES), boosters = GlobalLogic.GetBoosterCount(SpellKind.Mega);
        CitybuilderInterface.AddCollectible(CollectibleKind.Condition, 1);
        Assert.That(
            (quests.IsFinishedQuest(Brew), Wealth.Get(WealthType.RUBIES) - rubies, GlobalLogic.GetBoosterCount(SpellKind.Mega) - boosters),
            Is.EqualTo((true, 10, 2)));
    }

    [Test]
    public void A_tap_on_the_tip_leads_to_what_is_asked_for()
    {
        using var player = new Player();
        Assert.That((Chapter.Air.GetAction(Chapter.Air), Chapter.Told.GetAction(Chapter.Told)), Is.EqualTo(((Action?)null, (Action?)null)));
        foreach (var asked in (QuestCondition[])[Chapter.Potion, Chapter.Juice, Chapter.Level])
        {
            The.scenesLogic.SetCurrentCampaign(First);
            asked.GetAction(asked)!();
            Assert.That(The.scenesLogic.GetCurrentWorldMapCampaign(), Is.EqualTo(Second), asked.ToString());
        }
    }

    [Test]
    public void A_random_gift_is_the_one_that_was_promised()
    {
        using var player = new Player();
        Saves.LoadSaveOrCreateNew();
        var gift = (GameEventHandlerVisual)CitybuilderVocabulary.AddBooster(SpellKind.None, 1);
        string promised = gift.GetDescription()!;
        var before = EnumText.Values<SpellKind>().ToDictionary(kind => kind, GlobalLogic.GetBoosterCount);
        for (int i = 0; i < 5; i++) gift.Handle(null);
        var given = before.Keys.Single(kind => GlobalLogic.GetBoosterCount(kind) == before[kind] + 5);
        Assert.That(promised, Does.Contain(EnumText.Name(given)).Or.Contain(LanguageUtils.GetUnits(1, EnumText.Name(given), null)));
    }

    [Test]
    public void Campaigns_with_a_story_begin_on_the_map()
    {
        using var player = new Player();
        Saves.LoadSaveOrCreateNew();
        var next = ProgressLogic.GetNextUnlockedLevel();
        bool before = ProgressLogic.CanSkipMap(next);
        ProgressLogic.startCampaignOnMap = true;
        Assert.That((before, ProgressLogic.CanSkipMap(next)), Is.EqualTo((true, false)));
    }
}
