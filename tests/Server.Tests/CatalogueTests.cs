/*
 * Feeds the server small catalogues and checks what players get from them: calendar gifts, daily
 * quests, events, promo codes, prices and changes to installed games. The catalogue is read when
 * the server starts, so a test sets Catalogue before its first request, and after Stop to change
 * it. Time comes from Clock, which begins at noon on 2031-05-01 and which the tests move forwards
 * and backwards. Gifts and quests hang on the date, so many expected values follow from how often
 * midnight is crossed, and in which direction.
 */
namespace Mirelglow.Backend.Tests;

/// <summary>What the catalogue holds, and how it reaches players.</summary>
class CatalogueTests : ServerTest
{
    /// <summary>
    /// Each case pairs a faulty section with the beginning of its message, which names the element
    /// and often the values that would be right. In the filter case purchased passes and the part
    /// after the &amp; is refused, so the parts of a filter are checked one by one.
    /// </summary>
    [TestCase("<calender />", "<calender>: unknown in <catalogue>, known are calendar,")]
    [TestCase("<gifts hours='3' />", "<gifts>: unknown attribute 'hours', known are hoursBetween")]
    [TestCase("<gifts /><gifts />", "<gifts>: may stand here only once")]
    [TestCase("<calendar><day type='RUBY' /></calendar>", "<day>: unknown type 'RUBY', known are RUBIES,")]
    [TestCase("<calendar><day type='BOOSTER' /></calendar>", "<day>: name is missing")]
    [TestCase("<events><fastRefill id='1' /><fastRefill id='1' /></events>", "<fastRefill>: another event has the id 1")]
    [TestCase("<events><fastRefill id='1' until='May' /></events>", "<fastRefill>: until is 'May', not a time like")]
    [TestCase("<events><fastRefill id='1' from='2031-05-02' until='2031-05-01' /></events>", "<fastRefill>: ends before it begins")]
    [TestCase("<calendar><day type='BOOSTER' name='Jokker' /></calendar>", "<day>: unknown name 'Jokker', known are AddMoves, Shuffle,")]
    [TestCase("<levelPatches><level id='FirstCampaign-1' moves='0' /></levelPatches>",
        "<level>: moves is '0', not a whole number from 1 on")]
    [TestCase("<levelPatches><level id='FirstCampaign-3' moves='9' /></levelPatches>", "<level>: there is no level 'FirstCampaign-3'")]
    [TestCase("<events><fastRefill id='1' filter='purchased&amp;levels-complete5' /></events>",
        "<fastRefill>: unknown filter 'levels-complete5'")]
    [TestCase("<levelLimits>20 x</levelLimits>", "<levelLimits>: 'x' is not a whole number from 1 on")]
    [TestCase("<configuration>{a}</configuration>", "<configuration>: its line 1 is no JSON")]
    [TestCase("<lobbies><lobby url='http://one.example/' /></lobbies>", "<lobby>: url is 'http://one.example/'")]
    [TestCase("<prices><price product='purchase_35_coins' chargedAs='no_ads' /></prices>",
        "<price>: unknown product 'purchase_35_coins', known are")]
    [TestCase("<dailyQuests><quest id='1' type='Use_boosters' /></dailyQuests>", "<quest>: unknown type 'Use_boosters', known are")]
    [TestCase("<events><videoAd id='1' place='Map' adType='None' /></events>", "<videoAd>: unknown place 'Map', known are BeforeLose,")]
    [TestCase("<events><challenge id='1' levels='1' type='GOLD' amount='1' durationHours='99999' /></events>",
        "<challenge>: durationHours is '99999', not a whole number from 1 to 8784")]
    [TestCase("<prices>", "The 'prices' start tag")]
    public void A_fault_stops_the_start_and_is_named_with_its_line(string section, string message)
    {
        Catalogue = "\n" + section;
        Assert.That(() => new GameServer(folder: null, ProtocolKeys.Create(), Options),
            Throws.TypeOf<StartFailure>().With.Message.Contains("catalogue.xml:2: " + message));
    }

