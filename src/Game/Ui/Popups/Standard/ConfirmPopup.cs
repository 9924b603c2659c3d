/*
 * Shows a message with one or two choices. The shorter ShowPopup overloads fill in variant 0, an
 * empty button text or no action and end in the longest one, which makes the copy, fills it and
 * starts it. The second button is wired separately in ManualStart.
 */
namespace Mirelglow;

/// <summary>A message, with a second button when there is something to decide.</summary>
public sealed class ConfirmPopup : IngamePopup
{
    /// <summary>The message.</summary>
    public LabelWidget? Header;
    public Button? ConfirmButton;
    public LabelWidget? ConfirmLabel;
    [NotStored] public Action? secondButtonAction;

    public static void ShowPopup(string headerText, Action? onClose) => ShowPopup(headerText, 0, onClose);

    /// <param name="popupIndex">The variant of the template.</param>
    public static void ShowPopup(string headerText, int popupIndex, Action? onClose) =>
        ShowPopup(headerText, "", popupIndex, null, onClose);

    public static void ShowPopup(string headerText, string secondButtonText, Action? secondButtonAction, Action? onClose) =>
        ShowPopup(headerText, secondButtonText, 0, secondButtonAction, onClose);

    public static void ShowPopup(string headerText, string secondButtonText, int popupIndex, Action? secondButtonAction, Action? onClose)
    {
        // Without a copy nothing opens, and neither onClose nor the second action is called.
        if (PrefabLibrary.GetPreloadedPopup<ConfirmPopup>(popupIndex) is not { } popup) return;
        popup.onClose = onClose;
        popup.secondButtonAction = MessageContents.Fill(popup, popup.Header, popup.ConfirmButton, popup.ConfirmLabel,
            headerText, secondButtonText, secondButtonAction);
        popup.StartAnimation();
    }

    protected override void ManualStart()
    {
        // The field is read at the click, not here, so it doesn't matter whether ShowPopup has set
        // it yet. Cancel runs first, so the action starts after this popup was told to go; with no
        // action the click only cancels.
        if (ConfirmButton != null) ConfirmButton.OnClick.Set(() =>
        {
            Cancel();
            secondButtonAction?.Invoke();
        });
    }
}
