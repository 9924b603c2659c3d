/*
 * Covers what the built-in server does with its folder: making keys and database, reading them
 * again, and starting in spite of damage or a missing folder. A request after Stop starts the
 * server again on the same folder, so the tests change files between the two. With no folder it
 * lives in memory, and instances share nothing.
 */
using System.Net;
using System.Runtime.Versioning;

namespace Mirelglow.Backend.Tests;

class BuiltInServerTests : ServerTest
{
    [Test, Platform(Exclude = "Win"), UnsupportedOSPlatform("windows")]
    public async Task Its_keys_are_made_once_and_its_files_are_its_user_s_alone()
    {
        const UnixFileMode Own = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        await LoggedIn();
        // No permission bit may be set beyond the owner's, on the files and on the folder itself.
        // The login before it makes sure that they exist.
        foreach (string path in Directory.GetFiles(Folder).Append(Folder))
            Assert.That(File.GetUnixFileMode(path) & ~Own, Is.EqualTo(UnixFileMode.None), path);
        var settings = BuiltIn.Settings;
        Stop();
        Assert.That(BuiltIn.Settings, Is.EqualTo(settings));
    }

    [Test]
    public async Task In_memory_each_has_its_own_keys_and_players()
    {
        using BuiltInServer one = new(folder: null), other = new(folder: null);
        Assert.That(one.Keys.Key, Is.Not.EqualTo(other.Keys.Key));
        foreach (var server in (BuiltInServer[])[one, other])
        {
            var ann = new Client(new HttpClient(server) { BaseAddress = new Uri(BuiltInServer.Address) }, server.Keys, "ann");
            Assert.That((bool)(await ann.LogIn())["newAccount"]);
        }
    }

    /// <summary>
    /// Damaged keys are replaced and the save survives; a damaged database is set aside under a new
    /// name and the save is gone. Either way one line is logged.
    /// </summary>
    [TestCase("keys.txt", "{}")] [TestCase("server.db", "")]
    public async Task It_begins_a_damaged_file_anew(string file, string save)
    {
        await (await LoggedIn()).Save("{}");
        Stop();
        File.WriteAllText(Path.Combine(Folder, file), new string('?', 5000));
        Assert.That((await (await LoggedIn()).Post("save/load")).Text, Is.EqualTo(save));
        Assert.That(Logged, Has.Count.EqualTo(1));
        Assert.That(Directory.GetFiles(Folder, "server.db.damaged-*"), Has.Length.EqualTo(save == "" ? 1 : 0));
    }

    [Test]
    public async Task Damage_that_only_a_request_finds_is_gone_at_the_next_start()
    {
        await (await LoggedIn()).Save("{}");
        Stop();
        // SQLite counts pages from 1, so page 5 of 4096 bytes begins at byte 16384. Wiping the
        // root page of saves leaves start and login working, and the fault shows when a save is
        // loaded.
        long page = (long)Sql("SELECT rootpage FROM sqlite_schema WHERE name = 'saves'")[0], pageSize = (long)Sql("PRAGMA page_size")[0];
        using (var file = File.OpenHandle(Path.Combine(Folder, "server.db"), access: FileAccess.Write))
            RandomAccess.Write(file, new byte[pageSize], (page - 1) * pageSize);
        Assert.That((await (await LoggedIn()).Post("save/load")).Status, Is.EqualTo(HttpStatusCode.InternalServerError));
        Stop();
        Assert.That((await (await LoggedIn()).Save("{}")).Status, Is.EqualTo(HttpStatusCode.OK));
    }

    [Test]
    public async Task Without_its_folder_it_is_a_server_that_cannot_be_reached_and_then_one_that_can()
    {
        // A file where the folder belongs keeps the server from starting. Both logins fail, but
        // the reason is logged once, and after the file is gone the next login succeeds without a
        // Stop.
        File.WriteAllText(Folder, "a file in its place");
        for (int i = 0; i < 2; i++) Assert.That(async () => await Device("ann").LogIn(), Throws.TypeOf<HttpRequestException>());
        Assert.That(Logged.Where(static line => line.Contains("can't start")), Has.One.Items);
        File.Delete(Folder);
        await Device("ann").LogIn();
    }

    /// <summary>
    /// The first value is proper Base64 but too short for 16 bytes, and an empty one counts as
    /// missing. The message is compared whole, so it cannot contain the value.
    /// </summary>
    [TestCase("requestKey", "c2hvcnQ=", "\"requestKey\" is not the Base64 of 16 bytes")]
    [TestCase("requestStart", "no Base64!", "\"requestStart\" is not the Base64 of 16 bytes")]
    [TestCase("answerSalt2", "", "\"answerSalt2\" is missing")]
    public void A_wrong_key_is_named_without_its_value(string name, string value, string message)
    {
        var settings = new Dictionary<string, string>(ProtocolKeys.Create().Settings) { [name] = value };
        Assert.That((ProtocolKeys.TryRead(settings.GetValueOrDefault, out _, out string? problem), problem), Is.EqualTo((false, message)));
    }
}
