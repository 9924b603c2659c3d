namespace Mirelglow;

/// <summary>One change of the wallet, as the game server hears of it.</summary>
public sealed class Transaction : AbstractRequest
{
    [Json] public WealthType type;
    [Json] public int delta;
    /// <summary>After the change.</summary>
    [Json] public int balance;
    /// <summary>A <see cref="TransactionType"/>.</summary>
    [Json] public string? txType;

    public override string url => throw new NotSupportedException("Transactions only travel in a wealth request.");
}
