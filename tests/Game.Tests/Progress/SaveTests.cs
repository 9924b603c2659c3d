namespace Mirelglow.Tests;

public class SaveTests
{
    [Test]
    public void All_that_a_save_can_hold_comes_back()
    {
        using var player = new Player();
        var progress = Progress.CreateDefaultSave();
        progress.Boosters[SpellKind.Shuffle] = 2;
        progress.Artifacts.Add(new Artifact(ArtifactKind.RubyMultiplier, 3, 600));
        progress.RewardStatus[BonusKind.Event10] = new RewardsStatus { state = RewardsState.Received };
        progress.InvitedFriends["a \"quoted\"\tname"] = new FriendInvitation(5, "x");
        progress.CurrentDailyQuests.Add(new DailyQuestConfig
        {
            questId = 101, questType = "Collect", reward = "", rewardItem = new Reward(SpellKind.Mega, 1),
        });
        progress.mailbox.items.Add(new MailboxItem("1", GiftType.MESSAGE, "me", 10, 9,
            [new BonusItem { type = "RUBIES", item = "", amount = 2.5f }])
        {
            data = "", message = "hello", sender = "",
        });
        progress.hiddenBonuses["BonusLevel10"] = new HiddenBonus
        {
            bonusId = "BonusLevel10", status = BonusStatus.Received, receivedAt = Timestamp.OfUtc(new(2031, 5, 4, 10, 0, 0)),
        };
        progress.achievements["eye"] = new AchievementWorldMapBoosterCollected("eye", 5)
        {
            currentAmount = 4, state = AchievementState.InProgress,
        };
        progress.achievements["taps"] = new AchievementWorldMapItemInteraction("taps", ["lamp", "car"]);
        var village = progress.citybuilderProgress;
        village.buildings[7] = new BuildingProgress(7, BuildingKind.Sawmill, 1)
        {
            constructionTask = new TaskBuildingGotoState(60, 7, BuildingStateKind.ConstructionDone),
            productions =
            [
                new RecipeProgressRegular { id = "wood1", state = RecipeStateKind.Production },
                new RecipeProgressForQuest { id = "planks", questType = EQuestType.MirelMop, index = 1 },
            ],
        };
        village.characters[2] = new CharacterProgress(2, CharacterKind.Mirel);
        village.activeQuests[EQuestType.MirelPotion1] = new QuestProgress(EQuestType.MirelPotion1, QuestConditionState.Active,
            [new QuestConditionProgressAnd(new QuestConditionProgressSimple(QuestConditionState.Finished), null), null]);
        village.doneQuests[EQuestType.MirelMop] = new QuestStats { doneCount = 1 };
        village.inventory[ArtifactKind.Crown] = 0;
        progress.AddCollectible(CollectibleKind.KeyRed, 3);

        string text = progress.Serialize();
        Assert.That(Progress.Deserialize(text)!.Serialize(), Is.EqualTo(text));
    }

    [Test]
    public void Strange_entries_of_a_save_are_skipped_or_counted_as_none()
    {
        using var player = new Player();
        player.Host.Log.AllowError("Enum parse error");
        player.Host.Log.AllowError("Unknown type hint");
        var progress = Progress.Deserialize("""
            {"Boosters":{"Shuffle":2,"Whatever":5},"ProgressByCampaign":{"FirstCampaign":{"levelProgress":{"+7":{"Keys":1},"x":{}}}},
             "achievements":{"old":{"_t":"AchievementOfOldTimes"}},"Artifacts":[3],"citybuilderProgress":{"activeQuests":{"wooden_sign":{},"Lost":{}}}}
            """)!;
        Assert.Multiple(() =>
        {
            Assert.That(progress.Boosters,
                Is.EquivalentTo(new Dictionary<SpellKind, int> { [SpellKind.Shuffle] = 2, [SpellKind.None] = 5 }));
            Assert.That(progress.GetCampaignProgress(Campaign.FirstCampaign).levelProgress.Keys, Is.EquivalentTo(new[] { 7, 0, 1 }));
            Assert.That(progress.achievements, Is.Empty);
            Assert.That(progress.Artifacts, Is.Empty);
            Assert.That(progress.citybuilderProgress.activeQuests.Keys, Is.EqualTo(new[] { EQuestType.WoodenSign }));
            Assert.That(progress.collectibles, Is.Null);
        });
    }

    [TestCase("no save at all"), TestCase("{\"Boosters\":{"), TestCase("{\"SaveVersion\":4,\"ProgressByCampaign\":[1]}")]
    public void An_unreadable_save_is_kept_aside_and_never_overwritten(string broken)
    {
        using var player = new Player();
        player.Host.Log.AllowError("JSON");
        player.Host.Log.AllowError("can't be read");
        Store.Set("Save_Data", broken);
        The.progress = null;
        Saves.LoadSaveOrCreateNew();
        Saves.SaveProgress();
        player.Restart();
        Assert.That(Saves.LoadSaveOrCreateNew().SaveVersion, Is.EqualTo(4));
        Assert.That(Store.Get("Save_Data.unreadable-1", ""), Is.EqualTo(broken));

        The.progress = null;
        player.Host.Log.AllowError("can't be read");
        player.Host.Log.AllowError("JSON");
        Store.Set("Save_Data", "worse");
        Saves.LoadSaveOrCreateNew();
        Assert.That((Store.Get("Save_Data.unreadable-1", ""), Store.Get("Save_Data.unreadable-2", "")), Is.EqualTo((broken, "worse")));
    }

