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
    /// <summary>For bonus rubies of the server: by this it knows a claim that comes again from one of another device.</summary>
    [Json(NoneWhenMissing = true)] public string? claim;

    public override string url => throw new NotSupportedException("Transactions only travel in a wealth request.");
}
