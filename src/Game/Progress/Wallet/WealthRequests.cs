namespace Mirelglow;

/// <summary>Tells the server how the wallet changed. The transactions travel beside it, as the body.</summary>
public sealed class ReportTransactionsRequest : AbstractRequest
{
    public override string url => "wealth";
}

/// <summary>Ends a subscription on the server.</summary>
public sealed class CancelSubscriptionRequest : AbstractRequest
{
    [Json] public WealthType subscriptionType = WealthType.NONE;

    public override string url => "wealth/cancelSubscription";
}
