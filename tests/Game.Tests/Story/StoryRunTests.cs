namespace Mirelglow.Tests;

/// <summary>The story is played with taps and drags. The boards are skipped here; <c>--play story</c> plays them too.</summary>
[Category(global::Setup.WithStory)]
public class StoryRunTests
{
    WanderingDevice device;
    StoryPlayer player;

    Host Host => device.Host;
    static IngamePopupGeneral? Popup => StoryPlayer.Popup;

    [TearDown] public void End() => device.Dispose();

    void Begin(int reached)
    {
        Assert.That(StartOptions.TryRead(reached > 1 ? ["--reached", $"{reached}"] : [], out var options, out _));
        device = new WanderingDevice(options);
        player = new StoryPlayer(device, PlayerKind.Bot) { SkipsBoards = true };
    }

    /// <summary>Before each level the player checks the quests, the sparks and the tip.</summary>
    void PlayThrough(int level) => player.PlayUntil(() => StoryPlayer.LevelsWon >= level);

    static bool Says(string line) => Popup is DialoguePopup { CurrentReplica.quoteId: var key } && key == line;
    static bool WaitsFor(string element) => Overlay.instance is { IsStepRunning: true } overlay && overlay.requiredUiElement == element;

    [Test]
    public void A_new_player_comes_from_the_first_line_to_the_credits()
    {
        Begin(reached: 1);
        player.PlayToEnd();
        Assert.That(StoryPlayer.LevelsWon, Is.EqualTo(Travel.TheEnd - 1));
        Assert.That(StoryOrder.Steps.SelectMany(static step => step.Quests), Is.SubsetOf(The.questManager.GetAllQuestStats()!.Keys));
        Assert.That(player.Heard, Has.None.AnyOf("SayMap1_6", "SayMap8_14_Mirel", "SayMap8_15_Rodivav"));

        player.PlayUntil(() => WorldMapLogic.instance != null);
        Host.Run(300);
        Assert.That(Popup, Is.Not.InstanceOf<CustomContentPopup>(), "the Feast is held once");
    }

    [Test]
    public void The_automatic_player_can_begin_in_a_late_level_too()
    {
        Assert.That(StartOptions.TryRead("--level 77 --reached 77".Split(' '), out var options, out _));
        device = new WanderingDevice(options);
        player = new StoryPlayer(device, PlayerKind.Bot);
        player.PlayUntil(static () => StoryPlayer.LevelsWon >= 77 && WorldMapLogic.instance != null);
        player = new StoryPlayer(device, PlayerKind.Bot) { SkipsBoards = true };
        Assert.That(player.PlayToEnd, Throws.Nothing);
    }

    [TestCase(1), TestCase(4)]
    public void Whatever_comes_between_nothing_is_lost_doubled_or_stuck(int seed)
    {
        Begin(reached: 1);
        player.Meddler = new Meddler(device, seed);
        Assert.That(player.PlayToEnd, Throws.Nothing, player.Meddler.ToString);
    }

    [Test]
    public void Whoever_closes_the_game_at_each_line_clip_and_find_misses_no_line()
    {
        HashSet<string> seen = [];
        bool IsNew() => seen.Add(Popup switch
        {
            DialoguePopup { CurrentReplica.quoteId: { } line } => line,
            VideoPopup or AnimatedPopup or CustomContentPopup when The.progress is { } progress =>
                $"{Popup.GetType().Name} after {progress.citybuilderProgress.doneQuests.Count} quests",
            _ => "",
        });
        Begin(reached: 1);
        seen.Add("");
        int last = Travel.TheEnd - 1;
        while (StoryPlayer.LevelsWon < last)
        {
            player.PlayUntil(() => IsNew() || StoryPlayer.LevelsWon >= last);
            if (StoryPlayer.LevelsWon < last) device.Restart(TimeSpan.FromMinutes(5));
        }
        player.PlayToEnd();                                            // it counts the lines
    }

