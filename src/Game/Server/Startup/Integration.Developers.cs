using System.Collections;

namespace Mirelglow;

// Logins that need no secret. Only a server that was started for development takes them.
public sealed partial class Integration
{
    const string TestMaster = "TEST_MASTER";
    const int TestFriends = 10;

    public void FakeAuth()
    {
        if (MayUseTestLogins()) StartRoutine(FakeAuthRoutine());
    }

    /// <summary>Makes up players who have won some levels, and makes them the test player's friends.</summary>
    public void FakeFriends()
    {
        Log.Info("Generate friend button pressesd.");
        if (MayUseTestLogins()) StartRoutine(FakeFriendsRoutine());
    }

    static bool MayUseTestLogins()
    {
        if (!GlobalSetup.developer) Log.Warning("Test logins are for developers.");
        return GlobalSetup.developer && The.paymentService != null;
    }

    static IEnumerator LogInAs(string uid)
    {
        // A refused login must not leave the one before it to report in its name.
        Auth.currentAuth = null;
        return The.paymentService!.RequestAuthCoroutine(new AuthRequest(uid, "devlogin"));
    }

    static IEnumerator FakeAuthRoutine()
    {
        yield return LogInAs(TestMaster);
        Friends.StartFriendsRequest();
    }

    static IEnumerator FakeFriendsRoutine()
    {
        var friends = new List<SyncFriend>();
        for (int number = 1; number <= TestFriends; number++)
        {
            string uid = "TEST_" + Rng.Effects.Range(1, 9999);
            friends.Add(new SyncFriend(uid, "Dummy_" + number, "", ""));
            yield return LogInAs(uid);
            for (int level = 1, last = Rng.Effects.Range(1, 15); level <= last; level++)
                Server.ReportLevelWin(Campaign.FirstCampaign, level, 0, 0, Rng.Effects.Range(1000, 10000), stars: 0, moves: 0, time: 1, []);
        }
        yield return LogInAs(TestMaster);
        AbstractPaymentService.PostFriends(friends);
    }
}
