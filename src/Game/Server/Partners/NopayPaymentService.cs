namespace Mirelglow;

/// <summary>A build that sells nothing and doesn't log in.</summary>
public sealed class NopayPaymentService : StandalonePaymentService
{
    const int FirstLives = 5;

    public override void Init(string userid)
    {
        base.Init(userid);
        Auth(userid);
    }

    public override void Auth(string userID) => StartRoutine(NoLoginRoutine());
    public override AuthRequest? GetAuthRequest() => null;
    public override string GetPartnerName() => "NOPAY";
    public override string? GetClientId() => GlobalSetup.deviceID;
    public override void OnFirstRun() => Wealth.Set(WealthType.LIVES, FirstLives);
    public override void Purchase(Order order) => PaymentErrorPopup.ShowPopup();

    /// <summary>Prices read as rubies.</summary>
    public override string WritePrice(float amount) => Localization.Format("no_item_name_template", $"{Numbers.Write(amount)} [ruby]");
}