    [Test]
    public async Task The_calendar_goes_on_day_by_day_and_begins_anew_after_its_end_or_a_gap()
    {
        Catalogue =
            """<calendar><day type="GOLD" amount="100" /><day type="RUBIES" amount="5" /><day type="BOOSTER" name="Joker" /></calendar>""";
        var ann = Device("ann");
        // The first gift comes with the login itself. Its config holds the whole calendar as
        // parallel lists, where a missing amount reads 1 and a missing name is empty.
        var first = (await ann.LogIn())["bonuses"][0]!;
        Assert.That(first["config"]!.ToJsonString(),
            Is.EqualTo("""{"_t":"DailyBonusConfig","amount":[100,5,1],"rewardType":["GOLD","RUBIES","BOOSTER"],"name":["","","Joker"]}"""));
        var days = new List<string>();
        // The login took gift 0. The same date brings nothing, the next two bring 1 and 2, and the
        // row then begins again with 0 and 1. A day back and forth again meets dates already
        // passed and brings nothing. The last step skips a date, so the row starts at 0.
        foreach (int later in (int[])[0, 1, 1, 1, 1, -1, 1, 2])
        {
            Clock.Now += TimeSpan.FromDays(later);
            days.Add(string.Concat(Each((await ann.Post("ping"))["bonuses"], "day")));
        }
        Assert.That(days, Is.EqualTo(new[] { "", "1", "2", "0", "1", "", "", "0" }));
    }

    [Test]
    public async Task A_clock_set_far_ahead_and_back_pays_no_date_twice_and_blocks_only_that_day()
    {
        Catalogue = """<calendar><day type="RUBIES" /></calendar><dailyQuests><quest id="1" type="Use_booster_1" /></dailyQuests>""";
        var ann = await LoggedIn();
        var start = Clock.Now;
        var (paid, dealt) = (new List<int>(), new List<int>());
        // Days counted from the start, with jumps to 20 and back. The login has already paid day
        // 0. Days 3 and 20 are paid when first reached, so they bring nothing on the second visit,
        // while 1, 2 and 4 are still paid after the clock is right again.
        foreach (int day in (int[])[0, 3, 20, 0, 20, -5, 0, 1, 2, 3, 4])
        {
            Clock.Now = start.AddDays(day);
            if ((await ann.Post("ping"))["bonuses"].AsArray().Count > 0) paid.Add(day);
            if ((await ann.Post("dailyquests/getPlayerDailyQuests"))["quests"].AsArray().Count > 0) dealt.Add(day);
            await ann.Post("dailyquests/dailyQuestDone", """{"questId":1}""");
        }
        Assert.That(paid, Is.EqualTo([3, 20, 1, 2, 4]));
        // Quests follow another rule than gifts: day 3 gets its quests again on the second visit,
        // though they were done on the first. The days of the jumps are left out of the
        // comparison.
        Assert.That(dealt[^4..], Is.EqualTo([1, 2, 3, 4]));
    }

    [TestCase(0)] [TestCase(-4000)] [TestCase(1)]
    public async Task A_clock_that_is_wrong_at_each_start_does_not_break_the_row_of_daily_gifts(int days)
    {
        Catalogue =
            """<calendar><day type="RUBIES" amount="1" /><day type="RUBIES" amount="2" /><day type="RUBIES" amount="3" /></calendar>""";
        var player = await LoggedIn();                                 // that brings the first
        var gifts = new List<string>();
        // Each round asks once with the wrong clock and once with the right one, then goes on a
        // day. A clock one day ahead collects gift 2 in the first round and gift 3 in the second;
        // a third round would begin the calendar anew, so that case has one round fewer. With 0 or
        // -4000 the gifts come in the second and third rounds.
        for (int day = 0; day < 3 - Math.Max(0, days); day++)
        {
            foreach (int error in (int[])[days, -days])
            {
                Clock.Now += TimeSpan.FromDays(error);
                gifts.AddRange(Each((await player.Post("ping"))["bonuses"], "amount"));
            }
            Clock.Now += TimeSpan.FromDays(1);
        }
        Assert.That(gifts, Is.EqualTo(["2", "3"]));
    }

