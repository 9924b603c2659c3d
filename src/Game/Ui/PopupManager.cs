namespace Mirelglow;

/// <summary>Knows the popups of the open scene.</summary>
public static partial class PopupManager
{
    public static void FirePopupOpenEvent(string type) { }
}
