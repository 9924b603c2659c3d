/*
 * Sends the server what an ordinary game would not: unknown tokens, forged letters, signed
 * nonsense, huge or endless bodies and a flood of reports. A client's Write makes a signed letter,
 * which tests alter before they send it; where the body stream itself matters, they call Serve
 * directly. Several tests end with an ordinary request of a logged-in player, which shows that the
 * server still works.
 */
using System.IO.Pipelines;
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Mirelglow.Backend.Tests;

class BadRequestTests : ServerTest
{
    /// <summary>
    /// Paths that need a token. The deletion is not among them because the nonsense test uses this
    /// list too: it would remove ann, and later paths would be refused before their input was
    /// looked at. A new path for players has to be added here to be covered.
    /// </summary>
    static readonly string[] playersPaths =
    [
        "account/updateData", "account/campaignAttribution", "account/playerInfo", "ping", "save", "save/info", "save/load",
        "game/lvlStarted", "game/lvlDone", "game/lvlFailed", "game/levelConfigPatchNew", "game/getStars",
        "wealth", "wealth/info", "wealth/cancelSubscription", "task/updateStatus", "gcm/registerv3", "gcm/unregister",
        "dailyquests/getPlayerDailyQuests", "dailyquests/updateQuestProgress", "dailyquests/dailyQuestDone",
        "integration/getFriends", "integration/syncFriends", "integration/syncMyInfo",
        "integration/friendInfo", "integration/friendsScores",
        "integration/isFriendsOnline", "integration/isFriendsRegistered", "integration/gift",
        "integration/promocode", "integration/referral",
    ];

    [TestCase(null)] [TestCase("")] [TestCase("login-0123456789abcdef0123456789abcdef0123456789abcdef")] [TestCase("' OR 1=1 --")]
    public async Task Nothing_of_a_player_is_served_without_a_token_of_ours(string? token)
    {
        var ann = await LoggedIn();
        foreach (string path in playersPaths.Append("account/deleteAccount"))
            Assert.That((await ann.Send(ann.Write(path) with { Token = token })).Error, Is.EqualTo("AuthenticationException"), path);
    }

    [Test]
    public async Task What_is_not_signed_with_our_keys_is_refused()
    {
        var ann = await LoggedIn();
        // A deletion is what gets altered, so if one forgery were obeyed, the ping at the end
        // would fail.
        var letter = ann.Write("account/deleteAccount");
        // Spoils signature, random data or body in turn. Less plain are the body encrypted with
        // the right keys under a signature for another text, the correct signature over empty
        // random data, and the client with other keys but ann's uid and token.
        Letter[] forged =
        [
            letter with { Signature = "" }, letter with { Signature = letter.Signature[1..] + "0" }, letter with { RandomData = "00" },
            letter with { Body = [] }, letter with { Body = letter.Body[..^1] },
            letter with { Body = RandomNumberGenerator.GetBytes(4096) },
            letter with { Body = BuiltIn.Keys.Encrypt("{ }") }, letter with { Body = "<html>"u8.ToArray() },
            letter with { RandomData = "", Signature = BuiltIn.Keys.SignRequest("{}", "") },
            new Client(Http, ProtocolKeys.Create(), ann.Uid) { Token = ann.Token }.Write(letter.Path),
        ];
        foreach (var forgery in forged) Assert.That((await ann.Send(forgery)).Error, Is.EqualTo("SignatureWrong"));
        Assert.That((await ann.Post("../keys.txt")).Status, Is.EqualTo(HttpStatusCode.NotFound));
        Assert.That((await ann.Post("ping")).Error, Is.Null);
    }