    /// <summary>
    /// A turn lasts 48 hours and is still listed at its very end; an hour later the next one, 7
    /// days after the first, takes its place. At 7 days and 5 hours that turn is running. Day 700
    /// begins the hundredth repetition, which is over after 49 hours, so day 707 is listed.
    /// </summary>
    [TestCase(0, 0)] [TestCase(48, 0)] [TestCase(49, 7)] [TestCase(7 * 24 + 5, 7)] [TestCase(700 * 24 + 49, 707)]
    public async Task An_event_that_recurs_is_listed_with_its_present_or_next_turn(int hoursLater, int firstDay)
    {
        Catalogue = """<events><fastRefill id="3" from="2031-05-01T12:00" until="2031-05-03T12:00" everyDays="7" /></events>""";
        // Taken before the clock moves, as the turns are counted from the first beginning.
        var begin = Clock.Now.AddDays(firstDay);
        Clock.Now += TimeSpan.FromHours(hoursLater);
        var turn = (await Device("").Post("specialEvents/getAll?gameId=mirelglow")).Items.Single();
        Assert.That(((long)turn["startFrom"]!, (long)turn["startTo"]!),
            Is.EqualTo((begin.ToUnixTimeMilliseconds(), begin.AddDays(2).ToUnixTimeMilliseconds())));
    }

    [Test]
    public async Task A_promo_code_pays_each_player_once_within_its_time()
    {
        Catalogue = """
            <promoCodes>
              <code text="Lantern"><reward type="RUBIES" amount="5" /><reward type="LIFE" /></code>
              <code text="LATER" from="2031-05-02"><reward type="GOLD" /></code>
            </promoCodes>
            """;
        Client ann = await LoggedIn(), bob = await LoggedIn("bob");
        // Case and surrounding spaces do not matter, so the next line is the same code again and
        // is refused. A code counts as used for one player alone, so bob can still redeem it.
        Assert.That(await Redeem(ann, " lantern "), Is.Null);
        Assert.That(await Redeem(ann, "LANTERN"), Is.EqualTo("PromoCodeUsed"));
        Assert.That(await Redeem(bob, "LANTERN"), Is.Null);
        // A code whose time has not come gets the same answer as one that does not exist.
        Assert.That(await Redeem(ann, "LATER"), Is.EqualTo("PromoCodeUnknown"));
        Assert.That(await Redeem(ann, "NEVER"), Is.EqualTo("PromoCodeUnknown"));
        // Redeeming only books the rewards; they arrive as bonuses with the next ping. There is no
        // calendar here that could add others.
        Assert.That(Each((await ann.Post("ping"))["bonuses"], "rewardType"), Is.EqualTo(new[] { "RUBIES", "LIFE" }));

        static async Task<string?> Redeem(Client player, string code) =>
            (await player.Post("integration/promocode", $$"""{"promocode":"{{code}}"}""")).Error;
    }

    [Test]
    public async Task Daily_quests_fit_the_player_keep_their_counts_and_change_with_the_day()
    {
        Catalogue =
            """
            <dailyQuests>
              <quest id="1" type="Use_booster_1" /><quest id="2" type="Use_booster_3" /><quest id="3" type="Use_booster_5" fromLevelsWon="1" />
            </dailyQuests>
            """;
        var ann = await LoggedIn();
        Assert.That(await Quests(), Is.EqualTo("Use_booster_1: 0 Use_booster_3: 0"));
        await ann.Win(1, 100);
        // The count keeps the highest report, so the 3 that comes after the 7 changes nothing.
        await ann.Post("dailyquests/updateQuestProgress", """{"dailyQuestId":1,"progress":7}""");
        await ann.Post("dailyquests/updateQuestProgress", """{"dailyQuestId":1,"progress":3}""");
        await ann.Post("dailyquests/dailyQuestDone", """{"questId":2}""");
        // The win above makes quest 3 possible, but today's quests were dealt before it. It is
        // unknown until the next day deals anew.
        Assert.That((await ann.Post("dailyquests/dailyQuestDone", """{"questId":3}""")).Error, Is.EqualTo("UnknownQuest"));
        Assert.That(await Quests(), Is.EqualTo("Use_booster_1: 7"));
        long day = (long)(await ann.Post("dailyquests/getPlayerDailyQuests"))["day"]!;
        Clock.Now += TimeSpan.FromDays(1);
        // Yesterday's quest can still be claimed when its day is given. The claim text tells a
        // repetition from a second attempt: one is accepted again, while two is refused as already
        // rewarded.
        foreach (var (claim, refusal) in ((string, string?)[])[("one", null), ("two", "AlreadyRewarded"), ("one", null)])
            Assert.That((await ann.Post("dailyquests/dailyQuestDone", $$"""{"questId":1,"day":{{day}},"claim":"{{claim}}"}""")).Error,
                Is.EqualTo(refusal), "a claim after midnight");
        Assert.That(await Quests(), Is.EqualTo("Use_booster_1: 0 Use_booster_3: 0 Use_booster_5: 0"));
        // A late count for yesterday must not reach today's quest, which has the same id.
        await ann.Post("dailyquests/updateQuestProgress", $$"""{"dailyQuestId":1,"progress":8,"day":{{day}}}""");
        Assert.That(await Quests(), Is.EqualTo("Use_booster_1: 0 Use_booster_3: 0 Use_booster_5: 0"));

        async Task<string> Quests() => string.Join(' ',
            (await ann.Post("dailyquests/getPlayerDailyQuests"))["quests"].AsArray()
                .Select(quest => $"{quest!["questType"]}: {quest["progress"]}"));
    }

