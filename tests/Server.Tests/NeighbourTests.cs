/*
 * Checks the artificial friends that the catalogue defines: how far they are, how they score and
 * when they send something. MoveIn sets up two of them and one player before each test. Ask writes
 * to both at once, and PostAfter moves the clock before it collects the post.
 */
namespace Mirelglow.Backend.Tests;

class NeighbourTests : ServerTest
{
    const string Fox = "neighbour-fox", Mole = "neighbour-mole";

    Client ann;

    [SetUp]
    public async Task MoveIn()
    {
        // The two campaigns form one road of 3 + 1 = 4 levels, which limits how far a neighbour
        // can get.
        Catalogue = """
            <neighbours hoursBetween="12" lifeEveryHours="8" livesFromLevelsWon="2">
              <neighbour id="fox" name="Fennel" gender="Male" lead="2" stride="3" skill="100" />
              <neighbour id="mole" name="Mungo" gender="Male" lead="-1" stride="1" skill="0" />
              <campaign name="FirstCampaign">1000-2000 1000-2000 1000-2000</campaign>
              <campaign name="SecondCampaign">5000-9000</campaign>
            </neighbours>
            """;
        ann = await LoggedIn();
    }

    Task<Answer> Ask(string kind, string data = "") =>
        ann.Post("integration/gift",
            new JsonObject { ["uids"] = new JsonArray(Fox, Mole), ["giftType"] = kind, ["data"] = data }.ToJsonString());

    async Task<string[]> PostAfter(TimeSpan time)
    {
        Clock.Now += time;
        return Each((await ann.Post("ping"))["gifts"], "type");
    }

    [Test]
    public async Task They_rest_and_leap_along_with_the_player_and_score_round_the_star_marks()
    {
        var places = new List<string>();
        for (int level = 1; level <= 4; level++)
        {
            places.Add(string.Join(' ', Each((await ann.Post("integration/getFriends"))["friends"], "levelsWon")));
            await ann.Win(level, 1500);
        }
        // Places are noted at 0, 1, 2 and 3 wins. The numbers fit wins rounded down to the stride,
        // plus the lead: at 3 wins the fox would be at 3 + 2 = 5 and is held at 4, and at 0 the
        // mole would be at -1 and is held at 0.
        Assert.That(places, Is.EqualTo(["2 0", "2 0", "2 1", "4 2"]), "never past the road's end");

        var scores = (await ann.Post("integration/friendsScores", """{"campaign":"FirstCampaign","level":2}"""))["scores"];
        Assert.That((int)scores[Fox]!, Is.InRange(1800, 2200));
        Assert.That((int)scores[Mole]!, Is.InRange(1000, 1200));
        var levels = (await ann.Post("integration/friendInfo", $$"""{"uid":"{{Fox}}"}"""))["campaigns"]["levels"]!;
        // Both requests must tell the same score; the fox's fourth level is the first of the
        // second campaign.
        Assert.That(((int)levels["FirstCampaign"]!["levelScores"]!["2"]!, (int)levels["SecondCampaign"]!["lastLevel"]!),
            Is.EqualTo(((int)scores[Fox]!, 1)));
    }

    /// <summary>
    /// Both neighbours answer GIFT and UNLOCK, one answers ITEM_REQUEST, and a life given to them
    /// brings nothing back.
    /// </summary>
    [TestCase("GIFT", "", "LIFE LIFE")] [TestCase("UNLOCK", "", "UNLOCK_ACCEPTED UNLOCK_ACCEPTED")] [TestCase("LIFE", "", "")]
    [TestCase("ITEM_REQUEST", """{"slotId":3,"buildingKind":2,"text":"Mill"}""", "ITEM_RESPONSE")]
    public async Task They_answer_once_after_a_moment_and_take_the_next_only_after_the_pause(string kind, string data, string answers)
    {
        long allowedFrom = (long)(await Ask(kind, data))["friends"][0]!["requestData"]![kind]!;
        Assert.That(await PostAfter(TimeSpan.FromSeconds(5)), Is.Empty);
        Assert.That(string.Join(' ', await PostAfter(TimeSpan.FromMinutes(1))), Is.EqualTo(answers));
        Assert.That((await Ask(kind, data)).Error, Is.EqualTo("GiftNotAllowed"));
        Assert.That(await PostAfter(TimeSpan.FromMinutes(1)), Is.Empty);

        Clock.Now = DateTimeOffset.FromUnixTimeMilliseconds(allowedFrom);
        Assert.That((await Ask(kind, data)).Error, Is.Null);
    }

    [Test]
    public async Task Now_and_then_one_life_comes_unasked_but_not_to_a_beginner()
    {
        Assert.That(await PostAfter(TimeSpan.FromDays(1)), Is.Empty);
        await ann.Win(1, 1500);
        await ann.Win(2, 1500);
        var lives = new List<int>();
        foreach (int hours in (int[])[0, 1, 1, 24 * 7]) lives.Add((await PostAfter(TimeSpan.FromHours(hours))).Length);
        // No life at once, one within the hour, none in the next, and a single one after a week,
        // though 168 hours hold 21 spans of 8.
        Assert.That(lives, Is.EqualTo([0, 1, 0, 1]));
    }
}
