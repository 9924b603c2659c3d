namespace Mirelglow.Tests;

using static EQuestType;

/// <summary>The stories that the game carries and does not tell. A real map stands in for the ones that they would need.</summary>
public class DormantStoryTests
{
    const Campaign First = Campaign.FirstCampaign;
    Host host;

    static GameEventHandlerContainer Rules => The.gameEventSetup.gameEventHandlerContainer;
    static QuestManager Quests => The.questManager;
    static bool IsLevelLocked => Travel.Level(2).LvlAction != null;

    [SetUp]
    public void OpenMap()
    {
        host = Travel.Open("Map1", reached: 2);
        StoryOrder.IsTold = true;
    }

    [TearDown] public void End() => host.Dispose();

    /// <summary>Reads all that is said and closes what else opens. Answers the keys of the lines.</summary>
    string Heard()
    {
        var lines = new List<string>();
        for (int quiet = 0; quiet < 40; quiet++, host.Run())
        {
            if (IngamePopupGeneral.GetLastVisiblePopup() is not IngamePopup popup) continue;
            quiet = 0;
            if (popup is not DialoguePopup dialogue) IngamePopupGeneral.CloseAll();
            else if (dialogue.CurrentReplica?.quoteId is { } line && !lines.Contains(line)) lines.Add(line);
            else if (dialogue.popupShown) dialogue.ShowNextReplica();
        }
        return string.Join(' ', lines);
    }

    string Fire(GameEvent e)
    {
        Assert.That(Rules.GetEventConfig(e), Is.Not.Null, $"a rule for {e}");
        The.gameEventManager.Fire(e);
        return Heard();
    }

    static void MarkDone(params EQuestType[] quests)
    {
        foreach (var quest in quests) Quests.GetAllQuestStats()![quest] = new QuestStats();
    }

    static Campaign Construct(int chapter)
    {
        var setup = (Chapter)Activator.CreateInstance(typeof(Chapter).Assembly.GetType($"Mirelglow.GameEventSetupMirel{chapter}")!, Rules)!;
        setup.OnInitLevels();
        return (Campaign)chapter;
    }

    [Test]
    public void The_game_tells_none_of_them()
    {
        GameEvent[] events =
        [
            new GameEventVillageMapOpen(1),
            .. Enumerable.Range(10, 9).Select(chapter => new GameEventWorldMapOpenLocal((Campaign)chapter, 1)),
        ];
        Assert.That(events.Select(Rules.GetEventConfig), Is.All.Null);
    }

    [TestCase(10, 1, new EQuestType[0], None, "", true)]
    [TestCase(10, 1, new[] { MirelRiftFind2 }, MirelPotion5, "", false)]
    [TestCase(10, 5, new[] { MirelPotion5 }, MirelFindRocks, "SayMap11_6_Mirel", true)]
    [TestCase(10, 9, new[] { MirelMagic4 }, None, "SayMap11_11_Rodivav", false)]
    [TestCase(11, 1, new EQuestType[0], MirelItemsFind, "SayMap12_1_Rodivav", true)]
    [TestCase(11, 5, new[] { MirelItemsFind }, MirelMagic5, "", false)]
    [TestCase(12, 1, new EQuestType[0], MirelTomatoFind, "SayMap13_1_Mirel", true)]
    [TestCase(12, 1, new[] { MirelTomatoFind }, MirelMagic6, "", true)]
    [TestCase(13, 1, new EQuestType[0], MirelPageFind2, "SayMap14_1_Mirel", true)]
    [TestCase(13, 8, new[] { MirelPageFind2 }, MirelMagic7, "", false)]
    [TestCase(14, 1, new EQuestType[0], MirelClonesFind, "SayMap15_1_Rodivav", true)]
    [TestCase(14, 5, new[] { MirelMagic8 }, MirelSodaFind, "", true)]
    [TestCase(14, 8, new[] { MirelSodaFind }, MirelMagic9, "", false)]
    [TestCase(15, 5, new EQuestType[0], MirelMagic10, "SayMap16_2_Mirel", true)]
    [TestCase(15, 5, new[] { MirelMagic10 }, MirelLightFind, "", true)]
    [TestCase(16, 1, new EQuestType[0], None, "SayMap17_1_Rodivav", false)]
    [TestCase(16, 9, new EQuestType[0], MirelMagic11, "SayMap17_3_Rodivav", false)]
    [TestCase(17, 1, new EQuestType[0], MirelRiftFind3, "SayMap18_1_Rodivav", true)]
    [TestCase(17, 12, new[] { MirelRiftFind3 }, MirelPotion6, "", false)]
    [TestCase(18, 1, new EQuestType[0], None, "SayMap19_1_Torvek", false)]
    [TestCase(18, 4, new EQuestType[0], None, "SayMap19_5_Sindrev", false)]
    public void A_chapter_acts_when_its_map_opens(int chapter, int level, EQuestType[] done,
        EQuestType started, string firstLine, bool locks)
    {
        MarkDone(done);
        var running = Quests.GetAllQuestProgresses()!.Keys.ToList();
        string lines = Fire(new GameEventWorldMapOpenLocal(Construct(chapter), level));
        Assert.That((Quests.GetAllQuestProgresses()!.Keys.Except(running).FirstOrDefault(), lines.Split(' ')[0], IsLevelLocked),
            Is.EqualTo((started, firstLine, locks)));
    }