    [Test]
    public void The_creature_sneezes_after_the_warning_and_its_chocolate_stays()
    {
        static bool IsSpattered() => PlaceView.InScene!.IsOn("sneeze");
        Begin(reached: 75);
        player.PlayUntil(static () => Says("SayMap9_13_Rodivav"));
        Host.Run(300);
        Assert.That(IsSpattered(), Is.False);
        player.PlayUntil(IsSpattered);
        PlayThrough(75);
        player.PlayUntil(static () => WorldMapLogic.instance != null && !PreloadScreen.IsShown());
        Assert.That(IsSpattered());
    }

    static readonly Dictionary<string, (int Level, Func<bool> HasCome)> moments = new()
    {
        ["the first line"] = (1, () => Says("SayMap1_Rodivav")),
        ["the pointer at the cauldron"] = (1, () => WaitsFor(nameof(CustomContentPopup))),
        ["the cauldron's flight"] = (1, () => Popup is CustomContentPopup),
        ["the potion lesson"] = (2, () => WaitsFor("ListenerRed")),
        ["the line before the first spark"] = (2, () => Says("SayMap1_5_Rodivav")),
        ["the box"] = (5, () => Popup is CustomContentPopup { defaultTab: CustomPopupTab.Tab3 }),
        ["the show after the supper"] = (6, () => The.progress != null && The.questManager.IsResultedQuest(EQuestType.MirelPotion1)),
        ["the line that starts a quest"] = (24, () => Says("SayMap3_5_Rodivav")),
        ["the spell lesson"] = (27, () => WaitsFor("Item")),
        ["the foam before the hat"] = (36, () => Popup is AnimatedPopup),
        ["the hat's flight"] = (36, () => Scenery.ThingOf(EQuestType.MirelHat) is { work: false }),
        ["the Guild's hearing"] = (37, () => Says("SayMap5_3_Torvek")),
        ["a brew"] = (53, () => Popup is PotionPopup { view.panels: [{ animating: true }] }),
        ["the lily's shrinking"] = (64, () => Popup is AnimatedPopup),
    };

    [Test]
    public void The_story_goes_on_and_gives_nothing_twice([ValueSource(nameof(Moments))] string moment,
        [Values("kill", "fidgeting")] string mishap)
    {
        var (level, hasCome) = moments[moment];
        Begin(level);
        int jokers = The.progress == null ? -1 : GlobalLogic.GetBoosterCount(SpellKind.Joker);
        player.PlayUntil(hasCome);
        Host.Run(2);
        int next = StoryPlayer.LevelsWon + 1;
        if (mishap == "kill") device.Kill();
        else Fidget(new Random(level));
        PlayThrough(next);
        StoryPlayer.CheckStars();
        if (moment == "the box") Assert.That(GlobalLogic.GetBoosterCount(SpellKind.Joker), Is.EqualTo(jokers + 1));
    }

    // Escape, and taps on whatever takes one, faster than anything opens; in a window that changes its shape.
    void Fidget(Random whim)
    {
        device.Resize(whim.Next(2) == 0 ? (1280, 800) : (409, 728));
        for (int i = 0; i < 30 && WorldMapLogic.instance != null; i++)
        {
            var points = Host.Input.Reachable();
            var point = points.Count > 0 && whim.Next(2) == 0
                ? points[whim.Next(points.Count)]
                : new(whim.Next(Screen.Width), whim.Next(Screen.Height));
            if (whim.Next(3) == 0) Host.Input.Back();
            else Host.Input.Tap(point.X, point.Y);
            Host.Run(whim.Next(15));
        }
    }

    static IEnumerable<string> Moments => moments.Keys;

