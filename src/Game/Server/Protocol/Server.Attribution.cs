using System.Collections;

namespace Mirelglow;

/// <summary>Tells the server which link brought the player to the game.</summary>
public sealed class CampaignAttributionRequest : AbstractRequest
{
    [Json] public string? campaignAttribution;

    public override string url => "account/campaignAttribution";

    /// <summary>None without a login.</summary>
    public static CampaignAttributionRequest? ReportCampaignAttribution(string campaignAttribution) =>
        Server.WrapRequest(new CampaignAttributionRequest { campaignAttribution = campaignAttribution });
}

public static partial class Server
{
    const float SecondsBetweenLooks = 30;

    /// <summary>A routine that waits for a login, then reports once.</summary>
    public static IEnumerator ReportCampaignAttribution(string referrer)
    {
        while (!Auth.IsAuthorized()) yield return Wait.For(SecondsBetweenLooks);
        ReportCampaignAttributionRequest(referrer);
    }

    public static void ReportCampaignAttributionRequest(string referrer) =>
        SendPostRequest(CampaignAttributionRequest.ReportCampaignAttribution(referrer));
}