    [Test]
    public void Every_level_of_every_chapter_has_its_rules()
    {
        foreach (var (chapter, levels) in ((int, int)[])[(10, 8), (11, 7), (12, 7), (13, 7), (14, 7), (15, 7), (16, 8), (17, 11), (18, 3)])
        {
            var place = Construct(chapter);
            for (int level = 1; level <= levels + 1; level++)
            {
                var opening = new GameEventWorldMapOpenLocal(place, level);
                if (Rules.GetEventConfig(opening) != null || level > levels) Fire(opening);
                Assert.That(Rules.GetEventConfig(new GameEventLevelWin(place, level)) != null,
                    Is.EqualTo(level <= levels), $"{chapter}/{level}");
            }
        }
    }

    /// <summary>With quests that wait for something that never comes.</summary>
    static GameEventSetupMap1 ConstructVillage()
    {
        for (var quest = GameStart; quest <= Chase; quest++)
            if (Enum.IsDefined(quest)) QuestTable.Add(quest, [QuestTable.Gather(CollectibleKind.OrangeJuice, 99)], visible: false);
        return new GameEventSetupMap1(Rules);
    }

    [Test]
    public void The_village_story_begins_at_the_bank()
    {
        ConstructVillage();
        Assert.That(Fire(new GameEventVillageMapOpen(1)), Is.EqualTo("SayIntro SayIntro_1"));
        Assert.That(Fire(new GameEventBuildingClickInactive(19)), Is.EqualTo("SayIntro_2 SayIntro_3 SayIntro_4 SayIntro_5"));
        Assert.That((Quests.IsActiveQuest(GameStart), The.buildingManager.GetBuildingProgress(23)?.buildingKind),
            Is.EqualTo((true, BuildingKind.Campaign)));
        Assert.That(Fire(new GameEventBuildingClickInactive(19)), Is.Empty, "the quest runs");
        Assert.That(Fire(new GameEventLevelClick(First, 26)), Is.EqualTo("SayRemoveFirst_fallen_tree"));
        Assert.That((Fire(new GameEventWorldMapOpen(First, 44)), Fire(new GameEventWorldMapOpen(First, 44))),
            Is.EqualTo(("SayMap1_83_1", "")));
    }

    [TestCase(3, FallenTree, "SayNoRes_fallen_tree", "")]
    [TestCase(5, IronMine, "SayMap_iron_mine1 SayMap_iron_mine2", "")]
    [TestCase(6, Rats, "SayRats1 SayRats2", "SayRats1 SayRats2")]
    [TestCase(7, Rails, "Say_rails_1 Say_rails_2 Say_rails_3", "")]
    [TestCase(20, WorkersShed, "Say_workers_shed1 Say_workers_shed2", "")]
    public void A_tap_on_an_empty_slot_starts_its_quest(int slot, EQuestType quest, string first, string second)
    {
        ConstructVillage();
        Assert.That((Fire(new GameEventBuildingClickInactive(slot)), Quests.IsActiveQuest(quest)), Is.EqualTo((first, true)));
        Assert.That(Fire(new GameEventBuildingClickInactive(slot)), Is.EqualTo(second));
    }

    [Test]
    public void The_later_village_quests_run_for_whoever_registers_them()
    {
        var village = ConstructVillage();
        Assert.That(Rules.GetEventConfig(new GameEventWorldMapOpen(First, 51)), Is.Null);
        village.Quest_crops();
        village.Quest_rainy_season1();
        village.Quest_rainy_season2();
        village.Quest_no_way_in();
        village.Quest_bandits();
        village.Quest_chase();
        foreach (var (level, quest) in ((int, EQuestType)[])
        [
            (51, Crops), (57, RainySeasonOne), (63, RainySeasonTwo), (70, NoWayIn), (86, Bandits), (99, Chase),
        ])
        {
            Fire(new GameEventWorldMapOpen(First, level));
            Assert.That(Quests.IsActiveQuest(quest), $"{quest}");
        }
        Assert.That(Fire(new GameEventBuildingClickActive(2)), Is.EqualTo("SayRainy3 SayRainy4"));
        Assert.That(Fire(new GameEventBuildingClickInactive(8)), Does.StartWith("SayRailBridge_1 ").And.EndsWith("SayRailBridge_8"));
        Assert.That(Fire(new GameEventBuildingClickInactive(9)), Is.Empty, "the chase is at level 99");
    }
}
