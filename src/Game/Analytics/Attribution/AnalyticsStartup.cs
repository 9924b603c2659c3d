using System.Collections;
using System.Net;

namespace Mirelglow;

/// <summary>Finds out which link brought the player, where a store can tell, and then starts the analytics that count hits.</summary>
public sealed class AnalyticsStartup : Component
{
    /// <summary>The template of the object that counts hits.</summary>
    public required SceneObject analytics;

    public static AnalyticsStartup? instance => Current<AnalyticsStartup>.Value;

    protected override void OnSceneStart()
    {
        if (Device.Facts.Kind != PlatformKind.Android) Spawn(analytics);
        else if (instance != null) Destroy(Owner);
        else
        {
            Current<AnalyticsStartup>.Value = this;
            KeepAcrossScenes(Owner);
            CheckReferrer();
        }
    }

    public void CheckReferrer()
    {
        Log.Info("Checking Referrer...");
        StartRoutine(AskStoreRoutine());
    }

    // No store has installed this game: the local settings answer in its place.
    IEnumerator AskStoreRoutine()
    {
        yield return null;
        InstallReferrer(LocalSettings.Get("installReferrer"));
    }

    /// <summary>The store's answer.</summary>
    public void InstallReferrer(string referrer)
    {
        Log.Info("Received referrer: " + referrer);
        if (referrer != "") Report(referrer);
        Spawn(analytics);
    }

    static void Report(string referrer)
    {
        var fields = QueryParse(WebUtility.UrlDecode(referrer));
        // An event that is flushed before the collector stands would be lost, and this one comes once.
        StatisticCollector.Init();
        InstallRefererStat.InstallRefererEventStat(new InstallRefererStat
        {
            utm_source = Take("utm_source", "campaign_source"),
            utm_medium = Take("utm_medium", "campaign_medium"),
            utm_term = Take("utm_term", "campaign_keyword"),
            utm_content = Take("utm_content", "campaign_content"),
            utm_campaign = Take("utm_campaign", "campaign_name"),
        });
        ReportCampaignAttributionMain(referrer);

        string? Take(string key, string property)
        {
            if (fields.TryGetValue(key, out string? value)) OutsideService.UniversalAnalytics.SetUserProperty(property, value);
            return value;
        }
    }

    public static void ReportCampaignAttributionMain(string referrer) =>
        CommonScript.StartCoroutine(Server.ReportCampaignAttribution(referrer));

    /// <summary>A piece without a value is skipped, and of a key that stands twice the last counts.</summary>
    public static Dictionary<string, string> QueryParse(string address)
    {
        var fields = new Dictionary<string, string>();
        foreach (string piece in address[(address.IndexOf('?', StringComparison.Ordinal) + 1)..].Split('&'))
            if (piece.Split('=') is [var key, var value, ..]) fields[key] = Uri.UnescapeDataString(value);
        return fields;
    }
}
