namespace Mirelglow.Tests;

using static QuestTable;

public class QuestTests
{
    const EQuestType Books = EQuestType.MirelBook, Next = EQuestType.Mirel5Items;

    static QuestManager Quests => The.questManager;

    /// <summary>Three red books; then the next quest, which can't be met yet.</summary>
    static void AddStory()
    {
        Add(Books, [Gather(CollectibleKind.KeyRed, 3)], onFinish: [CitybuilderVocabulary.QuestResults(Books)],
            results: [CitybuilderVocabulary.QuestStart(Next)]);
        Add(Next, [Gather(CollectibleKind.KeyRed, 100)]);
    }

    static void Destroy(int candies)
    {
        for (int i = 0; i < candies; i++) The.gameEventManager.Fire(new GameEventCandyDestroyed(ColorKind.Red1, ItemKind.Harvest));
    }

    static void OpenLevel() =>
        The.gameEventManager.InstallEventHandler(GameEventKind.CandyCollected, new CollectablesCandyDestroyedHandler());

    static JsonObject StoryOf(Player player) => player.Stored("Save_Data").GetObject("citybuilderProgress")!;

    [Test]
    public void A_quest_on_destroyed_candies_starts_counts_and_finishes_across_restarts()
    {
        using var player = new Player();
        AddStory();
        Saves.LoadSaveOrCreateNew();
        OpenLevel();
        Quests.StartQuest(Books);
        Destroy(2);
        CitybuilderInterface.RefreshResources(CollectibleKind.KeyRed, 2);
        Assert.That(Quests.GetQuestConfig(Books)!.conditions[0].GetProgressDescription(null), Is.EqualTo("2 / 3"));
        Assert.That(StoryOf(player).GetObject("activeQuests")!.GetObject("MirelBook")!.ToString(), Is.EqualTo(JsonValue.Parse(
            $$"""{"questType":"MirelBook","state":"Active","conditions":[{"_t":"QuestConditionProgressResourceGather","state":"Active"}],"startedTime":{{Utils.GetUnixTime()}} }""")!.ToString()));

        player.Restart();
        AddStory();
        Saves.LoadSaveOrCreateNew();
        OpenLevel();
        Assert.That(Quests.IsActiveQuest(Books));
        Destroy(1);
        CitybuilderInterface.RefreshResources(CollectibleKind.KeyRed, 1);
        Assert.That((Quests.IsFinishedQuest(Books), Quests.IsActiveQuest(Books), Quests.IsActiveQuest(Next)),
            Is.EqualTo((true, false, true)));

        player.Restart();
        AddStory();
        Saves.LoadSaveOrCreateNew();
        Assert.That((Quests.GetQuestStats(Books)!.doneCount, Quests.IsActiveQuest(Next), Quests.GetActiveQuestCount()),
            Is.EqualTo((1, true, 1)));
    }

    [Test]
    public void Steps_that_follow_each_other_quickly_outlive_a_kill()
    {
        using var player = new Player();
        AddStory();
        Saves.LoadSaveOrCreateNew();
        Quests.StartQuest(Books);
        player.Host.Run();
        Quests.StartQuest(Next);
        player.Host.Run();
        Quests.FinishQuest(Books);
        player.Host.Run();
        player.Kill();
        AddStory();
        Saves.LoadSaveOrCreateNew();
        Assert.That((Quests.IsCurrentQuest(Next), Quests.GetQuestStats(Books)?.doneCount),
            Is.EqualTo((true, 1)));
    }

    [Test]
    public void Candies_of_a_real_board_count()
    {
        using var board = new BoardTest(["H b r b", "gu g v g", "r b g r"], "where\n  H Harvest Red1");
        The.progress = The.setup.CreateDefaultSave();
        Add(Books, [Gather(CollectibleKind.KeyRed, 1)]);
        Quests.StartQuest(Books);
        board.Swap(2, 1, 2, 2);
        Assert.That((CitybuilderInterface.GetCollectibleCount(CollectibleKind.KeyRed), Quests.GetDoneConditionCount(Books)),
            Is.EqualTo((1, 1)), board.Text);
    }

