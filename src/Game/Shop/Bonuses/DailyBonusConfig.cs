using System.Globalization;

namespace Mirelglow;

/// <summary>The server's calendar of daily bonuses: one entry of each list for a day.</summary>
public sealed class DailyBonusConfig : RequestDecoder<DailyBonusConfig>
{
    /// <summary>Hours for unlimited lives.</summary>
    public List<float>? amount;

    // They come as numbers, and are written as texts.
    [Json("amount")]
    List<JsonValue>? WrittenAmounts
    {
        get => amount?.ConvertAll(JsonValue (number) => number.ToString(CultureInfo.InvariantCulture));
        set => amount = value?.ConvertAll(written =>
            float.TryParse(written?.AsString ?? written?.ToString(), CultureInfo.InvariantCulture, out float number) ? number : 0);
    }

    [Json] public List<RewardType>? rewardType { get; set; }
    /// <summary>The booster, the artifact, or the list of a pack.</summary>
    [Json] public List<string?>? name { get; set; }

    /// <param name="day">From 0.</param>
    public BonusResponse? ToBonusResponse(int day)
    {
        if (amount != null && day >= 0 && day < amount.Count)
            return new BonusResponse
            {
                bonusType = BonusType.PER_DAY_CHAINED, day = day, amount = amount[day],
                rewardType = rewardType?.ElementAtOrDefault(day) ?? default, name = name?.ElementAtOrDefault(day),
            };
        Log.Error($"Day out of range: {day}Should be from 0 to {amount?.Count ?? 0}");
        return null;
    }

    /// <summary>
    /// What a day of this calendar gives, or of the game's own where there is none. None past its end, and for
    /// what this version can't show.
    /// </summary>
    public static BonusResponse? DayOf(DailyBonusConfig? calendar, int day)
    {
        if (calendar == null) return Bonuses.GetChainedBonusInformation(day);
        return day < calendar.amount?.Count && calendar.ToBonusResponse(day) is { CanBeGranted: true } bonus ? bonus : null;
    }
}
