namespace Mirelglow;

/// <summary>The mailbox. Until the popups exist it only says so.</summary>
public static class MailBoxPopup
{
    public static void ShowPopup() => Log.Warning("Popup not found: MailBoxPopup");
}
