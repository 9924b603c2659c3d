/*
 * Holds the sprite names of icons, the pictures that stand for bracketed marks in texts, and the
 * letters a font must have. Get joins a base name from icons with the ending for a size, and the
 * Convert methods build on it. CheckLetters tests a font against FontLetters and stands apart from
 * the lookups.
 */
namespace Mirelglow;

/// <summary>Finds the sprite of an icon; empty where there is none.</summary>
public static partial class IconsHelper
{
    /// <summary>
    /// GuiSettings.GetIntegrityCheckError walks these values, so a name added here is reported as
    /// missing until the default atlas has it.
    /// </summary>
    public static readonly IReadOnlyDictionary<Icons, string> icons = new Dictionary<Icons, string>
    {
        [Icons.VIP] = "icon-vip",
        [Icons.Life] = "icon-life",
        [Icons.AddLife] = "icon-addlife",
        [Icons.Gold] = "icon-gold",
        [Icons.Ruby] = "icon-ruby",
        [Icons.Gift] = "icon-gift",
        [Icons.Key] = "icon-key",
        [Icons.Time] = "icon-time",
        [Icons.LifeBroken] = "icon-life-broken",
        [Icons.LifeUnlimited] = "icon-unlimited",
        [Icons.Star] = "star",
        [Icons.Mail] = "icon-mail",
        [Icons.Accept] = "accept",
        [Icons.Reject] = "reject",
        [Icons.Warning] = "icon-warning",
        [Icons.Friend] = "icon-friend",
        [Icons.RubyBig] = "icon-ruby-big",
        [Icons.NoAds] = "icon-noads",
    };

    /// <summary>What stands in a text for a picture, and the picture.</summary>
    public static readonly IReadOnlyDictionary<string, string> fontIcons = new Dictionary<string, string>
    {
        ["[addlife]"] = "icon-addlife-font",
        ["[blueprints]"] = "icon-blueprint-font",
        ["[BoosterAddMoves]"] = "BoosterAddMoves",
        ["[BoosterJoker]"] = "BoosterJoker",
        ["[BoosterKiller]"] = "BoosterKiller",
        ["[BoosterMega]"] = "BoosterMega",
        ["[BoosterShuffle]"] = "BoosterShuffle",
        ["[cup]"] = "icon-cup-font",
        ["[fbicon]"] = "icon-facebook-font",
        ["[friend]"] = "icon-friends-font",
        ["[gift]"] = "icon-gift-font",
        ["[gold]"] = "icon-gold-font",
        ["[goldsmall]"] = "icon-goldsmall-font",
        ["[googleicon]"] = "icon-google-font",
        ["[kakaoicon]"] = "icon-kakao-font",
        ["[key]"] = "icon-key-font",
        ["[life]"] = "icon-life-font",
        ["[lifebroken]"] = "icon-life-broken-font",
        ["[okicon]"] = "icon-ok-font",
        ["[reload]"] = "reload",
        ["[arrow]"] = "arrow-right",
        ["[right]"] = "icon-arrow-font",
        ["[ruby]"] = "icon-ruby-font",
        ["[rubysmall]"] = "icon-rubysmall-font",
        ["[star]"] = "icon-star-font",
        ["[time]"] = "icon-time-font",
        ["[unlimited]"] = "icon-unlimited-font",
        ["[video]"] = "icon-video-font",
        ["[vip]"] = "icon-vip-font",
        ["[noads]"] = "icon-noads-font",
    };

    /// <summary>The letters that every font of the game must have.</summary>
    public const string FontLetters =
        "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz" +
        "АБВГДЕЖЗИКЛМНОПРСТУФХЦЧШЭЯ" + "абвгдеёжзийклмнопрстуфхцчшщьыъэюя" +
        "ñäÖöüßéäüíèöïóáßàÖçúêņëÊû¡ÁñÚî" +
        "\"\\=+()%&#%∞€[]., ?!$/':_{}-–…" + "0123456789";

    /// <summary>What the font lacks of them.</summary>
    public static string CheckLetters(Font font)
    {
        // Some letters occur twice in FontLetters, such as ä, and a font without one gets it
        // listed twice.
        string missing = string.Concat(FontLetters.Where(letter => !font.Has(letter)));
        // Logged only when something is missing; an empty result means the font is complete.
        if (missing != "") Log.Error($"<color=red>Missing letters: {missing}</color>");
        return missing;
    }

    /// <summary>
    /// Ruby at Big gives "icon-ruby" + "-big", the same sprite as RubyBig at Normal. The joined
    /// name is not checked against an atlas, and an icon without an entry gives an empty string
    /// with no ending.
    /// </summary>
    public static string Get(Icons icon, IconSize size) => icons.TryGetValue(icon, out string? name) ? name + Ending(size) : "";

    /// <summary>
    /// Normal and unlisted sizes add nothing, so the base name must itself be a sprite. Ruby at
    /// Small becomes "icon-ruby-16".
    /// </summary>
    static string Ending(IconSize size) => size switch
    {
        IconSize.Big => "-big",
        IconSize.Small => "-16",
        IconSize.Font => "-font",
        _ => "",
    };
}
