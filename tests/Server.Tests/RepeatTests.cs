namespace Mirelglow.Backend.Tests;

/// <summary>Answers get lost and requests come twice; nothing may be lost or doubled for it.</summary>
class RepeatTests : ServerTest
{
    [Test]
    public async Task A_repeated_ping_brings_the_same_post_also_after_a_restart_and_a_new_login()
    {
        var ann = await LoggedIn();
        BuiltIn.Server.Grant(ann.Uid, new Bonus("RUBIES", 5));
        BuiltIn.Server.SendMessage(ann.Uid, "Welcome");
        var ping = ann.Write("ping");
        var answers = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => ann.Send(ping)));
        Assert.That(answers.Distinct().Count(), Is.EqualTo(1));
        Assert.That((Each(answers[0]["bonuses"], "amount").Single(), Each(answers[0]["gifts"], "data").Single()),
            Is.EqualTo(("5", "Welcome")));

        Stop();
        ann = await LoggedIn();
        Assert.That(await ann.Send(ping with { Token = ann.Token }), Is.EqualTo(answers[0]));
        Assert.That((await ann.Post("ping")).Text, Does.StartWith("""{"_t":"P","gifts":[],"bonuses":[],"""));

        var bob = await LoggedIn("bob");
        Assert.That((await bob.Send(ping with { Token = bob.Token })).Text, Does.Not.Contain("Welcome"));
    }

    [Test]
    public async Task A_refusal_is_not_remembered()
    {
        var ann = await LoggedIn();
        var ping = ann.Write("ping");
        BuiltIn.Server.IsOverloaded = true;
        Assert.That(((await ann.Send(ping)).Error, (await ann.Save("{}")).Error), Is.EqualTo(("ServerOverloaded", (string?)null)));
        BuiltIn.Server.IsOverloaded = false;
        Assert.That((await ann.Send(ping)).Error, Is.Null);
    }

    [Test]
    public async Task A_late_copy_of_an_old_save_changes_nothing()
    {
        var ann = await LoggedIn();
        var old = ann.Write("save", Client.SaveRequest("""{"level":1}"""));
        var first = await ann.Send(old);
        await ann.AskForLastSave();
        await ann.Save("""{"level":2}""");
        Assert.That(await ann.Send(old), Is.EqualTo(first));
        Assert.That((await ann.Post("save/load")).Text, Is.EqualTo("""{"level":2}"""));
    }

    [Test]
    public async Task The_wallet_counts_a_change_once_however_it_is_reported_again()
    {
        const string Bought = """{"type":"RUBIES","delta":10,"balance":40,"txType":"PurchaseRubies"}""";
        const string Claim = """[{"type":"BONUS_RUBIES","delta":-25,"txType":"BonusIncome"}]""";
        var ann = await LoggedIn();
        await ann.Post("wealth", $"[{Bought}]");
        await ann.Post("wealth", $$"""[{{Bought}},{"type":"LIVES","delta":-1,"balance":4},{"type":"UNHEARD_OF","balance":1}]""");
        BuiltIn.Server.GrantBonusRubies(ann.Uid, 25);
        var claim = ann.Write("wealth", Claim);
        await ann.Send(claim);
        Assert.That((await ann.Post("wealth", Claim)).Error, Is.Null);
        BuiltIn.Server.GrantBonusRubies(ann.Uid, 7);
        await ann.Send(claim);

        Assert.That((await ann.Post("wealth/info")).Items.Select(entry => $"{entry["type"]} {entry["balance"]}"),
            Is.EquivalentTo(new[] { "RUBIES 65", "LIVES 4", "BONUS_RUBIES 7" }));
        Assert.That((bool)(await ann.LogIn())["hasPurchased"]);
    }

    [Test]
    public async Task Bonus_rubies_that_two_devices_claim_come_to_one_however_often_it_asks()
    {
        var (desktop, laptop) = (await LoggedIn("ann"), await LoggedIn("ann"));
        BuiltIn.Server.GrantBonusRubies("ann", 25);
        async Task<int> Claim(Client device, string claim) => (int)(await device.Post("wealth",
            $$"""[{"type":"BONUS_RUBIES","delta":-25,"claim":"{{claim}}"}]"""))["claimed"];
        Assert.That((await Claim(desktop, "a"), await Claim(laptop, "b"), await Claim(desktop, "a")), Is.EqualTo((25, 0, 25)));
    }

    [Test]
    public async Task The_bonus_of_a_login_waits_until_one_of_its_answers_has_arrived()
    {
        Catalogue = """<calendar><day type="RUBIES" amount="5" /></calendar>""";
        Client heard = Device("ann"), lost = Device("ann");
        foreach (var device in (Client[])[lost, heard, lost])
            Assert.That(Each((await device.LogIn())["bonuses"], "amount"), Is.EqualTo(new[] { "5" }));
        await heard.Post("save/load");
        Assert.That((await lost.LogIn())["bonuses"].AsArray(), Is.Empty);
        Assert.That((await heard.Post("ping"))["bonuses"].AsArray(), Is.Empty);
    }
}
