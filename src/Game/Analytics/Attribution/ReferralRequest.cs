namespace Mirelglow;

/// <summary>Tells the server which player brought this one to the game.</summary>
public sealed class ReferralRequest : AbstractRequest
{
    [Json] public string? uid;

    public override string url => "integration/referral";

    /// <summary>None without a login.</summary>
    public static ReferralRequest? ReportReferer(string uid) => Server.WrapRequest(new ReferralRequest { uid = uid });

    public static void ReportRefererRequest(string uid) => Server.SendPostRequest(ReportReferer(uid));
}
