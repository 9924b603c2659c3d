/*
 * Publishes, draws, rates and marks levels made by players through the editor address, and runs
 * the level rules on their own. Ask sends one action and returns the answer's text, a plain word
 * or a level as JSON. Round draws repeatedly to see which levels a player is offered. Rights
 * follow the loginToken header and the administrators in the catalogue, not the account in the
 * address.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Mirelglow.Backend.Tests;

sealed class PlayerLevelTests : ServerTest
{
    /// <summary>
    /// The &amp; and = would split the address if the id were not encoded.
    /// </summary>
    const string Id = "a&b=c";
    const string Square = """{"isAvalable":true,"startItem":"Normal"}""";
    const string Level = $$"""
        {"id":"{{Id}}","authorEmail":"ann@example.org","numberOfRows":1,"numberOfColumns":3,"MoveLimit":9,"WinCondition":"Scores",
        "rows":[{"cells":[{{Square}},{{Square}},{{Square}}]}]}
        """;

    /// <summary>
    /// The first 8 bytes of the SHA-256 of the uid, as 16 upper-case hex digits; the catalogue
    /// names administrators in this form.
    /// </summary>
    static string AliasOf(string uid) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(uid)), 0, 8);

    // Everybody claims to be the administrator in the address.
    async Task<string> Ask(Client? player, string action, string? level = null)
    {
        // The action goes in unencoded, so a caller can add parameters to it, as in rate&rating=5.
        string address = $"editor/?action={action}&account={AliasOf("boss")}%40Store&game=mirelglow&uid={WebUtility.UrlEncode(Id)}";
        using var request = new HttpRequestMessage(level == null ? HttpMethod.Get : HttpMethod.Post, address);
        if (level != null) request.Content = new FormUrlEncodedContent([new("level", level)]);
        if (player != null) request.Headers.Add("loginToken", player.Token);
        return await (await Http.SendAsync(request)).Content.ReadAsStringAsync();
    }

    async Task<List<string>> Round(Client? player, string pool)
    {
        var ids = new List<string>();
        // 22 draws are twice the eleven different levels expected below, so a level on offer
        // should turn up among them.
        for (int i = 0; i < 22; i++) ids.Add((string)JsonNode.Parse(await Ask(player, "getRandom" + pool))!["id"]!);
        return ids;
    }

    [Test]
    public async Task A_published_level_reaches_others_first_and_belongs_to_its_author()
    {
        Client ann = await LoggedIn("ann"), bob = await LoggedIn("bob");
        Assert.That(await Ask(null, "publish", Level), Is.EqualTo("NotLoggedIn"));
        Assert.That(await Ask(ann, "publish", Level), Is.EqualTo("Published"));
        // The very first draw must be Ann's level. Its & may be escaped in JSON, so just the end
        // of the id is sought.
        Assert.That(await Ask(bob, "getRandomUnchecked"), Does.Contain("rows").And.Not.Contain("example.org").And.Contain("b=c"));
        Assert.That((await Round(bob, "Unchecked")).Distinct().Count(), Is.EqualTo(11));
        Assert.That((await Ask(bob, "publish", Level), await Ask(ann, "publish", Level)), Is.EqualTo(("NotAllowed", "Published")));
    }

    [Test]
    public async Task Players_vote_and_only_an_administrator_marks_or_bans()
    {
        Catalogue = $"""<playerLevels><administrator player="{AliasOf("boss")}" /></playerLevels>""";
        Client ann = await LoggedIn("ann"), bob = await LoggedIn("bob"), boss = await LoggedIn("boss");
        await Ask(ann, "publish", Level);
        Assert.That((await Ask(bob, "markAsBanned"), await Ask(ann, "markAsChecked"), await Ask(null, "markAsBanned")),
            Is.EqualTo(("NotAllowed", "NotAllowed", "NotLoggedIn")));
        Assert.That((await Ask(bob, "rateAsBanned"), await Ask(bob, "rate&rating=5"), await Ask(bob, "rate&rating=6")),
            Is.EqualTo(("Noted", "Noted", "InvalidArguments")));
        // Bob's vote to ban hides the level from him, while Ann still gets it.
        Assert.That(await Round(bob, "Unchecked"), Does.Not.Contain(Id));
        Assert.That(await Round(ann, "Unchecked"), Does.Contain(Id));

        await Ask(boss, "markAsChecked");
        Assert.That(await Round(ann, "Checked"), Does.Contain(Id));
        await Ask(boss, "markAsBanned");
        // A ban outlasts a new publish by the author and holds for the administrator's own draws
        // too.
        Assert.That(await Ask(ann, "publish", Level), Is.EqualTo("NotAllowed"));
        Assert.That((await Round(boss, "Checked")).Concat(await Round(boss, "Unchecked")), Does.Not.Contain(Id));
    }

    /// <summary>
    /// Each pair spoils an otherwise sound level: a name in the wrong case, a win condition or item
    /// that is refused, or an extra property put before startItem in all three squares.
    /// </summary>
    [TestCase("MoveLimit", "moveLimit")] [TestCase("Scores", "DestroyAllJelly")] [TestCase("Normal", "Cake")]
    [TestCase("startItem", "cage\":true,\"startItem")]
    public async Task What_the_editor_refuses_is_not_published(string sound, string faulty) =>
        Assert.That(await Ask(await LoggedIn(), "publish", Level.Replace(sound, faulty)), Is.EqualTo("NotAllowed"));

    [Test]
    public void The_first_levels_keep_the_rules()
    {
        using var file = typeof(LevelRules).Assembly.GetManifestResourceStream("first-levels.json")!;
        foreach (var level in JsonNode.Parse(file)!.AsObject().SelectMany(static pool => pool.Value!.AsArray()))
            Assert.That(new LevelRules(level!.AsObject()).Find(), Is.EqualTo(LevelProblem.None), (string?)level["id"]);
    }

    /// <summary>
    /// The answer here is NoLevel, not NotAllowed: text that is no JSON object, an id that is a
    /// number or given twice, a row count of 1000000 for one row, and half a surrogate pair, which
    /// is valid JSON syntax but no valid text.
    /// </summary>
    [TestCase("")] [TestCase("[]")] [TestCase("""{"id":"a","rows":[{""")]
    [TestCase("""{"id":7,"rows":[{}],"numberOfRows":1,"numberOfColumns":1}""")]
    [TestCase("""{"id":"a","rows":[{}],"numberOfRows":1000000,"numberOfColumns":9}""")] [TestCase("""{"id":"a","id":"b"}""")]
    [TestCase("""{"id":"a","rows":[{"text":"\ud800"}],"numberOfRows":1,"numberOfColumns":1}""")]
    [TestCase("""{"id":"a","rows":[{}],"numberOfRows":1,"numberOfColumns":1,"authorEmail":"\ud800"}""")]
    public async Task What_is_no_level_is_not_published(string text) =>
        Assert.That(await Ask(await LoggedIn(), "publish", text), Is.EqualTo("NoLevel"));
}
