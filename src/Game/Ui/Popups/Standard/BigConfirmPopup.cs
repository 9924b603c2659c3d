/*
 * Shows a long message with an optional second button, and falls back on ConfirmPopup when no
 * template can be shown. The static ShowPopup makes the copy, fills it, wires the button and only
 * then starts the animation.
 */
namespace Mirelglow;

/// <summary>A message that needs more room.</summary>
public sealed class BigConfirmPopup : IngamePopup
{
    /// <summary>The message.</summary>
    public LabelWidget? Header;
    public Button? ConfirmButton;
    public LabelWidget? ConfirmLabel;
    [NotStored] public Action? secondButtonAction;

    public static bool PopupExists() => PopupManager.PopupExists<BigConfirmPopup>();

    public static void ShowPopup(string headerText) => ShowPopup(headerText, "", null);

    public static void ShowPopup(string headerText, string secondButtonText, Action? secondButtonAction)
    {
        if (!PopupExists())
        {
            Log.Error("No popup bigconfirmpopup found!");
            ConfirmPopup.ShowPopup(headerText, secondButtonText, secondButtonAction, null);
            return;
        }
        if (PrefabLibrary.GetPreloadedPopup<BigConfirmPopup>() is not { } popup) return;
        popup.secondButtonAction = MessageContents.Fill(popup, popup.Header, popup.ConfirmButton, popup.ConfirmLabel,
            headerText, secondButtonText, secondButtonAction);
        // The handler holds the action as it is now, so changing the field later has no effect on
        // it. The popup is cancelled before the action runs.
        if (popup.secondButtonAction is { } action) popup.ConfirmButton?.OnClick.Set(() =>
        {
            popup.Cancel();
            action();
        });
        popup.StartAnimation();
    }
}
