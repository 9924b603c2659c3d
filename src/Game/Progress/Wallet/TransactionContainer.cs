namespace Mirelglow;

/// <summary>Changes of the wallet that the server has not confirmed yet, oldest first.</summary>
public sealed class TransactionContainer : RequestDecoder<TransactionContainer>
{
    const int MostKept = 200;

    [Json] public List<Transaction> transactionQueue = [];

    // The first ones are under way: they may already have reached the server and must stay as they are.
    int sent;

    public int GetUnreportedTransactionsCount() => transactionQueue.Count;
    public bool IsSending => sent > 0;

    public override void OnDeserialized() => transactionQueue.RemoveAll(transaction => transaction == null);

    /// <summary>Without a server the queue must not grow for ever: changes of one kind for one reason then become one.</summary>
    public void Add(Transaction added)
    {
        transactionQueue.Add(added);
        if (transactionQueue.Count <= MostKept) return;
        var latest = new Dictionary<(WealthType, string?), Transaction>();
        for (int i = transactionQueue.Count - 1; i >= sent; i--)
        {
            var transaction = transactionQueue[i];
            if (latest.TryAdd((transaction.type, transaction.txType), transaction)) continue;
            latest[(transaction.type, transaction.txType)].delta += transaction.delta;
            transactionQueue.RemoveAt(i);
        }
    }

    /// <summary>All that wait, until <see cref="EndBatch"/> tells what became of them.</summary>
    public List<Transaction> BeginBatch()
    {
        sent = transactionQueue.Count;
        return [.. transactionQueue];
    }

    public void EndBatch(bool confirmed)
    {
        if (confirmed) transactionQueue.RemoveRange(0, sent);
        sent = 0;
    }
}