    /// <param name="step">What it waits for, or the line after which it comes by itself.</param>
    [TestCase(1, "Background"), TestCase(1, nameof(CustomContentPopup))]
    [TestCase(2, nameof(PotionPopup)), TestCase(2, "ListenerRed", true), TestCase(2, "Make"), TestCase(2, "SayMap1_5_Rodivav")]
    [TestCase(6, "SayMap2_1_Mirel"), TestCase(6, nameof(PotionPopup))]
    [TestCase(27, nameof(InventoryPopup)), TestCase(27, "Item"), TestCase(27, nameof(CustomContentPopup), true)]
    [TestCase(37, "blow")]
    public void Each_lesson_ends_by_Escape_or_its_popups_cross_and_the_story_goes_on(int level, string step, bool byCross = false)
    {
        Begin(level);
        player.PlayUntil(() => WaitsFor(step) || player.Heard.Contains(step));
        Host.Until(static () => Overlay.instance!.IsStepRunning, frames: 900);
        Host.Run(90);
        var place = byCross ? HostInput.PlaceOf(Popup!.CloseCross!) : default;
        if (byCross) Host.Input.Tap(place.X, place.Y);
        else Host.Input.Back();
        Host.Run(90);
        Assert.That((Storytelling.IsRunning, IngamePopupGeneral.PopupsShown(), Gyro.instance!.canBreak, Guiding.IsInterfaceShown,
            Guiding.Tip.visible), Is.EqualTo((false, false, true, true, true)));
        PlayThrough(level);
    }

    [Test]
    public void The_feast_waits_for_a_player_who_had_to_leave([Values] bool isKilled)
    {
        static bool IsHeld() => Popup is CustomContentPopup { defaultTab: CustomPopupTab.Tab5 };
        Begin(Travel.TheEnd - 1);
        player.PlayUntil(IsHeld);
        if (isKilled) device.Kill();
        else
        {
            Host.Run(60 * 60);
            Assert.That(IsHeld, "it does not go by behind the player's back");
            Host.Input.Back();
            Host.Run(60);
            Assert.That(Overlay.instance!.tooltip.Alive(), Is.Null, "nothing is asked for any more");
            The.scenesLogic.LoadMenu();
            Host.UntilScene("Menu");
        }
        player.PlayUntil(IsHeld);
    }

    [TestCase(1), TestCase(5), TestCase(6), TestCase(28), TestCase(37), TestCase(54)]
    public void A_level_that_was_won_past_the_story_locks_no_later_one(int level)
    {
        Begin(level);
        player.PlayUntil(() => Stage.ActiveName == "Menu");
        var won = AllLevels.FindLevel(level)!;
        ProgressLogic.SetLevelCompleted(won.levelParameters!.campaign, won.levelParameters.index, (int)won.GetNeededScoreFor(3) + 1);
        MadeUpProgress.StockNextRecipe();
        PlayThrough(level + 1);
    }

    [TestCase(1, "On to Toadstool Hollow"), TestCase(2, "Set out for the reeds"), TestCase(3, "Follow the footprints")]
    [TestCase(5, "On to Lantern Wood"), TestCase(6, "Set out for the mill"), TestCase(7, "Take the potion to the pond")]
    [TestCase(8, "Cross the pond")]
    public void A_win_that_is_left_by_its_cross_leads_on_through_the_gate_and_the_tip_says_so(int from, string tip)
    {
        int level = Travel.NumberOf(from + 1, 1) - 1;
        Begin(level);
        player.PlayUntil(() => Popup is WinLevelPopup { CloseCross.ActiveAndEnabled: true });
        Host.Run(30);
        Host.Input.Tap(Popup!.CloseCross!);
        Host.Until(static () => WorldMapLogic.instance != null && !PreloadScreen.IsShown());
        Host.Run(120);
        player.PlayUntil(static () => Guiding.Tip.visible);            // a letter or an offer may lie over it
        var place = The.scenesLogic.GetLevelsCampaign();
        Assert.That((Guiding.Tip.visible, Guiding.Tip.label.Text), Is.EqualTo((true, tip)));
        Host.Run(60);                                                  // right behind a dialogue a press still counts for that
        Host.Input.Tap(Guiding.Tip.focusButton!);
        Host.Until(() => Scenery.IsShown(place + 1));
        PlayThrough(level + 1);
    }

