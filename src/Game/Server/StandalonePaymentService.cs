namespace Mirelglow;

/// <summary>Partners without a network of their own: the device keeps the wallet.</summary>
public abstract class StandalonePaymentService : AbstractPaymentService
{
    /// <summary>Follows the lives: the next one is on its way from the moment when the stock is no longer full.</summary>
    public override void OnWealthChanged(WealthType type, int newValue, int delta, TransactionType txType, DateTime updateTime)
    {
        if (type != WealthType.LIVES || !The.partnerSetup.currentPartnerConfig.localWealth) return;
        if (newValue == Wealth.GetMaxLives())
            Wealth.RemoveNextIncome(type);
        else if (txType == TransactionType.LifeIncomeByTimer)
            Wealth.LastHeartIncrease = updateTime;
        else if (txType == TransactionType.SpendLife && newValue - delta >= Wealth.GetMaxLives())
        {
            Wealth.SetSecondsTilNextIncome(type, (float)(updateTime - Clock.UtcNow).TotalSeconds + The.rubySetup.LifeIncomeDelay);
            Log.Info($"Current lives: {newValue} next: {Wealth.GetSecondsTillNextWealthUpdate(type)}");
            Wealth.LastHeartIncrease = updateTime;
        }
        Wealth.OnLiveGained();
    }
}
