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
            State.Unreported.Add(new Transaction
            {
                type = resourceType, delta = value, balance = balance, txType = EnumText.Name(txType),
                claim = resourceType == WealthType.BONUS_RUBIES ? WWWRequestEncoder.GetRandomData() : null,
            });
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
        if (queue.IsSending || queue.GetUnreportedTransactionsCount() == 0 || !HasJoined || !Auth.IsAuthorized()
            || !Net.IsReachable(The.setup.LobbyServerAddress))
            return;
        SendBatch(queue, queue.BeginBatch());
        SaveCurrentState();
    }

    static void SendBatch(TransactionContainer queue, List<Transaction> batch) =>
        Server.SendPostRequestArray(Server.WrapRequest(new ReportTransactionsRequest { randomData = queue.randomData }), batch,
            answer => EndReport(queue, batch, answer), failed =>
            {
                queue.EndBatch(confirmed: false);
                Log.Warning($"The wallet's report failed and is kept: {failed?.exception}");
            });

    static void EndReport(TransactionContainer queue, List<Transaction> batch, WWWRequest answer)
    {
        // The account was deleted meanwhile.
        if (queue != State.Unreported) return;
        bool isBooked = WWWRequestEncoder.IsConfirmed(answer, out string? text);
        // What the server can never book must not hold up all that follows.
        bool isOver = isBooked || text == ErrorException.InvalidArguments;
        queue.EndBatch(isOver);
        if (!isOver) return;
        if (isBooked) TakeBonusRubies(-batch.Sum(static taken => taken.type == WealthType.BONUS_RUBIES ? taken.delta : 0), text);
        SaveCurrentState();
        SendReports();
    }

    // Another device may have claimed them meanwhile. Older servers don't say so.
    static void TakeBonusRubies(int claimed, string? answer)
    {
        if (answer is ['{', ..] && JsonObject.Parse(answer, "The answer to a claim") is { } told && told.Has("claimed"))
            claimed = Math.Min(claimed, told.GetInt("claimed"));
        if (claimed <= 0) return;
        Log.Info($"Adding {claimed} rubies from server");
        if (The.partnerSetup.currentPartnerConfig.localWealth) Add(WealthType.RUBIES, claimed, TransactionType.BonusIncome);
    }

    /// <summary>The account is deleted: a new wallet, and nothing left to report of the old one.</summary>
    public static void ResetAccount()
    {
        State.Record = new ServerSynchronizedWealth { joined = [] };
        State.Unreported = new TransactionContainer();
        State.Income.Clear();
        SaveCurrentState();
        OnRubiesChanged();
    }
}
