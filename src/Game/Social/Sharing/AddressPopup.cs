namespace Mirelglow;

/// <summary>An address that nothing could open, for the player to copy.</summary>
public sealed class AddressPopup : IngamePopup
{
    const int MostLettersShown = 120;

    public required LabelWidget address;
    public required CopyButton copy;

    public static void ShowPopup(string address)
    {
        if (PopupManager.PopupExists<AddressPopup>()) PrefabLibrary.Show<AddressPopup>(null, popup =>
            (popup.address.Text, popup.copy.Text) = (address.Length > MostLettersShown ? address[..MostLettersShown] + "…" : address, address));
    }
}
