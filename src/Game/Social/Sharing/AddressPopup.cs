namespace Mirelglow;

/// <summary>An address that nothing could open, for the player to copy.</summary>
public sealed class AddressPopup : IngamePopup
{
    const int LettersInLine = 36, MostLetters = 4 * LettersInLine;

    public required LabelWidget address;
    public required CopyButton copy;

    public static void ShowPopup(string address) => PrefabLibrary.TryShow<AddressPopup>(null, popup =>
    {
        popup.address.Text = InLines(address);
        popup.copy.Text = address;
    });

    // It has no spaces to break at.
    static string InLines(string address) =>
        string.Join('\n', (address.Length > MostLetters ? address[..(MostLetters - 1)] + "…" : address).Chunk(LettersInLine)
            .Select(line => new string(line)));
}
