namespace Mirelglow;

/// <summary>Takes the code of a gift card.</summary>
public sealed class GiftCardPopup : IngamePopup
{
    public required TextInput message;

    public static void ShowPopup(Action? onClose) => PrefabLibrary.Show<GiftCardPopup>(onClose);

    protected override void ManualAwake() => message.Value = "";

    // Opening takes the focus from whatever had it.
    protected override void AfterStartAnimation() => Ui.Selected = message.Owner;

    public void ActivateGiftCard()
    {
        Integration.ActivateGiftCard(message.Value);
        Close();
    }
}
