using System.Collections;

namespace Mirelglow;

// The way from the first scene to a progress that can be played. Where nothing must be waited for, it ends within the call.
public sealed partial class Integration
{
    /// <summary>A list that takes longer is not worth a menu without buttons.</summary>
    const float LobbyListSeconds = 3;

    IEnumerator StartUpRoutine()
    {
        // Before any wait: the scene's counters want the wallet at once.
        Payments.CreatePaymentService(Owner);
        Wealth.Init();
        yield return ChooseLobbyRoutine();
        Payments.InitPaymentService();
        IntegrationCallbacks.OnPaymentSystemInit?.Invoke();
        if (The.paymentService is { } partner) yield return AwaitLoginRoutine(partner);
        else Log.Error("Payment Service = null");

        // Whatever has failed online, the device's own progress is there to be played.
        if (Auth.IsAuthEnabled() && !Auth.IsAuthorized()) GoOnWithoutLogin();
        Wealth.OnAuthorized();
        if (The.gameKind == GameKind.Campaign)
        {
            Log.Info("Initializing saves...");
            OnlineSaves.Init();
        }
        ProcessCustomPrices();
        IntegrationCallbacks.SyncAllLoginButtons?.Invoke();
    }

    /// <summary>Each device always gets the same one of the server's lobbies.</summary>
    static IEnumerator ChooseLobbyRoutine()
    {
        if (The.setup.LobbyServersUrl is not { Length: > 0 } list || ServerChoice.IsOffline)
        {
            Log.Info("Lobby servers URL not present, using default: " + The.setup.LobbyServerAddress);
            yield break;
        }
        var config = The.config;
        int againstCaches = System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MinValue, int.MaxValue);
        string address = $"{list}?{againstCaches}&version={config.Version}&package={config.bundleID}&device=";
        Log.Info("Fetching lobbies from url: " + address);
        var download = new GetWWW(address + DeviceUniqueIdentifier.Alias);
        var patience = new RealTimer(LobbyListSeconds);
        while (!download.isDone && !patience.IsEnded) yield return null;
        if (download.error == null) TakeLobby(download.text);
        else Log.Warning("Failed to fetch list of lobbies, using default: " + The.setup.LobbyServerAddress);
    }

    static void TakeLobby(string answer)
    {
        var lobbies = answer is ['{', ..] ? JsonObject.Parse(answer, "The list of lobbies")?.GetArray("s") : null;
        if (lobbies is { Count: 0 }) return;
        long hash = Math.Abs((long)Encryption.Sha1ToInt(GlobalSetup.deviceID ?? ""));
        if (lobbies?[(int)(hash % lobbies.Count)].AsObject?.GetString("url") is not { Length: > 0 } lobby)
        {
            Log.Error("Lobby exception error!");
            return;
        }
        The.config.lobbyServerAddress = lobby;
        Log.Info("Used lobby:" + lobby);
    }

    static IEnumerator AwaitLoginRoutine(AbstractPaymentService partner)
    {
        static bool IsSettled() => Auth.IsAuthorized() || Auth.isReady;

        var timeout = new RealTimer(partner.GetAuthTimeout());
        if (!IsSettled())
        {
            GuiBase.ShowProgress();
            while (!IsSettled() && !timeout.IsEnded)
            {
                GuiBase.SetProgress(timeout.GetCompletePercent());
                yield return null;
            }
            GuiBase.HideProgress();
        }
        if (timeout.IsEnded) Log.Info($"Auth timeout from {partner.GetType().Name} timeout:{timeout.duration}");
        if (Auth.isReady) Log.Info("Payments initialised");

        // There is no service to switch to, so the login at hand is kept and there is no second one to wait for.
        if (Auth.HasLogedInWithPartner()) SwitchPaymentSystem(Auth.GetAuthorizationInfo()!.GetPartnerKind());
        else Log.Info("Auth.HasLogedInWithPartner = false");
    }

    void GoOnWithoutLogin()
    {
        // The usual store lets the game begin while it logs in: that is no failure.
        bool isOnItsWay = Auth.isReady && The.paymentService is { IsLoggingIn: true };
        if (!isOnItsWay)
        {
            Log.Warning(Localization.Get("ServerAuthorizationFailed"));
            IntegrationCallbacks.OnConnectionFailed?.Invoke("Failed to authorize");
            Auth.SetReady();
            StatisticCollector.Error(LogKind.Warning, "FailedToAuthorize", null, flush: true);
        }
        ProcessSpecialEventsFromServer();
    }
}
