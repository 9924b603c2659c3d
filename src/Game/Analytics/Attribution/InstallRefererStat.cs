/*
 * Carries the campaign fields of an install link into the statistics. The caller fills in the
 * object, and InstallRefererEventStat adds it to StatisticCollector and applies it at once, unless
 * statistics are switched off. A field that the link lacked stays null.
 */
namespace Mirelglow;

/// <summary>The campaign whose link led to this installation.</summary>
public sealed class InstallRefererStat() : GameStat(EStatisticEvent.InstallReferrerEvent)
{
    [Json] public string? utm_source, utm_medium, utm_term, utm_content, utm_campaign;

    // Readers of the log know the values under both names.
    [Json] public string? UtmSource { get => utm_source; set => utm_source = value; }
    /// <summary>
    /// These properties store nothing of their own, so the two names of a value can't differ.
    /// </summary>
    [Json] public string? UtmMedium { get => utm_medium; set => utm_medium = value; }
    [Json] public string? UtmTerm { get => utm_term; set => utm_term = value; }
    [Json] public string? UtmContent { get => utm_content; set => utm_content = value; }
    [Json] public string? UtmCampaign { get => utm_campaign; set => utm_campaign = value; }

    public static void InstallRefererEventStat(InstallRefererStat stat)
    {
        if (!The.setup.statisticEnabled) return;
        StatisticCollector.Add(stat);
        StatisticCollector.Apply();
    }

    public override List<StatisticParameter>? GetParameters() => null;

    /// <summary>
    /// Uses the lower-case names only, and keeps the keys of null values.
    /// </summary>
    public override Dictionary<string, object?> GetDeltaDNAParameters() => new()
    {
        [nameof(utm_source)] = utm_source,
        [nameof(utm_medium)] = utm_medium,
        [nameof(utm_term)] = utm_term,
        [nameof(utm_content)] = utm_content,
        [nameof(utm_campaign)] = utm_campaign,
    };
}
