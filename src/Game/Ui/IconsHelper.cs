/*
 * Turns an icon and a size into a sprite name by indexing an array and adding an ending.
 */
namespace Mirelglow;

/// <summary>Finds the sprite of an icon.</summary>
public static partial class IconsHelper
{
    /// <summary>
    /// The position must equal the number in Icons: Star is 10 and finds "star" at index 10. An
    /// insertion in the middle shifts all later icons.
    /// </summary>
    static readonly string[] names =
    [
        "icon-vip", "icon-life", "icon-addlife", "icon-gold", "icon-ruby", "icon-gift", "icon-key", "icon-time", "icon-life-broken",
        "icon-unlimited", "star", "icon-mail", "accept", "reject", "icon-warning", "icon-friend", "icon-ruby-big", "icon-noads",
    ];

    /// <summary>Empty for an unknown icon.</summary>
    public static string Get(Icons icon, IconSize size) => (int)icon >= 0 && (int)icon < names.Length ? names[(int)icon] + Ending(size) : "";

    static string Ending(IconSize size) => size switch
    {
        IconSize.Big => "-big",
        IconSize.Small => "-16",
        IconSize.Font => "-font",
        _ => "",
    };
}
