namespace Mirelglow;

/// <summary>Changes of the wallet that the server has not confirmed yet, oldest first.</summary>
public sealed class TransactionContainer : RequestDecoder<TransactionContainer>
{
    const int MostKept = 200;

    [Json] public List<Transaction> transactionQueue = [];

    /// <summary>The first ones have gone out: they may have reached the server, and must stay as they are.</summary>
    [Json] public int sent;
    /// <summary>Of the request that carries them. Sent again with it they count once, whatever the server has gained since.</summary>
    [Json] public string? randomData;

    public int GetUnreportedTransactionsCount() => transactionQueue.Count;
    public bool IsSending { get; private set; }

    public override void OnDeserialized()
    {
        transactionQueue.RemoveAll(transaction => transaction == null);
        if (sent < 0 || sent > transactionQueue.Count || string.IsNullOrEmpty(randomData)) sent = 0;
    }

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

    /// <summary>The batch that got no answer, or else all that wait, until <see cref="EndBatch"/> tells what became of them.</summary>
    public List<Transaction> BeginBatch()
    {
        if (sent == 0) (sent, randomData) = (transactionQueue.Count, WWWRequestEncoder.GetRandomData());
        IsSending = true;
        return transactionQueue[..sent];
    }

    public void EndBatch(bool confirmed)
    {
        IsSending = false;
        if (!confirmed) return;
        transactionQueue.RemoveRange(0, sent);
        (sent, randomData) = (0, null);
    }
}