    [Test]
    public void Quests_still_hear_after_the_map_was_opened_again_and_only_once()
    {
        using var player = new Player();
        AddStory();
        for (int opening = 0; opening < 3; opening++)
        {
            Saves.LoadSaveOrCreateNew();
            Quests.StartQuest(Books);
        }
        int reports = 0;
        The.gameEventManager.InstallEventHandler(GameEventKind.QuestConditionDone, new GameEventHandlerAction(_ => reports++));
        CitybuilderInterface.AddCollectible(CollectibleKind.KeyRed, 3);
        Assert.That((Quests.IsFinishedQuest(Books), reports), Is.EqualTo((true, 1)));
    }

    [Test]
    public void Whoever_listens_hears_of_a_chain_from_the_inside_out()
    {
        using var player = new Player();
        var heard = new List<string>();
        QuestManager.OnQuestStart += quest => heard.Add($"start {EnumText.Name(quest)}");
        QuestManager.OnQuestFinish += quest => heard.Add($"finish {EnumText.Name(quest)}");
        QuestManager.OnQuestResults += quest => heard.Add($"results {EnumText.Name(quest)}");
        Add(Books, [new QuestConditionStars(0)], onFinish: [CitybuilderVocabulary.QuestResults(Books)],
            results: [CitybuilderVocabulary.QuestStart(Next)])
            .OnStart(() => heard.Add("onStart"));
        Add(Next, [Gather(CollectibleKind.KeyRed, 100)]);
        Saves.LoadSaveOrCreateNew();
        Quests.StartQuest(Books);
        Assert.That(heard,
            Is.EqualTo(new[] { "start Mirel5Items", "results MirelBook", "finish MirelBook", "onStart", "start MirelBook" }));
    }

    [Test]
    public void A_quest_waits_for_its_preconditions_and_its_results_for_its_end()
    {
        using var player = new Player();
        Add(Books, [Gather(CollectibleKind.KeyRed, 1)], preconditions: [Gather(CollectibleKind.KeyBlue, 1)]);
        Saves.LoadSaveOrCreateNew();
        Assert.That(Quests.StartQuest(Books), Is.Null);
        CitybuilderInterface.AddCollectible(CollectibleKind.KeyBlue, 1);
        var quest = Quests.StartQuest(Books);
        Assert.That((quest != null, Quests.StartQuest(Books) == quest), Is.EqualTo((true, true)));

        player.Host.Log.AllowError("Try to process results for quest MirelBook in state Active");
        Quests.ProcessQuestResults(Books);
        Assert.That(Quests.IsActiveQuest(Books));
        for (int run = 1; run <= 2; run++)
        {
            Quests.StartQuest(Books);
            Quests.FinishQuest(Books);
            Assert.That((Quests.IsCurrentQuest(Books), Quests.IsActiveQuest(Books)), Is.EqualTo((true, false)), "it waits for its results");
            Quests.ProcessQuestResults(Books);
            Assert.That(Quests.GetQuestStats(Books)!.doneCount, Is.EqualTo(run));
        }
    }

    [Test]
    public void Saved_quests_follow_a_changed_table()
    {
        using var player = new Player();
        Add(Books, [Gather(CollectibleKind.KeyRed, 3), new QuestConditionStars(50), Gather(CollectibleKind.KeyBlue, 3)]);
        Add(Next, [Gather(CollectibleKind.KeyRed, 100)]);
        Saves.LoadSaveOrCreateNew();
        Quests.StartQuest(Books);
        Quests.StartQuest(Next);
        Saves.SaveProgress();

        player.Restart();
        player.Host.Log.AllowError("Removing old quest: Mirel5Items");
        player.Host.Log.AllowError(
            "Changing condition progress type from QuestConditionProgressSimple to QuestConditionProgressResourceGather for index 1");
        Add(Books, [Gather(CollectibleKind.KeyRed, 3), Gather(CollectibleKind.KeyBlue, 3)]);
        Saves.LoadSaveOrCreateNew();
        Assert.That(Quests.GetAllQuestProgresses()!.Keys, Is.EqualTo(new[] { Books }));
        Assert.That(Quests.GetQuestProgress(Books)!.conditions,
            Has.Count.EqualTo(2).And.All.TypeOf<QuestConditionProgressResourceGather>());
    }

