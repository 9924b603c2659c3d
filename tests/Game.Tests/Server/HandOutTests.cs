using static Mirelglow.Tests.Online;

namespace Mirelglow.Tests;

/// <summary>What the real server hands out reaches the player once, whenever the game is left.</summary>
public class HandOutTests
{
    const string Calendar = """<calendar><day type="RUBIES" amount="7" /></calendar>""";

    static IEnumerable<float> Waiting => Auth.loginData!.bonuses.Select(bonus => bonus.amount);

    static void ShowNothing() => IntegrationCallbacks.ShowGiftsAndBonusesPopup = () => { };

    [Test]
    public void A_bonus_outlives_every_start_until_its_popup_is_closed()
    {
        using var server = new RealServer(catalogue: Calendar);
        using var player = server.NewDevice(isRealGame: true);
        Pass(1);
        int rubies = Rubies;
        server.Inside.Grant(RealServer.Uid, new Backend.Bonus("BOOSTER", 1, "OfALaterVersion"));
        server.Inside.Grant(RealServer.Uid, new Backend.Bonus("RUBIES", 5));
        Pass(25);
        player.Restart();
        Pass(1);
        Assert.That(Waiting, Is.EqualTo([7, 5]));

        DailyBonusPopup Show()
        {
            The.config.flagsSet!.Remove(Flag.Mirelglow);
            GlobalLogic.ShowGiftsAndBonusesPopup();
            return player.Host.UntilPopup<DailyBonusPopup>();
        }

        Show();
        player.Restart();
        Pass(1);
        Show().Close();
        player.Host.Until(() => Rubies != rubies);
        player.Restart();
        Pass(1);
        Assert.That(Rubies - rubies, Is.EqualTo(7));
        Assert.That(Waiting, Is.EqualTo([5]));

        Auth.Unregister();
        Assert.That(OwedBonuses.All, Is.Empty);
    }

    [Test]
    public void A_bonus_that_two_logins_offer_counts_once()
    {
        using var server = new RealServer(catalogue: Calendar);
        // Only the first login gets through, so the server never learns that it arrived.
        server.Line.Spoil("account/googleadid", Fault.Doubled, times: 1);
        server.Line.Spoil("", Fault.RequestLost);
        using var player = server.NewDevice(atStart: ShowNothing);
        Pass(1);
        Assert.That(Waiting, Is.EqualTo([7]));
        server.Line.Mend();
        player.Restart();
        Pass(30);
        Assert.That(Waiting, Is.EqualTo([7]));
    }

    [Test]
    public void The_patch_of_a_single_level_holds_over_the_lists_and_without_the_server()
    {
        using var server = new RealServer(catalogue: """
            <levelLimits version="1">31 32 33</levelLimits>
            <levelPatches version="4"><level id="SecondCampaign-1" moves="44" /><level id="FirstCampaign-1" seconds="9" /><level id="gone" moves="1" /></levelPatches>
            """);
        using var player = server.NewDevice(isRealGame: true);
        static IEnumerable<int> Moves() => Enumerable.Range(0, 3).Select(position => AllLevels.instance!.GetLevel(position)!.MoveLimit);

        Pass(50);
        Assert.That(Moves(), Is.EqualTo([31, 32, 44]));
        Assert.That(server.Line.Paths, Has.One.EqualTo("game/levelConfigPatchNew"));
        server.Stop();
        player.Restart();
        Assert.That(Moves(), Is.EqualTo([31, 32, 44]));
    }

    [Test]
    public void The_games_own_mail_does_not_put_the_login_into_the_save()
    {
        using var server = new RealServer();
        using var player = server.NewDevice();
        Pass(1);
        RewardHelper.AddMailWithBonus(3, RewardType.RUBIES, "For you");
        Assert.That(Saves.GetSaveTextAndHash(The.progress!, out _), Does.Contain("For you").And.Not.Contain(RealServer.Uid));
    }
}
