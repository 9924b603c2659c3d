namespace Glow;

/// <summary>Plain English names of languages, without regions.</summary>
static class LanguageNames
{
    /// <param name="code">Two or three letters, perhaps with a region: "de", "zh-TW", "pt_BR".</param>
    /// <returns>None for a language that is not listed.</returns>
    public static string? Find(string code) => code.Split('-', '_', '.')[0].ToLowerInvariant() switch
    {
        "ar" => "Arabic", "bg" => "Bulgarian", "ca" => "Catalan", "cs" => "Czech", "da" => "Danish", "de" => "German",
        "el" => "Greek", "en" => "English", "es" => "Spanish", "et" => "Estonian", "fa" or "fas" or "per" => "Persian",
        "fi" => "Finnish", "fr" => "French", "he" or "iw" => "Hebrew", "hi" => "Hindi", "hr" => "Croatian", "hu" => "Hungarian",
        "id" or "in" => "Indonesian", "it" => "Italian", "ja" => "Japanese", "ko" => "Korean", "lt" => "Lithuanian", "lv" => "Latvian",
        "nl" => "Dutch", "nb" or "nn" or "no" => "Norwegian", "pl" => "Polish", "pt" => "Portuguese", "ro" => "Romanian",
        "ru" => "Russian", "sk" => "Slovak", "sl" => "Slovenian", "sr" => "Serbian", "sv" => "Swedish", "th" => "Thai", "tr" => "Turkish",
        "uk" => "Ukrainian", "vi" => "Vietnamese", "zh" or "yue" or "cmn" => "Chinese",
        _ => null,
    };
}