    [Test]
    public async Task Signed_nonsense_is_refused_or_harmless_on_every_path()
    {
        string[] names =
        [
            "uid", "uids", "email", "data", "desc", "currentSaveHash", "format", "campaign", "level",
            "scores", "patch", "type", "delta", "balance", "gameId",
            "questId", "dailyQuestId", "progress", "name", "photo", "gender", "giftType", "id",
            "promocode", "subscriptionType", "campaignAttribution",
        ];
        string[] values =
        [
            "null", "true", "-2147483648", "1e400", "1.5", "[]", "[null]", "[[]]", "{}", "\"\"",
            "\"\\ud800\"", "\"\\u0000'; DROP TABLE players; --\"",
            "\"LIFE\"", "\"ITEM_REQUEST\"", "\"BONUS_RUBIES\"", $"\"{new string('x', 5000)}\"",
        ];
        // Gives all names the same value in one object, so a path finds the listed fields it reads
        // filled. The 16 values are sent bare, in such an object and in a list of it, which makes
        // 48 bodies; three malformed or extreme ones follow.
        var objects = values.Select(value => $"{{{string.Join(',', names.Select(name => $"\"{name}\":{value}"))}}}").ToList();
        string[] bodies = [.. values, .. objects, .. objects.Select(item => $"[{item}]"), "{", "{\"\\ud800\":1}", new string('[', 10_000)];
        var ann = await LoggedIn();
        foreach (string path in playersPaths.Append("account/googleadid"))
            foreach (string body in bodies)
                Assert.That((int)(await ann.Post(path, body)).Status, Is.LessThan(500), $"{path} {body[..Math.Min(body.Length, 40)]}");
    }

    [Test]
    public async Task A_huge_body_is_refused_without_being_read_to_its_end([Values] bool isAnnounced)
    {
        // These are 100 MiB. If the length is announced, nothing may be read; if not, the server
        // has to read to find out, but less than twice LongestBody.
        using var body = new MemoryStream(new byte[100 << 20]);
        var answer = await BuiltIn.Server.Serve(new ServerRequest("/save", "", _ => null, body, isAnnounced ? body.Length : null));
        Assert.That(answer.Status, Is.EqualTo(HttpStatusCode.RequestEntityTooLarge));
        Assert.That(body.Position, Is.LessThan(isAnnounced ? 1 : 2 * ServerRequest.LongestBody));
    }

    [Test]
    public async Task Many_long_bodies_that_never_end_fill_no_memory_and_keep_no_player_out()
    {
        var ann = await LoggedIn();
        using var patience = new CancellationTokenSource();
        var answers = new List<Task<ServerAnswer>>();
        for (int i = 0; i < 20; i++)
        {
            // A threshold of 0 lets the whole body be written before anybody reads it. The writer
            // is not completed, so a reader goes on waiting for more.
            var pipe = new Pipe(new PipeOptions(pauseWriterThreshold: 0));
            await pipe.Writer.WriteAsync(new byte[ServerRequest.LongestBody]);
            answers.Add(BuiltIn.Server.Serve(new ServerRequest("save", "", _ => null, pipe.Reader.AsStream(), Length: null),
                patience.Token));
        }
        Assert.That((await answers[^1]).Status, Is.EqualTo(HttpStatusCode.ServiceUnavailable));
        Assert.That((await ann.Post("ping")).Status, Is.EqualTo(HttpStatusCode.OK));

        await patience.CancelAsync();
        // The cancelled requests may throw, which does not matter here. The cast is needed because
        // SuppressThrowing is not allowed on a task with a result. The long save that follows
        // shows that there is room again for long bodies.
        await ((Task)Task.WhenAll(answers)).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        Assert.That((await ann.Save($$"""{"long":"{{new string('x', 500_000)}}"}""")).Status, Is.EqualTo(HttpStatusCode.OK));
    }

    [Test]
    public async Task A_request_in_the_clear_is_answered_in_the_clear_but_a_save_never()
    {
        var ann = await LoggedIn();
        await ann.Save("""{"gold":1}""");
        Assert.That(Encoding.UTF8.GetString(await InTheClear("gcm/registerv3")), Is.EqualTo("true"));
        // The request was plain, but the save has to come back encrypted, or Decrypt would not
        // yield it.
        Assert.That(BuiltIn.Keys.Decrypt(await InTheClear("save/load")), Is.EqualTo("""{"gold":1}"""));

        async Task<byte[]> InTheClear(string path) =>
            await (await Http.SendAsync(Client.Message(ann.Write(path) with { Body = "{}"u8.ToArray() }))).Content.ReadAsByteArrayAsync();
    }

    [Test]
    public async Task Anybody_can_report_statistics_but_only_the_latest_are_kept_and_cut_to_size()
    {
        for (int i = 0; i < 2010; i++) await Http.GetStringAsync($"log.php?s={i}");
        await Http.PostAsync("log.php", new StringContent("s=" + new string('x', 100_000)));
        // Of 2011 reports 2000 are left, and the longest has 16,000 of its 100,000 characters. It
        // was sent last, so the latest are the ones kept.
        Assert.That(Sql("SELECT count(*) || ' ' || max(length(report)) FROM statistics"), Is.EqualTo(new[] { "2000 16000" }));
    }
}