    /// <summary>The player, or a second system on the machine, has set it so.</summary>
    [Test]
    public async Task Each_date_brings_new_quests_until_midnight_also_after_the_clock_was_ahead_once(
        [Values(0, 2, 12, 24, 26, 48)] int hours, [Values] bool isThereInTheMorning)
    {
        Catalogue = """<dailyQuests><quest id="1" type="Use_booster_1" /></dailyQuests>""";
        var ann = await LoggedIn();
        // It is now 19:00. Set ahead by 2 hours the clock stays on the date; by 12 it shows 7:00
        // of the next day. Once it is set back, the quests of this evening have to be the same as
        // before.
        Clock.Now += TimeSpan.FromHours(7);                            // evening
        var dealt = new List<long> { await Ask() };
        Clock.Now += TimeSpan.FromHours(hours);
        await Ask();
        Clock.Now -= TimeSpan.FromHours(hours);
        Assert.That(await Ask(), Is.EqualTo(dealt[0]));
        for (int day = 0; day < 9; day++)
        {
            // 13 hours lead from 19:00 to 8:00 of the next date, and 11 more back to 19:00. The
            // quests are dealt in the morning or the evening, and a second look in the evening has
            // to find the same ones.
            Clock.Now += TimeSpan.FromHours(13);
            if (isThereInTheMorning) dealt.Add(await Ask());
            Clock.Now += TimeSpan.FromHours(11);
            if (!isThereInTheMorning) dealt.Add(await Ask());
            Assert.That(await Ask(), Is.EqualTo(dealt[^1]));
        }
        Assert.That(dealt, Is.Unique);

        async Task<long> Ask() => (long)(await ann.Post("dailyquests/getPlayerDailyQuests"))["day"]!;
    }

    /// <summary>
    /// Puts the stopped database into an earlier form: one without the date column, the other with
    /// the former table daily_quests in place of dealt_quests. The next start has to carry over
    /// both the day number and the count of 7.
    /// </summary>
    [TestCase("ALTER TABLE dealt_quests DROP COLUMN date")]
    [TestCase("""
        CREATE TABLE daily_quests (
            player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE, quest INTEGER NOT NULL, type TEXT NOT NULL, day INTEGER NOT NULL,
            progress INTEGER NOT NULL DEFAULT 0, is_done INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (player, quest)) WITHOUT ROWID;
        INSERT INTO daily_quests SELECT player, quest, type, day, progress, is_done FROM dealt_quests;
        DROP TABLE dealt_quests
        """)]
    public async Task The_days_quests_and_their_counts_outlive_an_update_of_the_server(string earlierForm)
    {
        Catalogue = """<dailyQuests><quest id="1" type="Use_booster_1" /></dailyQuests>""";
        var ann = await LoggedIn();
        long day = (long)(await ann.Post("dailyquests/getPlayerDailyQuests"))["day"]!;
        await ann.Post("dailyquests/updateQuestProgress", """{"dailyQuestId":1,"progress":7}""");
        Stop();
        Sql(earlierForm);
        var later = await (await LoggedIn()).Post("dailyquests/getPlayerDailyQuests");
        Assert.That(((long)later["day"]!, (int)later["quests"].AsArray().Single()!["progress"]!), Is.EqualTo((day, 7)));
    }

