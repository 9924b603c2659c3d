/*
 * Checks which save a player gets back after a restart, a conflict between devices, damage or a
 * failed write. Tests log in through the base class, store with Client.Save or a hand-built
 * request, and read back with save/load and save/info. A device must know the stored save before
 * it may replace it with a different one, which is what AskForLastSave is for.
 */
using System.Net;

namespace Mirelglow.Backend.Tests;

class CloudSaveTests : ServerTest
{
    /// <summary>
    /// Parsing and rewriting this JSON would change its white space or letters, so equality shows
    /// that the text is kept as sent.
    /// </summary>
    const string Sound = "{\n\t\"name\":\"Größe 大小\"\n}";

    [Test]
    public async Task A_save_comes_back_letter_for_letter_after_a_restart_and_only_to_its_player()
    {
        var ann = await LoggedIn();
        Assert.That(((await ann.Post("save/info")).Text, (await ann.Post("save/load")).Text), Is.EqualTo(("", "")));
        await ann.Save(Sound);
        Stop();

        Client again = await LoggedIn(), stranger = await LoggedIn("bob");
        Assert.That((await again.Post("save/load")).Text, Is.EqualTo(Sound));
        Assert.That((string?)(await again.Post("save/info"))["saveHash"], Is.EqualTo(Client.Hash(Sound)));
        // The body names Ann's uid, yet Bob gets his own empty result: the login decides whose
        // save is read.
        Assert.That((await stranger.Post("save/load", $$"""{"uid":"{{ann.Uid}}"}""")).Text, Is.Empty);
    }

    [Test]
    public async Task A_device_cannot_replace_a_save_that_it_has_not_heard_of()
    {
        Client desk = await LoggedIn(), laptop = await LoggedIn();
        await desk.Save("""{"by":"desk"}""");
        Assert.That((await laptop.Save("""{"by":"laptop"}""")).Error, Is.EqualTo("NewerSaveExists"));
        // Sending the stored text counts as knowing it, so the laptop's next, different save is
        // accepted.
        Assert.That((await laptop.Save("""{"by":"desk"}""")).Error, Is.Null, "the very same save");
        Assert.That((await laptop.Save("""{"by":"laptop"}""")).Error, Is.Null);
        Assert.That((await desk.Post("save/load")).Text, Is.EqualTo("""{"by":"laptop"}"""));
    }

    [Test]
    public async Task A_few_replaced_saves_stay_as_copies_and_the_furthest_always()
    {
        foreach (int levels in (int[])[30, 1, 2, 3, 4, 5, 6])
        {
            var device = await LoggedIn();
            await device.AskForLastSave();
            await device.Save($$"""{"early":{{levels}}}""", levels);
            await device.Save($$"""{"late":{{levels}}}""", levels);
        }
        // Each device's early save gives way to its late one. Of the seven late ones the last four
        // stay, 3 to 6, and 30 as the furthest; 1 and 2 go.
        Assert.That(Sql("SELECT CAST(progress AS TEXT) FROM saves ORDER BY id"),
            Is.EqualTo(new[] { 30, 3, 4, 5, 6 }.Select(levels => $$"""{"late":{{levels}}}""")));
    }

    [TestCase("{\"cut\":[1,", null)] [TestCase("[]", null)] [TestCase("", null)] [TestCase("{}{}", null)] [TestCase("{}", "another hash")]
    public async Task A_damaged_save_never_replaces_a_sound_one(string progress, string? hash)
    {
        var ann = await LoggedIn();
        await ann.Save(Sound);
        // Giving the hash of the stored save rules out NewerSaveExists, so the refusal comes from
        // the text or its hash.
        Assert.That((await ann.Post("save", Client.SaveRequest(progress, Client.Hash(Sound), hash: hash))).Error,
            Is.EqualTo("SaveDamaged"));
        Assert.That((await ann.Post("save/load")).Text, Is.EqualTo(Sound));
    }

    [Test]
    public async Task A_save_that_was_damaged_on_the_disk_gives_way_to_its_copy()
    {
        await (await LoggedIn()).Save(Sound);
        var ann = await LoggedIn();
        await ann.AskForLastSave();
        await ann.Save("""{"gold":1}""");
        // The changed row is still valid JSON of the same length, so it takes the hash to betray
        // it.
        Sql("UPDATE saves SET progress = CAST('{\"gold\":9}' AS BLOB) WHERE id = (SELECT max(id) FROM saves)");
        Assert.That((await ann.Post("save/load")).Text, Is.EqualTo(Sound));
        Assert.That((string?)(await ann.Post("save/info"))["saveHash"], Is.EqualTo(Client.Hash(Sound)));
    }

    [Test]
    public async Task A_save_that_cannot_be_written_is_a_failed_transfer_and_keeps_the_old_one()
    {
        var ann = await LoggedIn();
        await ann.Save(Sound);
        Sql("CREATE TRIGGER full_disk BEFORE INSERT ON saves BEGIN SELECT RAISE(FAIL, 'disk full'); END");
        // The same letter is sent twice, so a failed write must not use it up.
        var letter = ann.Write("save", Client.SaveRequest("{}", Client.Hash(Sound)));
        Assert.That(await ann.Send(letter), Is.EqualTo(new Answer(HttpStatusCode.InternalServerError, "")));
        Assert.That((await ann.Post("save/load")).Text, Is.EqualTo(Sound));

        Sql("DROP TRIGGER full_disk");
        Assert.That((string?)(await ann.Send(letter))["saveHash"], Is.EqualTo(Client.Hash("{}")));
    }
}
