namespace Mirelglow;

/// <summary>What a replica shows. Whatever is missing of it is logged, and the story goes on without.</summary>
static class Replicas
{
    /// <summary>A script may hand over a text that it has filled in already, in place of its key.</summary>
    static bool IsKey(string quoteId) => quoteId.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '&');

    public static string Text([TextKey] string quoteId) => IsKey(quoteId) ? CitybuilderInterface.GetText(quoteId) : quoteId;

    public static bool HasText(CharacterQuoteRecord record)
    {
        if (record.quoteId is { } quoteId && (!IsKey(quoteId) || Localization.Has(quoteId))) return true;
        Logger.w(LogPrefixKind.CityBuilder, $"No text '{record.quoteId}': the line is left out.");
        return false;
    }

    public static Sprite? Picture(CharacterKind charId, Face faceId)
    {
        var picture = GamePrefabsCitybuilder.instance?.GetImageForCharacter(charId, faceId);
        if (picture == null) Logger.w(LogPrefixKind.CityBuilder, $"No picture of {EnumText.Name(charId)}.");
        return picture;
    }
}
