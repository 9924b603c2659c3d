using Account = Mirelglow.Auth;

namespace Mirelglow;

/// <summary>What the services of the usual store have in common.</summary>
public abstract class PlayStoreService : StandalonePaymentService
{
    const float AuthSecondsOnline = 16;

    RoutineHandle walletPoll;

    public override void Init(string userid)
    {
        base.Init(userid);
        Auth(userid);
    }

    public override void Auth(string userID) => StartRoutine(RequestAuthCoroutine(GetAuthRequest()));
    public override float GetAuthTimeout() => IsOnline ? AuthSecondsOnline : AuthSecondsOffline;

    public override void OnAuthorized()
    {
        Account.SetReady();
        // Two polls could both see the same bonus.
        if (!walletPoll.IsRunning) walletPoll = StartRoutine(AcceptServerIncome());
    }

    public override string GetPartnerName() => "STORE";
    public override string GetCurrencySymbol() => "USD";

    protected static DeviceAuthRequest DeviceLogin(string? uid) => new(uid, "ANDROID", "");
}
