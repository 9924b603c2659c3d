namespace Mirelglow;

/// <summary>The numbers of an economy. Read them at each use: events change some.</summary>
public abstract class RubySetupAbstract
{
    const int NormalLifeIncomeSeconds = 1800;

    public virtual int MaxLives => 5;

    /// <summary>Seconds between two free lives.</summary>
    public virtual int LifeIncomeDelay =>
        Integration.FastRefillActive ? (int)(LifeRefillMultiplier * NormalLifeIncomeSeconds) : NormalLifeIncomeSeconds;

    public virtual float LifeRefillMultiplier => 0.5f;
    /// <summary>Seconds.</summary>
    public virtual float GiftsInterval => TimeSpan.SecondsPerDay;
    /// <summary>Rubies for a star.</summary>
    public virtual int StarToRubyRatio => 40;
    /// <summary>Rubies for a life.</summary>
    public virtual int LifeToRubyRatio => 30;
    /// <summary>Gold for a ruby.</summary>
    public virtual int RubiesToGoldRatio => 1000;
    /// <summary>Seconds after which a counter looks again when it knows no better.</summary>
    public virtual int WealthUpdateTimeout => 5;
    public virtual int CampaignUnlockerPrice => 0;
    public virtual int KeyPrice => 8;
    /// <summary>For all missing keys of a level at once.</summary>
    public virtual int LevelUnlockPrice => 80;

    public abstract int GetBoosterPrice(SpellKind spellKind);
    public abstract int GetBoosterCount(SpellKind spellKind);
    public abstract int GetBoosterCountForVideoAds(SpellKind spellKind);

    /// <param name="discount">Per cent.</param>
    public abstract void ApplyBoosterDiscount(float discount);
    public abstract void ResetBoosterDiscount();

    public virtual int GetRubyRewardForMissionOnce(Campaign campaign, int level) => 0;
    public virtual int GetRubyRewardForMissionEveryWin(Campaign campaign, int level) => 0;

    public abstract List<GoldPackConfig> GoldExchangeRates { get; }
    public abstract GoldPackConfig GetGoldExchangeRate(GoldPack pack);
    public abstract List<SpellKind> GetBoosters();

    /// <summary>The boosters as the shop offers them.</summary>
    public List<BuyItemObject> GetBuyItemsList() => [.. GetBoosters().Select(BuyItemObjectSpell.Convert)];
    public abstract List<(int Stars, int Rubies)> StarsExchangeRates { get; }

    /// <summary>The rubies for so many stars; only the amounts of <see cref="StarsExchangeRates"/> have one.</summary>
    public abstract int GetStarsExchangeRate(int stars);

    /// <summary>The smallest pack that has so many rubies; none when even the largest has fewer.</summary>
    public PurchaseKind GetMinimalPack(int price) =>
        (The.paymentService?.GetAllRubiesPacks() ?? []).Where(pack => Payments.OwnValue(pack) >= price)
            .OrderBy(Payments.OwnValue).FirstOrDefault();

    public virtual bool UseFastPurchase(SpellKind spellKind, out PurchaseKind type)
    {
        type = PurchaseKind.None;
        return false;
    }

    /// <summary>Of a new wallet.</summary>
    public abstract int StartingRubies { get; }
}
