/*
 * Checks the life of an account on a running server: login by device, test players, deletion, and
 * what is forgotten or masked. The tests speak through clients and then look into the tables with
 * Sql or into the raw database file. Catalogue and IsForDevelopment take effect when the server
 * starts, so a test that changes them midway calls Stop first.
 */
using System.Security.Cryptography;
using System.Text;

namespace Mirelglow.Backend.Tests;

class AccountTests : ServerTest
{
    [Test]
    public async Task A_device_finds_its_account_again_and_each_login_has_its_own_token()
    {
        Client first = Device("ann"), second = Device("ann");
        Answer made = await first.LogIn(), found = await second.LogIn();
        Assert.That(((bool)made["newAccount"], (bool)found["newAccount"]), Is.EqualTo((true, false)));
        Assert.That((long)made["nextDayServerTime"], Is.EqualTo(Clock.Now.AddHours(12).ToUnixTimeMilliseconds()));
        Assert.That(first.Token, Is.Not.EqualTo(second.Token));
        // The first token is tried after the second login, which must not have voided it.
        Assert.That((string?)(await first.Post("ping"))["_t"], Is.EqualTo("P"));
    }

    [TestCase("""{"uid":""}""", "InvalidArguments")]
    [TestCase("""{"uid":7}""", "InvalidArguments")]
    [TestCase("""{"uid":"ann","email":"ann@example.org","password":"x"}""", "LoginCredentialsWrong")]
    public async Task A_login_is_refused(string body, string error) =>
        Assert.That((await Device("").Post("account/deviceauth", body)).Error, Is.EqualTo(error));

    [Test]
    public async Task Test_players_exist_only_for_development_and_never_reach_a_real_account()
    {
        await (await LoggedIn("ann")).Save("""{"mine":1}""");
        Assert.That((await Device("TEST_MASTER").LogIn("devlogin")).Error, Is.EqualTo("AuthenticationException"));

        Stop();
        IsForDevelopment = true;
        // The same uid as the real player's, but through devlogin: it has to get a new account,
        // without the save made above.
        var impostor = Device("ann");
        Assert.That((bool)(await impostor.LogIn("devlogin"))["newAccount"]);
        Assert.That((await impostor.Post("save/load")).Text, Is.Empty);
    }

    [Test]
    public async Task Deleting_an_account_leaves_nothing_of_it_and_voids_all_its_tokens()
    {
        // The calendar and the quest, together with the calls below, give the account rows in many
        // tables. The second report names the player by a hash of the uid, 16 hex digits long, and
        // has to go as well.
        Catalogue = """<calendar><day type="GOLD" /></calendar><dailyQuests><quest id="1" type="Use_booster_1" /></dailyQuests>""";
        Client ann = await LoggedIn(), laptop = await LoggedIn();
        await ann.Save("{}");
        await ann.Win(1, 500);
        await ann.Post("wealth", """[{"type":"RUBIES","delta":5,"balance":5,"txType":"PurchaseRubies"}]""");
        await ann.Post("integration/syncMyInfo", """{"name":"Ann"}""");
        await ann.Post("dailyquests/getPlayerDailyQuests");
        await Http.GetStringAsync($"log.php?s=report&clientid={ann.Uid}");
        await Http.GetStringAsync(
            $"log.php?s=report&clientid={Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(ann.Uid)), 0, 8)}");

        Assert.That((await ann.Post("account/deleteAccount")).Error, Is.Null);
        // The voided token still serves to repeat the deletion, but no longer to save.
        Assert.That((await ann.Post("account/deleteAccount")).Error, Is.Null, "asked again after a lost answer");
        Assert.That((await ann.Save("{}")).Error, Is.EqualTo("AuthenticationException"));
        Assert.That((await laptop.Post("save/load")).Error, Is.EqualTo("AuthenticationException"));
        // Takes the tables from the schema, so a new one is checked without being added here. This
        // has to come before the last login, which makes rows again.
        foreach (string table in Sql(
            "SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT IN ('clock', 'deletions', 'sqlite_sequence')"))
            Assert.That(Sql($"SELECT 1 FROM {table}"), Is.Empty, table);
        Assert.That((bool)(await ann.LogIn())["newAccount"]);
    }

    [Test]
    public async Task Old_logins_and_answers_are_forgotten_but_not_a_login_in_use()
    {
        var playing = await LoggedIn();
        // Of 151 logins 20 remain. The one in playing is the oldest, so it lasts only if its pings
        // count as use.
        for (int i = 0; i < 150; i++)
        {
            Clock.Now += TimeSpan.FromMinutes(2);
            await LoggedIn();
            Assert.That((await playing.Post("ping")).Error, Is.Null);
        }
        Assert.That((Sql("SELECT 1 FROM logins").Count, Sql("SELECT 1 FROM answers").Count), Is.EqualTo((20, 128)));
    }

    [Test]
    public async Task No_token_and_no_uid_reaches_the_database()
    {
        var ann = await LoggedIn("secret-device-of-ann");
        await ann.Post("ping");
        await ann.Post("integration/friendInfo", $$"""{"uid":"{{ann.Uid}}"}""");
        await Http.GetStringAsync($"log.php?s=device+{ann.Uid}+heard+%22{ann.Token}%22+at+login-time&clientid={ann.Uid}");
        Stop();
        Assert.That(Sql("SELECT report FROM statistics"), Is.EqualTo(new[] { "device *** heard \"login-***\" at login-time" }));
        // Latin1 turns each byte into one character, so text can be sought in a binary file. The
        // end of the token is sought, so a copy without its prefix is found too.
        string file = Encoding.Latin1.GetString(File.ReadAllBytes(Path.Combine(Folder, "server.db")));
        Assert.That(file.Contains(ann.Uid) || file.Contains(ann.Token![^16..]), Is.False);
    }
}
