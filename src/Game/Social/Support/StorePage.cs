namespace Mirelglow;

/// <summary>The game's own page on the web.</summary>
public static class StorePage
{
    /// <summary>None unless the settings name the store.</summary>
    public static string? Address => LanguageUtils.GetFullUrlWithLanguage() is var page && !page.StartsWith('/') ? page : null;
}