    [TestCase(4, 2, 4, 1, true), TestCase(4, 2, 4, 2, false), TestCase(4, 0, 3, 3, true), TestCase(3, 3, 4, 0, false),
        TestCase(int.MaxValue, 1, 4, 2, false, TestName = "A version that this game doesn't know says nothing"),
        TestCase(4, 2999, 4, 3, false, TestName = "Levels that it lacks don't count")]
    public void The_better_save_is_the_newer_kind_or_the_one_with_more_completed_levels(
        int version, int levels, int otherVersion, int otherLevels, bool isBetter)
    {
        using var player = new Player();
        Assert.That(Save(version, levels).IsBetterThan(Save(otherVersion, otherLevels)), Is.EqualTo(isBetter));

        static Progress Save(int version, int levels)
        {
            var progress = new Progress { SaveVersion = version };
            for (int i = 1; i <= levels; i++)
                progress.GetCampaignProgress(Campaign.FirstCampaign).levelProgress[i] = new LevelProgress { TimesCompleted = 1 };
            return progress;
        }
    }

    [Test]
    public void Only_ordinary_play_is_saved()
    {
        using var player = new Player();
        Saves.LoadSaveOrCreateNew();
        The.gameKind = GameKind.Dev;
        Saves.SaveProgressToServer();
        Assert.That((Saves.HasSave(), Saves.enqueOnlineSave), Is.EqualTo((false, false)));
    }

    [Test]
    public void Protected_settings_read_back_and_nonsense_reads_as_none()
    {
        using var player = new Player();
        Prefs.SetString(PrefsKind.Config, "{\"a\":1}", protect: true);
        Assert.That(Store.Get("Config", ""), Does.Not.Contain("{"));
        Assert.That(Prefs.GetString(PrefsKind.Config, "", protect: true), Is.EqualTo("{\"a\":1}"));
        Store.Set("Config", "AAAA");
        Assert.That(Prefs.GetString(PrefsKind.Config, "", protect: true), Is.Null);
        Assert.That(Prefs.GetString(PrefsKind.LevelsPatch, "", protect: true, byVersion: true), Is.Empty);
    }

    [TestCase(4, 3, 4, 0), TestCase(3, 4, 4, 1), TestCase(2, 3, 4, 2), TestCase(0, 0, 1, 2)]
    public void The_best_of_the_old_slots_becomes_the_players(int own, int ofAccount, int legacy, int winner)
    {
        using var host = Host.Headless();
        string[] accounts = ["", "42", Saves.LegacyPrefix];
        int[] versions = [own, ofAccount, legacy];
        for (int i = 0; i < accounts.Length; i++)
            if (versions[i] > 0)
                Store.Set(Saves.SaveFileData("", accounts[i]), new Progress { SaveVersion = versions[i], bonusGold = i }.Serialize());
        Saves.KeepBestSave(accounts);
        Assert.That((Saves.LoadProgressRaw("", null, allowFallbackToDev: false)!.bonusGold, Saves.HasSaveRaw("", accounts[winner])),
            Is.EqualTo((winner, winner == 0)));
    }

    [Test]
    public void A_campaign_that_came_with_an_update_is_open_for_whoever_had_won_all()
    {
        using var player = new Player();
        Saves.LoadSaveOrCreateNew();
        for (int index = 1; index <= 3; index++) ProgressLogic.SetLevelCompletedRaw(Campaign.FirstCampaign, index, 5000);
        Saves.SaveProgress();
        player.Restart();
        Assert.That(Saves.LoadSaveOrCreateNew().GetCampaignProgress(Campaign.SecondCampaign).IsLevelUnlocked(1));
    }

    [Test]
    public void Counts_that_nobody_can_have_read_as_none_or_as_many()
    {
        using var host = Host.Headless();
        var save = Saves.LoadProgressFromString("""
            {"SaveVersion":4,"Boosters":{"Joker":-3,"Mega":2147483647},"bonusStars":-5,"spentStars":-9,"receipts":{"a Joker":-2},
            "ProgressByCampaign":{"FirstCampaign":{"levelProgress":{"1":{"stars":-3,"Keys":-1,"state":"Completed"}}}}}
            """)!;
        var level = save.GetCampaignProgress(Campaign.FirstCampaign).levelProgress[1];
        Assert.That(new[] { save.Boosters[SpellKind.Joker], save.bonusStars, save.spentStars, save.receipts!["a Joker"], level.stars, level.Keys },
            Is.All.Zero);
        Assert.That(save.Boosters[SpellKind.Mega] + 1, Is.Positive);
    }
}
