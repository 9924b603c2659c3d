namespace Mirelglow;

/// <summary>The languages that the game offers, and the one in use.</summary>
public sealed class LanguageSetup
{
    public Language CurrentLanguage = Language.English;
}