    [Test]
    public void Players_do_not_count_what_they_do_not_see()
    {
        using var player = new Player();
        Add(Books, [Gather(CollectibleKind.KeyRed, 3)], visible: false);
        Add(Next, [Gather(CollectibleKind.KeyRed, 3)]);
        Saves.LoadSaveOrCreateNew();
        Quests.StartQuest(Books);
        Quests.StartQuest(Next);
        Assert.That(Quests.GetActiveQuestCount(), Is.EqualTo(1));
    }

    [Test]
    public void One_daily_quest_runs_for_a_day()
    {
        using var player = new Player();
        Add(Books, [Gather(CollectibleKind.KeyRed, 1)]).SetTag(QuestTag.Daily);
        Add(Next, [Gather(CollectibleKind.KeyRed, 1)]).SetTag(QuestTag.Daily);
        Saves.LoadSaveOrCreateNew();
        Quests.CheckDailyQuests();
        var (first, started) = (Quests.GetAllQuestProgresses()!.Keys.Single(), Clock.UtcNow);

        player.Host.SetUtc(started.AddSeconds(86399));
        Quests.CheckDailyQuests();
        Assert.That(Quests.GetAllQuestProgresses()!.Keys.Single(), Is.EqualTo(first));
        Quests.FinishQuest(first);
        Quests.ProcessQuestResults(first);
        player.Host.SetUtc(started.AddSeconds(2 * 86399));
        Quests.CheckDailyQuests();
        Assert.That(Quests.GetActiveQuestCount(), Is.Zero, "the last one was done less than a day ago");
        player.Host.SetUtc(started.AddSeconds(2 * 86400));
        Quests.CheckDailyQuests();
        Assert.That(Quests.GetActiveQuestCount(), Is.EqualTo(1));
    }

    sealed class AlreadyMet : QuestCondition
    {
        public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) => QuestConditionState.Finished;
    }

    [Test]
    public void A_quest_whose_conditions_are_met_together_finishes_once([Values] bool atItsStart, [Values] bool givesResults)
    {
        using var player = new Player();
        QuestCondition Condition() => atItsStart ? new AlreadyMet() : Gather(CollectibleKind.KeyRed, 2);
        Add(Books, [Condition(), Condition()], onFinish: givesResults ? [CitybuilderVocabulary.QuestResults(Books)] : []);
        Saves.LoadSaveOrCreateNew().AddCollectible(CollectibleKind.KeyRed, 2);
        int finished = 0;
        QuestManager.OnQuestFinish += _ => finished++;
        Quests.StartQuest(Books);
        CitybuilderInterface.RefreshResources(CollectibleKind.KeyRed, 2);
        player.Host.Run();
        Assert.That(finished, Is.EqualTo(1));
    }

    [Test]
    public void A_recheck_ends_a_quest_that_was_met_in_silence()
    {
        using var player = new Player();
        AddStory();
        Saves.LoadSaveOrCreateNew();
        Quests.StartQuest(Books)!.conditions[0] = null;
        The.progress!.AddCollectible(CollectibleKind.KeyRed, 3);
        Quests.RecheckActiveQuests();
        Assert.That((Quests.IsFinishedQuest(Books), Quests.IsActiveQuest(Next)), Is.EqualTo((true, true)));
    }

    [Test]
    public void Old_names_of_quests_are_read_and_never_written()
    {
        using var host = Host.Headless();
        var story = CitybuilderProgress.Deserialize(
            """{"activeQuests":{"fallen_tree":{"questType":"fallen_tree"}},"doneQuests":{"daily_Tim":{"doneCount":1}}}""")!;
        Assert.That($"{story.activeQuests[EQuestType.FallenTree].questType} {story.doneQuests.Keys.Single()}",
            Is.EqualTo("FallenTree DailyTim"));
        Assert.That(story.Serialize(), Does.Not.Contain("fallen_tree"));
    }
}
