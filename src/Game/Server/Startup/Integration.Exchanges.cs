namespace Mirelglow;

// Gold and stars for rubies. Each tells whether it happened; one that is refused changes nothing.
public sealed partial class Integration
{
    public static bool ConvertRubies(int rubyCount) =>
        Exchange(rubyCount, TransactionType.ConvertRubies, progress => progress.AddGold(rubyCount * The.rubySetup.RubiesToGoldRatio));

    public static bool ConvertRubiesToGold(GoldPack pack) => The.rubySetup.GoldExchangeRates.Find(rate => rate.Pack == pack) is { } found
        && Exchange(found.Ruby, TransactionType.ConvertRubiesWithBonus, progress => progress.AddGold(found.Gold));

    /// <param name="stars">The size of one of the packs.</param>
    public static bool ConvertRubiestoStarsWithBonus(int stars) =>
        Exchange(The.rubySetup.StarsExchangeRates.Find(rate => rate.Stars == stars).Rubies,
            TransactionType.PurchaseStars, _ => ProgressLogic.AssignBoughtStars(stars));

    /// <summary>Refused when the rubies don't come to a whole star.</summary>
    public static bool ConvertRubiesToStars(int rubyCount)
    {
        int ratio = The.rubySetup.StarToRubyRatio, stars = ratio > 0 ? rubyCount / ratio : 0;
        return stars > 0 && Exchange(rubyCount, TransactionType.PurchaseStars, _ => ProgressLogic.AssignBoughtStars(stars));
    }

    public static bool ConvertRubiesToBonusStarReward(int stars) => stars > 0 && Exchange((long)stars * The.rubySetup.StarToRubyRatio,
        TransactionType.PurchaseStars, _ => RewardHelper.Process(new BonusResponse { rewardType = RewardType.STARS, amount = stars }));

    static bool Exchange(long rubies, TransactionType reason, Action<ProgressAbstract> give)
    {
        if (rubies is < 1 or > int.MaxValue || The.progress is not { } progress || !Wealth.Consume(WealthType.RUBIES, (int)rubies, reason))
            return false;
        give(progress);
        Saves.SaveProgressToServer();
        return true;
    }
}
