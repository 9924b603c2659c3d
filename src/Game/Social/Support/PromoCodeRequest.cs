/*
 * Posts a promo code and turns the reply into a PromoAnswer for the caller's callback. Without a
 * login nothing is sent, and the callback gets None at once.
 */
namespace Mirelglow;

public enum PromoAnswer { None, Accepted, Unknown, Used }

/// <summary>Hands in a code; what it is worth comes with a ping.</summary>
public sealed class PromoCodeRequest : AbstractRequest
{
    [Json] public string? promocode;

    public override string url => "integration/promocode";

    /// <summary>None without a login.</summary>
    public static PromoCodeRequest? ReportPromoCode(string promocode) => Server.WrapRequest(new PromoCodeRequest { promocode = promocode });

    public static void ReportPromoCodeRequest(string promocode, Action<PromoAnswer> answered)
    {
        if (Auth.IsAuthorized()) Server.SendPostRequest(ReportPromoCode(promocode), answer => answered(Read(answer)));
        else answered(PromoAnswer.None);
    }

    /// <summary>
    /// The refusal text matters only when the reply is not confirmed; a missing or unfamiliar one
    /// becomes None, which PromoCodePopup shows as PromoNoAnswer.
    /// </summary>
    static PromoAnswer Read(WWWRequest answer) =>
        WWWRequestEncoder.IsConfirmed(answer, out string? refusal) ? PromoAnswer.Accepted : refusal switch
        {
            "PromoCodeUnknown" => PromoAnswer.Unknown,
            "PromoCodeUsed" => PromoAnswer.Used,
            _ => PromoAnswer.None,
        };
}
