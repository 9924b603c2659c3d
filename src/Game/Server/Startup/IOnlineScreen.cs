/*
 * Points the static hooks of IntegrationCallbacks at the screen that calls Listen. Rubies and the
 * gifts popup are handled alike for all screens and don't pass through its methods.
 */
namespace Mirelglow;

/// <summary>A scene's controller that hears what happens online while its scene is open.</summary>
public interface IOnlineScreen
{
    void OnAuthorizationSuccessSaveReady();
    void OnLoginFailed(string? message);
    void OnConnectionFailed(string? message);
    void OnLoadFromBackup();
    void OnFriendsReceived();
    void OnPaymentSystemInit();

    /// <summary>It takes the place of the last scene's.</summary>
    static void Listen(IOnlineScreen screen)
    {
        string note = "IntegrationCallbacks.OnRubiesChanged - " + screen.GetType().Name;
        // Plain assignment, not +=, drops the handlers of the screen before; added up, a closed
        // scene would still be called. The hooks hold on to this screen until they are set again.
        IntegrationCallbacks.OnProgressReady = screen.OnAuthorizationSuccessSaveReady;
        IntegrationCallbacks.OnLoginFailed = screen.OnLoginFailed;
        IntegrationCallbacks.OnConnectionFailed = screen.OnConnectionFailed;
        IntegrationCallbacks.OnRubiesChanged = () => GuiBase.UpdateResourceListeners(ResourceType.Ruby, note);
        IntegrationCallbacks.OnLoadFromBackup = screen.OnLoadFromBackup;
        IntegrationCallbacks.OnFriendsReceived = screen.OnFriendsReceived;
        IntegrationCallbacks.OnPaymentSystemInit = screen.OnPaymentSystemInit;
        IntegrationCallbacks.ShowGiftsAndBonusesPopup = GlobalLogic.ShowGiftsAndBonusesPopup;
    }
}