    [Test]
    public async Task Events_and_prices_need_no_login_and_go_when_they_have_ended()
    {
        // It is noon on 2031-05-01. The fastRefill ended a minute ago and is left out, whereas the
        // challenge is listed a month before it begins. A date without a time means its first
        // moment, so the first price is over as well.
        Catalogue = """
            <events>
              <sale id="1" durationHours="6"><trigger place="WIN" /><offer product="no_ads" chargedAs="premium_account"><reward type="BOOSTER" name="Joker" /></offer></sale>
              <challenge id="2" levels="3" durationHours="24" type="RUBIES" amount="10" from="2031-06-01" />
              <fastRefill id="3" until="2031-05-01T11:59" />
              <videoAd id="4" place="BeforeLose" adType="IronSource"><reward type="RUBIES" amount="5" /></videoAd>
            </events>
            <prices><price product="no_ads" chargedAs="premium_account" until="2031-05-01" /><price product="premium_account" chargedAs="no_ads" /></prices>
            """;
        var events = (await Device("").Post("specialEvents/getAll?gameId=mirelglow")).Items;
        Assert.That(events.Select(item => $"{item["_t"]} {item["eventType"]} {item["gameId"]}"),
            Is.EqualTo(new[]
            {
                "SaleEvent SALE_POPUP mirelglow", "ChallengeEvent ITEM_BONUS mirelglow", "VideoAdEvent VIDEO_AD mirelglow",
            }));
        // offerData is JSON written as text inside the JSON, so it has to be parsed a second time.
        Assert.That((string?)JsonNode.Parse((string)events[0]["offerData"]!)![0]!["rewards"]![0]!["boosterType"], Is.EqualTo("Joker"));
        Assert.That((string?)(await Device("").Post("customPrices/get?gameId=mirelglow")).Items.Single()["originProductId"],
            Is.EqualTo("premium_account"));
    }

    [Test]
    public async Task Installed_games_are_changed_and_changed_back()
    {
        Catalogue = """
            <levelPatches><level id="SecondCampaign-2" moves="25" /></levelPatches><levelLimits version="3">20 30</levelLimits>
            <configuration>{"Version":"2"}</configuration><lobbies><lobby url="https://one.example/" /></lobbies><reporting statisticsLevel="12" />
            """;
        var ann = await LoggedIn();
        // The version of the catalogue, which patches and level limits carry too. A game that
        // names it already has them and gets an empty list; one that names 0 gets everything.
        int version = (int)(await ann.Post("ping"))["catalogue"];
        Assert.That((await ann.Post("game/levelConfigPatchNew")).Text,
            Is.EqualTo($$"""{"patchVersion":{{version}},"levels":[{"levelId":"SecondCampaign-2","moves":25,"time":0}]}"""));
        Assert.That((await ann.Post("game/levelConfigPatchNew", $$"""{"patch":{{version}}}"""))["levels"].AsArray(), Is.Empty);
        foreach (var (known, moves) in ((int, string)[])[(0, "20,30"), (version, "")])
            Assert.That(await Http.GetStringAsync($"patch.php?gameversion=3&version={known}"),
                Is.EqualTo($$"""{"version":{{version}},"moves":[{{moves}}]}"""));
        Assert.That(await Http.GetStringAsync(BuiltIn.Server.SettingsFor(BuiltInServer.Address)["loadBalancerUrl"] + "?-17&version=1"),
            Is.EqualTo("""{"s":[{"url":"https://one.example/"}]}"""));
        Assert.That((int)(await ann.Post("ping"))["sl"], Is.EqualTo(12));
        Assert.That(await Configuration(), Is.EqualTo("""{"Version":"2"}"""));

        Stop();
        Catalogue = "";
        // With the configuration gone from the catalogue the answer is the word default, so a game
        // that took the earlier one has something to change back on.
        Assert.That(await Configuration(), Is.EqualTo("default"));

        // The answer is Base64 of encrypted text, so it is undone in the opposite order.
        async Task<string> Configuration() =>
            BuiltIn.Keys.Decrypt(Convert.FromBase64String(await Http.GetStringAsync("config.php?game=a")));
    }
}
