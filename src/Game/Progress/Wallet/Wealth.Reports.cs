using System.Collections;

namespace Mirelglow;

public static partial class Wealth
{
    const float SecondsBetweenReports = 10;

    /// <summary>While there are any, balances of the server are out of date.</summary>
    public static int GetUnreportedTransactionsCount() => State.Unreported.GetUnreportedTransactionsCount();

    /// <summary>
    /// Reports one change and saves the wallet with it. What the server doesn't confirm is kept and sent again.
    /// Taking <see cref="WealthType.BONUS_RUBIES"/> from the server adds them to the rubies once it has confirmed.
    /// </summary>
    public static void ReportConsume(WealthType resourceType, int value, int balance, TransactionType txType)
    {
        // A build without login never talks to the server.
        if (Auth.IsAuthEnabled())
        {
            State.Unreported.Add(new Transaction { type = resourceType, delta = value, balance = balance, txType = EnumText.Name(txType) });
            SendReports();
        }
        SaveCurrentState();
    }

    /// <summary>The start-up has ended, with or without a login.</summary>
    public static void OnAuthorized()
    {
        if (Auth.IsAuthEnabled() && !State.Reporting.IsRunning) State.Reporting = CommonScript.StartCoroutine(ReportRoutine());
    }

    static IEnumerator ReportRoutine()
    {
        while (true)
        {
            yield return Wait.For(SecondsBetweenReports);
            SendReports();
        }
    }

    // One batch at a time, in order: the server must not hear of a change twice or too early.
    static void SendReports()
    {
        var queue = State.Unreported;
        if (queue.IsSending || queue.GetUnreportedTransactionsCount() == 0 || !Auth.IsAuthorized() || !Net.IsReachable(The.setup.LobbyServerAddress)) return;
        var batch = queue.BeginBatch();
        Server.SendPostRequestArray(Server.WrapRequest(new ReportTransactionsRequest()), batch, _ =>
        {
            queue.EndBatch(confirmed: true);
            if (The.partnerSetup.currentPartnerConfig.localWealth)
                foreach (var taken in batch.Where(transaction => transaction.type == WealthType.BONUS_RUBIES))
                    Add(WealthType.RUBIES, -taken.delta, TransactionType.BonusIncome);
            SaveCurrentState();
            SendReports();
        }, failed =>
        {
            queue.EndBatch(confirmed: false);
            Log.Warning($"The wallet's report failed and is kept: {failed?.exception}");
        });
    }
}
