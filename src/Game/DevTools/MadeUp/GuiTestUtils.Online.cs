namespace Mirelglow;

// For a screen that goes online only to have a store and friends: it hears of everything, and opens nothing by itself.
public static partial class GuiTestUtils
{
    public static void OnProgressReady()
    {
        Log.Info("OnProgressReady");
        SyncFakeFriends();
    }

    public static void OnConnectionFailed(string error)
    {
        Log.Info("OnConnectionFailed:" + error);
        SyncFakeFriends();
    }

    public static void OnLoginFailed(string error) => Log.Info("OnLoginFailed:" + error);
    public static void OnLoadFromBackup() => Log.Info(nameof(OnLoadFromBackup));
    public static void OnFriendsReceived() => Log.Info(nameof(OnFriendsReceived));
    public static void OnPaymentSystemInit() => Log.Info(nameof(OnPaymentSystemInit));
    public static void SyncAllLoginButtons() => Log.Info(nameof(SyncAllLoginButtons));
    public static void ShowGiftsAndBonusesPopup() => Log.Info(nameof(ShowGiftsAndBonusesPopup));

    static void SyncFakeFriends()
    {
        if (The.setup.fakeFriends) The.paymentService?.SyncFriends(FriendsTest.GetSyncFriendsString());
    }
}
