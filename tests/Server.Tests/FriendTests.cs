/*
 * Lets two players see each other's results and exchange lives and requests. Meet logs both in
 * before each test and reads Bob's public id from Ann's friends list. Give always addresses that
 * id, so Bob's own calls either go to himself or, as ACCEPT, answer a request by its id. PostOf
 * collects through a ping what has arrived, and tests move Clock to get past the pauses.
 */
namespace Mirelglow.Backend.Tests;

class FriendTests : ServerTest
{
    Client ann, bob;
    /// <summary>
    /// Friends know Bob by this id; it differs from bob.Uid, by which Ann cannot find him.
    /// </summary>
    string bobsId;

    [SetUp]
    public async Task Meet()
    {
        // Without neighbours Bob is Ann's sole friend, which Single below relies on.
        Catalogue = "<neighbours />";
        (ann, bob) = (await LoggedIn("device-of-ann"), await LoggedIn("device-of-bob"));
        await ann.Post("integration/syncMyInfo", """{"name":"Ann","photo":"file:///etc/passwd","gender":"female"}""");
        bobsId = Each((await ann.Post("integration/getFriends"))["friends"], "uid").Single();
    }

    Task<Answer> Give(Client sender, string kind, string data = "", string id = "") => sender.Post("integration/gift",
        new JsonObject { ["uids"] = new JsonArray(bobsId), ["giftType"] = kind, ["id"] = id, ["data"] = data }.ToJsonString());

    /// <summary>
    /// Collecting empties the post: a gift fetched by one ping is not in the next.
    /// </summary>
    static async Task<JsonNode> PostOf(Client receiver) => (await receiver.Post("ping"))["gifts"];

    [Test]
    public async Task Friends_see_names_and_best_scores_but_nothing_to_log_in_with()
    {
        // The 500 comes after the 900 on level 1 and must not lower the best score.
        foreach (var (level, score) in ((int, int)[])[(1, 900), (1, 500), (2, 700)]) await bob.Win(level, score);
        await bob.Save("{}");
        const string Levels = """{"levels":{"FirstCampaign":{"lastLevel":2,"levelScores":{"1":900,"2":700}}}}""";
        Assert.That((await Ask(ann, bobsId))["campaigns"].ToJsonString(), Is.EqualTo(Levels));
        Assert.That((await Ask(bob, bob.Uid))["campaigns"].ToJsonString(), Is.EqualTo(Levels));
        Assert.That((await Ask(ann, bob.Uid)).Error, Is.EqualTo("UnknownPlayer"));
        Assert.That((int?)(await ann.Post("integration/friendsScores", """{"campaign":"FirstCampaign","level":1}"""))["scores"][bobsId],
            Is.EqualTo(900));

        var friend = (await bob.Post("integration/syncFriends", "[]"))["friends"][0]!;
        Assert.That($"{friend["name"]} {friend["gender"]} {friend["online"]} '{friend["photo"]}'", Is.EqualTo("Ann Female true ''"));
        // Logging in with the public id as device name opens another, empty account, not the one
        // with Bob's save.
        Assert.That((await (await LoggedIn(bobsId)).Post("save/load")).Text, Is.Empty);

        static Task<Answer> Ask(Client asker, string uid) => asker.Post("integration/friendInfo", $$"""{"uid":"{{uid}}"}""");
    }

    [TestCase("""{"1":{"MaxScores":900,"state":"Completed"},"2":{"state":"Unlocked"}}""", 900)]
    [TestCase("""{"1":{"MaxScores":"many","state":"Completed"}}""", null)] [TestCase("[]", null)]
    public async Task A_save_tells_friends_of_its_wins_and_is_kept_whatever_it_holds(string levels, int? score)
    {
        // The three closing braces match the three objects opened before levels, so the save is
        // valid JSON and just the inner value is odd.
        string save = """{"ProgressByCampaign":{"FirstCampaign":{"levelProgress":""" + levels + "}}}";
        await bob.Save(save, levelsWon: 1);
        Assert.That((int?)(await ann.Post("integration/friendsScores", """{"campaign":"FirstCampaign","level":1}"""))["scores"][bobsId],
            Is.EqualTo(score));
        Assert.That((await bob.Post("save/load")).Text, Is.EqualTo(save));
    }

