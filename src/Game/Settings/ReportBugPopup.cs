namespace Mirelglow;

/// <summary>How to reach us. Not built yet: no button leads here.</summary>
public static class ReportBugPopup
{
    public static void ShowPopup(Action? onClose) => onClose?.Invoke();
}
