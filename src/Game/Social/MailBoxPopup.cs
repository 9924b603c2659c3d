namespace Mirelglow;

/// <summary>The mailbox. Without a template for it, the log says so.</summary>
public static class MailBoxPopup
{
    public static void ShowPopup() => Log.Warning("Popup not found: MailBoxPopup");
}
