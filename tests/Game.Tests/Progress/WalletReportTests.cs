namespace Mirelglow.Tests;

public class WalletReportTests
{
    static void LogIn(TestServer server)
    {
        server.Connect();
        Wealth.OnAuthorized();
    }

    static IEnumerable<int> Deltas(IEnumerable<TestRequest> requests) =>
        requests.SelectMany(request => (JsonArray)request.Json).Select(transaction => transaction.AsObject!.GetInt("delta"));

    [Test]
    public void Changes_reach_the_server_once_and_in_order_also_those_made_without_it()
    {
        var server = new TestServer();
        using var player = new Player();
        Wealth.Add(WealthType.RUBIES, 10, TransactionType.PurchaseRubies);
        Wealth.Add(WealthType.RUBIES, 20, TransactionType.PurchaseRubies);
        player.Restart();
        Assert.That(Wealth.GetUnreportedTransactionsCount(), Is.EqualTo(2));

        server.Failures = int.MaxValue;
        LogIn(server);
        Wealth.Consume(WealthType.RUBIES, 5, TransactionType.ConvertRubies);
        player.Host.Run(100);
        Assert.That(Wealth.GetUnreportedTransactionsCount(), Is.EqualTo(3), "it refuses");

        server.Failures = 0;
        player.Host.Until(() => Wealth.GetUnreportedTransactionsCount() == 0, frames: 1200);
        Wealth.Consume(WealthType.RUBIES, 6, TransactionType.ConvertRubies);
        Wealth.Consume(WealthType.RUBIES, 7, TransactionType.ConvertRubies);
        player.Host.Until(() => Wealth.GetUnreportedTransactionsCount() == 0);

        var accepted = server.Requests.Where(request => request is { Path: "wealth", IsRefused: false }).ToList();
        Assert.That(Deltas(accepted), Is.EqualTo(new[] { 10, 20, -5, -6, -7 }));
        var first = accepted[0];
        Assert.That(first.Login, Is.EqualTo("token"));
        Assert.That(((JsonArray)first.Json)[2].ToString(),
            Is.EqualTo(
                JsonValue.Parse("""{"_t":"Transaction","type":"RUBIES","delta":-5,"balance":25,"txType":"ConvertRubies"}""")!.ToString()));
        Assert.That(player.Stored("wealthTransactions").GetArray("transactionQueue"), Is.Empty);
    }

    [Test]
    public void Rubies_that_the_server_keeps_arrive_when_it_has_let_go_of_them()
    {
        var server = new TestServer();
        using var player = new Player();
        Wealth.ReportConsume(WealthType.BONUS_RUBIES, -25, 0, TransactionType.BonusIncome);
        player.Restart();
        Assert.That(Wealth.Get(WealthType.RUBIES), Is.Zero);
        LogIn(server);
        player.Host.Until(() => Wealth.Get(WealthType.RUBIES) > 0, frames: 3600);
        player.Restart();
        Assert.That(Wealth.Get(WealthType.RUBIES), Is.EqualTo(25));
    }

    [Test]
    public void Without_a_server_the_queue_stays_short_and_loses_no_sum()
    {
        using var player = new Player();
        for (int i = 0; i < 1000; i++)
        {
            Wealth.Add(WealthType.RUBIES, 2, TransactionType.BonusIncome);
            Wealth.Consume(WealthType.RUBIES, 1, TransactionType.PurchaseStars);
        }
        var queue = player.Stored("wealthTransactions").GetArray("transactionQueue")!;
        Assert.That(queue.Count, Is.LessThanOrEqualTo(200));
        Assert.That(queue.Sum(transaction => transaction.AsObject!.GetInt("delta")), Is.EqualTo(1000));
        Assert.That(queue[^1].AsObject!.GetInt("balance"), Is.EqualTo(1000));
    }

    [Test]
    public void A_build_without_login_reports_nothing()
    {
        using var player = new Player();
        The.partnerSetup.currentPartnerConfig.authDisabled = true;
        Wealth.Add(WealthType.RUBIES, 2, TransactionType.BonusIncome);
        Assert.That(Wealth.GetUnreportedTransactionsCount(), Is.Zero);
    }
}
