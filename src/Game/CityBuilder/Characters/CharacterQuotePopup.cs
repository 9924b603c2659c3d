namespace Mirelglow;

/// <summary>Somebody says one thing. It waits until no other popup is shown.</summary>
public sealed class CharacterQuotePopup : ContainerPopup<CharacterQuotePopup>
{
    public static void Say(CharacterKind charId, [TextKey] string quoteId, Action? onClose) =>
        SayText(charId, Localization.Get(quoteId), onClose);

    public static void SayText(CharacterKind charId, string text, Action? onClose) => ShowPopup(popup =>
    {
        popup.SetImage(charId, Face.None);
        popup.SetTitle(charId);
        popup.SetDescriptionByText(text, null);
    }, onClose);
}