    [Test]
    public async Task A_life_arrives_once_and_the_next_only_after_the_pause()
    {
        long allowedFrom = (long)(await Give(ann, "LIFE"))["friends"][0]!["requestData"]!["LIFE"]!;
        Assert.That((await Give(ann, "LIFE")).Error, Is.EqualTo("GiftNotAllowed"));
        Assert.That((await Give(bob, "LIFE")).Error, Is.EqualTo("GiftNotAllowed"), "to oneself");
        Assert.That(Each(await PostOf(bob), "sender"), Is.EqualTo(new[] { "Ann" }));

        // The answer gave the end of the pause in Unix milliseconds; that very moment is already
        // allowed.
        Clock.Now = DateTimeOffset.FromUnixTimeMilliseconds(allowedFrom);
        await Give(ann, "LIFE");
        Assert.That(Each(await PostOf(bob), "type"), Is.EqualTo(new[] { "LIFE" }));
    }

    [TestCase("GIFT", "", "LIFE")] [TestCase("UNLOCK", "", "UNLOCK_ACCEPTED")]
    [TestCase("ITEM_REQUEST", """{"slotId":3,"buildingKind":2,"text":"Mill"}""", "ITEM_RESPONSE")]
    public async Task A_request_is_granted_once_and_only_by_whom_it_asked(string kind, string data, string wish)
    {
        await Give(ann, kind, data);
        string id = Each(await PostOf(bob), "id").Single();
        // Ann tries to grant her own request; nothing may reach her.
        await Give(ann, "ACCEPT", id: id);
        Assert.That((await PostOf(ann)).AsArray(), Is.Empty);

        Clock.Now += TimeSpan.FromDays(5);
        await Give(ann, "LIFE");

        await Give(bob, "ACCEPT", id: id);
        // A second ACCEPT must add nothing, or Single below throws.
        await Give(bob, "ACCEPT", id: id);
        var gift = (await PostOf(ann)).AsArray().Single()!;
        Assert.That($"{gift["type"]} {gift["uid"]} {gift["data"]}", Is.EqualTo($"{wish} {bobsId} {data}"));
    }

    [Test]
    public async Task Each_request_of_several_days_is_granted_by_itself()
    {
        for (int day = 0; day < 3; day++)
        {
            await Give(ann, "GIFT");
            Clock.Now += TimeSpan.FromDays(1);
        }
        // The three grants happen at one clock time, so the pause between gifts does not hold back
        // answers.
        foreach (string id in Each(await PostOf(bob), "id")) await Give(bob, "ACCEPT", id: id);
        Assert.That(Each(await PostOf(ann), "type"), Is.EqualTo(new[] { "LIFE", "LIFE", "LIFE" }));
    }

    /// <summary>
    /// The first three kinds are refused as such, since answers arise from ACCEPT. The last two are
    /// permitted kinds whose data carries a reward or a task id, the latter inside a nested JSON
    /// string.
    /// </summary>
    [TestCase("MESSAGE", "")] [TestCase("UNLOCK_ACCEPTED", "")] [TestCase("ITEM_RESPONSE", "")]
    [TestCase("LIFE", """{"items":[{"type":"RUBIES","amount":999}]}""")] [TestCase("ITEM_REQUEST", """{"extra":"{\"taskid\":1}"}""")]
    public async Task Players_cannot_send_rewards_or_tasks(string kind, string data)
    {
        Assert.That((await Give(ann, kind, data)).Error, Is.EqualTo("InvalidArguments"));
        Assert.That((await PostOf(bob)).AsArray(), Is.Empty);
    }
}
