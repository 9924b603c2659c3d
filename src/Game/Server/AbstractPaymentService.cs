namespace Mirelglow;

/// <summary>A partner platform: its login, friends and store.</summary>
public abstract class AbstractPaymentService : Component
{
    /// <summary>The wallet changed on this device.</summary>
    public abstract void OnWealthChanged(WealthType type, int newValue, int delta, TransactionType txType, DateTime updateTime);
}
