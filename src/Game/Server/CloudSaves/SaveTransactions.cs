namespace Mirelglow;

/// <summary>One upload that was begun.</summary>
[MissingTextsAreNone]
public sealed class SaveTransaction : IRecord
{
    [Json] public string? LocalSaveHash, LocalDescription, RemoteSaveHash;
    /// <summary>UTC.</summary>
    [Json] public DateTime Date = Clock.UtcNow;

    public override string ToString() =>
        $"LocalSaveHash: {LocalSaveHash}, LocalDescription: {LocalDescription}, "
        + $"RemoteSaveHash: {RemoteSaveHash}, Date: {DateText.Write(Date)}";
}

/// <summary>The uploads of this device. It tells whether a save on the server is one of its own whose answer was lost.</summary>
public sealed class SaveTransactions : RequestDecoder<SaveTransactions>
{
    const int MostKept = 200;

    [Json] public int lastTransactionNumber;
    [Json] public Dictionary<int, SaveTransaction> transactions = [];

    /// <summary>The stored log, or an empty one.</summary>
    public static SaveTransactions Create() =>
        SaveTransactions.Deserialize(Prefs.GetString(PrefsKind.SaveTransactions, "")) ?? new SaveTransactions();

    /// <summary>Answers its number.</summary>
    public int StartTransaction(SaveTransaction transaction)
    {
        transactions[++lastTransactionNumber] = transaction;
        while (transactions.Count > MostKept) transactions.Remove(transactions.Keys.Min());
        Save();
        return lastTransactionNumber;
    }

    public void FinishTransaction(int number)
    {
        transactions.Remove(number);
        Save();
    }

    public void Save()
    {
        Prefs.SetString(PrefsKind.SaveTransactions, this.Serialize());
        FrameSave.Ask();
    }

    public bool HasHash(string? saveHash) => transactions.Values.Any(transaction => transaction.LocalSaveHash == saveHash);

    public void LogTransactions()
    {
        foreach (var (number, transaction) in transactions) Log.Info($"SAVE: transaction {number}: {transaction}");
        Log.Info("SAVE: transaction list done. Current index = " + lastTransactionNumber);
    }
}
