namespace Mirelglow.Tests;

using static EQuestType;

/// <summary>The kinds of condition that the story's own table does not use.</summary>
public class ConditionTests
{
    const int Slot = 2;
    const Campaign First = Campaign.FirstCampaign;

    Player player;

    static QuestManager Quests => The.questManager;

    [SetUp]
    public void Begin()
    {
        player = new Player();
        Saves.LoadSaveOrCreateNew();
    }

    [TearDown] public void End() => player.Dispose();

    static void Start(EQuestType quest, QuestCondition condition)
    {
        QuestTable.Add(quest, [condition]);
        Quests.StartQuest(quest);
    }

    static bool IsMet(QuestCondition condition) => condition.GetCurrentState(null) == QuestConditionState.Finished;
    static bool HasEnded(EQuestType quest) => Quests.GetQuestProgress(quest)!.IsDone();

    [Test]
    public void A_building_counts_when_it_is_begun_and_its_slot_when_it_is_finished()
    {
        var free = new QuestConditionSlotFree(Slot);
        Start(MirelBook, new QuestConditionBuilding(BuildingKind.Harbor));
        Start(MirelPage, new QuestConditionSlotUsed(Slot));
        The.buildingManager.InitBuildingProgress(Slot + 1, BuildingKind.Casino);
        Assert.That((HasEnded(MirelBook), HasEnded(MirelPage)), Is.EqualTo((false, false)));
        The.buildingManager.InitBuildingProgress(Slot, BuildingKind.Harbor);
        Assert.That((HasEnded(MirelBook), HasEnded(MirelPage), IsMet(free)), Is.EqualTo((true, false, true)));
        The.buildingManager.ForceInstantConstruction(Slot);
        Assert.That((HasEnded(MirelPage), IsMet(free)), Is.EqualTo((true, false)));
    }

    [Test]
    public void Lists_of_quests_see_only_those_that_wait_for_their_results()
    {
        QuestCondition[] conditions =
            [new QuestConditionQuestsDone([MirelBook, MirelPage]), new QuestConditionQuestsNotDone([MirelBook, MirelPage]),
                new QuestConditionQuestNotDone(MirelBook)];
        Start(MirelBook, new QuestConditionManual("FinishLevel"));
        Start(MirelPage, new QuestConditionManual("FinishLevel"));
        Assert.That(conditions.Select(IsMet), Is.EqualTo([false, true, true]));
        Quests.FinishQuest(MirelBook);
        Assert.That(conditions.Select(IsMet), Is.EqualTo([false, false, false]));
        Quests.FinishQuest(MirelPage);
        Assert.That(conditions.Select(IsMet), Is.EqualTo([true, false, false]));
        Quests.ProcessQuestResults(MirelBook);
        Assert.That(conditions.Select(IsMet), Is.EqualTo([false, false, true]));
        Assert.That(new QuestConditionQuestsDone([MirelBook, MirelMagic3]).Validate(), Is.EqualTo("Unknown quest id MirelMagic3"));
    }

    [Test]
    public void A_pair_tells_of_its_open_part_and_ends_its_quest_only_with_both()
    {
        var pair = new QuestConditionAnd(QuestTable.Gather(CollectibleKind.KeyRed, 2),
            new QuestConditionLevelHarvest(First, 1, GoodsKind.Planks, 5));
        Start(MirelBook, pair);
        var record = Quests.GetQuestProgress(MirelBook)!.conditions[0];
        Assert.That(pair.GetDescription(record), Is.EqualTo("Red root"));
        CitybuilderInterface.AddCollectible(CollectibleKind.KeyRed, 2);
        Assert.That((pair.GetCurrentState(record), pair.GetDescription(record)),
            Is.EqualTo((QuestConditionState.Active, "Gather 5 Planks in level 1")));
        ProgressLogic.SetLevelCompleted(First, 1, 1500);
        Assert.That((pair.GetCurrentState(record), HasEnded(MirelBook)), Is.EqualTo((QuestConditionState.Finished, true)));
    }

    [Test]
    public void A_pair_that_is_met_from_the_start_ends_its_quest_once()
    {
        int reports = 0;
        The.gameEventManager.InstallEventHandler(GameEventKind.QuestConditionDone, new GameEventHandlerAction(_ => reports++));
        CitybuilderInterface.AddCollectible(CollectibleKind.KeyRed, 2);
        QuestTable.Add(MirelBook, [new QuestConditionAnd(QuestTable.Gather(CollectibleKind.KeyRed, 1),
            QuestTable.Gather(CollectibleKind.KeyRed, 2))], onFinish: [CitybuilderVocabulary.QuestResults(MirelBook)]);
        Quests.StartQuest(MirelBook);
        Assert.That((reports, Quests.GetQuestStats(MirelBook)?.doneCount), Is.EqualTo((1, 1)));
    }

    [Test]
    public void A_level_without_a_campaign_lies_where_the_player_is()
    {
        var condition = new QuestConditionLevelDone(Campaign.None, 1, difficulty: 0);
        Start(MirelBook, condition);
        Assert.That(condition.GetDescription(condition.CreateProgressInstance(MirelBook)), Is.EqualTo("Win level 1"));
        ProgressLogic.SetLevelCompleted(First, 1, 1500);
        Assert.That((IsMet(condition), HasEnded(MirelBook)), Is.EqualTo((true, true)));
    }

    [TestCase(0, new[] { "Win level 1" })]
    [TestCase(2, new[] { "Win level 1", "Win level 2" })]
    public void A_random_level_lies_behind_the_player(int won, string[] asked)
    {
        for (int level = 1; level <= won; level++) ProgressLogic.SetLevelCompleted(First, level, 1500);
        var drawn = Enumerable.Range(0, 40).Select(_ => new QuestConditionLevelFinishRandom(null, 1, 10))
            .Select(condition => condition.GetDescription(condition.CreateProgressInstance(MirelBook)));
        Assert.That(drawn.Distinct(), Is.EquivalentTo(asked));
    }
}
