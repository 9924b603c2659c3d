namespace Mirelglow;

/// <summary>The ways to reach us: a support page, or a prepared mail. The form of this class is one that the game does not open.</summary>
public sealed class ReportBugPopup : IngamePopup
{
    public required LabelWidget myUid;
    public required TextInput message;

    static bool HasSupportPage => The.config.HasFlag(Flag.ZuvovozSupport);

    /// <summary>Whether the configuration names anybody to write to.</summary>
    public static bool HasAddress => !string.IsNullOrEmpty(HasSupportPage ? The.config.faqUrl : The.config.supportEmail);

    /// <summary>The client's own id is its login, and is never shown or sent.</summary>
    static string ShownId => The.paymentService?.GetClientIdToDisplay() ?? "";

    public static bool PopupExists() => false;

    /// <param name="onClose">Is not used.</param>
    public static void ShowPopup(Action? onClose)
    {
        string words = Localization.Get("LetUsKnow"), contact = Localization.Get("ContactUs");
        if (ShownId != "") words = $"UID:{ShownId}\n{words}";
        if (HasSupportPage) OpenSupportPage();
        else if (Auth.IsAuthorized() && The.paymentService?.GetPartnerName() == "FACEBOOK")
            PromoCodePopup.ShowPopup(words, contact, SendMail, null);
        else ConfirmPopup.ShowPopup(words, contact, SendMail, null);
    }

    static void OpenSupportPage() => Utils.OpenURL(
        $"{The.config.faqUrl}?client={Net.Escape(ShownId)}&userPin=&device={Net.Escape(Device.Facts.Model)}"
        + $"&osType={Net.Escape(Device.Facts.SystemName)}"
        + $"&osVersion={Net.Escape(Utils.GetPlatformSDKLevel())}&gameVersion={Net.Escape(The.config.FullVersion)}");

    public static void SendMail()
    {
        var config = The.config;
        string body = $"Game: {config.gameId}\nVersion: {config.Version}\nDevice: {Device.Facts.Model}\nUID: {ShownId}\n"
            + $"DeviceID: {DeviceUniqueIdentifier.Alias}\nOS: {Device.Facts.SystemName}";
        Utils.OpenURL($"mailto:{config.supportEmail}?subject={Net.Escape(config.bundleID)}&body={Net.Escape(body)}");
    }

    protected override void ManualAwake() => (myUid.Text, message.Value) = (ShownId, "");

    public void CopyUid() => Device.Clipboard = ShownId;

    public void SendReport()
    {
        LevelStat.SupportEvent(message.Value, flush: true);
        Close();
    }
}