    [Test]
    public void Two_stars_in_the_first_level_lead_back_to_it_from_the_potion_lesson()
    {
        Begin(reached: 1);
        player.StarsOfSkippedBoards = 2;
        player.PlayUntil(() => Popup is BuyOrEarnStarsPopup);
        player.StarsOfSkippedBoards = 3;
        PlayThrough(2);
        StoryPlayer.CheckStars();
    }

    [Test]
    public void An_offer_waits_during_the_potion_lesson_and_one_that_comes_all_the_same_traps_nobody()
    {
        Begin(reached: 2);
        player.PlayUntil(() => WaitsFor("Make"));
        OfferPacing.NoteLevelBegun();
        Assert.That(OfferPacing.Allows(SpecialSaleZone.WORLDMAP) || OfferPacing.MayAsk, Is.False);
        SpecialOfferPopup.ShowTestPopup();
        Host.Run(60);
        Assert.That(Popup, Is.InstanceOf<SpecialOfferPopup>());
        PlayThrough(2);
    }

    [Test]
    public void Whoever_does_not_find_the_juice_is_shown_it()
    {
        Begin(reached: 6);
        player.PlayUntil(() => player.Heard.Contains("SayMap2_1_Mirel"));
        Host.Until(() => WaitsFor(nameof(AnimatedPopup)), frames: 900);
        Assert.That(Overlay.instance!.tooltip!.wideLabel.Text, Is.EqualTo(Localization.Get("MirelPotion_1_1")));
        PlayThrough(6);
    }

    [Test]
    public void On_another_map_the_tip_leads_back_to_the_thing_that_is_sought()
    {
        Begin(reached: 4);
        player.PlayUntil(() => player.Heard.Contains("SayMap2_1_1_Rodivav"));
        The.scenesLogic.LoadWorldMapScene(Campaign.FirstCampaign);
        Host.Until(() => Stage.ActiveName == "Map1" && !PreloadScreen.IsShown(), frames: 600);
        Host.Run(60);
        Host.Input.Tap(Overlay.instance!.tooltip!.focusButton!);
        Host.Until(() => Stage.ActiveName == "Map2", frames: 600);
    }

    [Test]
    public void The_guide_stays_when_the_second_levels_popup_is_closed()
    {
        Begin(reached: 2);
        player.PlayUntil(() => Popup is DifficultySelectorPopup { disableCollider.Active: false });
        Host.Input.Tap(Popup!.CloseCross!);
        Host.Run(60);
        Assert.That((Overlay.instance!.tooltip!.background.ActiveInTree, Overlay.instance.tooltip.label.Text),
            Is.EqualTo((true, Localization.Get("MirelObjective1"))));
    }

    [TestCase(2, false), TestCase(3, true)]
    public void Mail_and_gifts_come_after_the_first_chapter(int level, bool areShown)
    {
        Begin(level);
        player.PlayUntil(() => Popup is DifficultySelectorPopup);
        var post = WorldMapLogic.instance!.Owner.Child("TopRight/Post")!;
        Assert.That((post.Active, post.Child("Mail")!.Active), Is.EqualTo((areShown, true)));
    }

    [Test]
    public void No_road_leads_into_a_level_that_waits_for_the_story()
    {
        Begin(reached: 24);
        player.PlayUntil(() => The.progress != null && The.questManager.IsActiveQuest(EQuestType.MirelBook));
        Host.Run(90);
        The.scenesLogic.LoadIncompletedLevel();
        Host.Run(30);
        Assert.That(IngamePopupGeneral.popups, Has.None.InstanceOf<DifficultySelectorPopup>());
    }
}
