using System.Globalization;
using System.Xml.Linq;
using static Mirelglow.HouseAdDownload;

namespace Mirelglow;

/// <summary>One game of the server's list.</summary>
/// <param name="InstallMessage">The words of its button.</param>
/// <param name="UpdateMessage">Stands over the list when this game comes first.</param>
public readonly record struct AdBannerData(string BundleID, string Name, string MarketLink,
    string IconURL, string ImageURL, int AdID, bool IsFeatured,
    string InstallMessage, Color ButtonColor, Color ButtonTextColor, string UpdateMessage)
{
    static readonly string[] children = ["packed", "name", "link", "icon", "image", "color", "tcolor", "adid", "featured", "btext", "text"];

    /// <summary>
    /// In the order in which they are shown: one featured game, the ordinary ones, the other featured ones. None
    /// when the list is unreadable.
    /// </summary>
    internal static List<AdBannerData>? DocToObjects(HouseAdDownload list)
    {
        // The server leaves its ampersands bare.
        if (XmlText.Parse(list.Text.Replace("&", "&amp;", StringComparison.Ordinal)) is not { } root) return null;
        var games = root.DescendantsAndSelf("banner").Where(banner => children.All(child => banner.Element(child) != null))
            .Take(HouseAdsManager.MostBanners).Select(banner => Read(banner, list))
            .Where(game => !TarvikHelper.IsApplicationInstalled(game.BundleID)).ToLookup(game => game.IsFeatured);
        return [.. games[true].Take(1), .. games[false], .. games[true].Skip(1)];
    }

    static AdBannerData Read(XElement banner, HouseAdDownload list) => new(
        TextOf(banner, "packed"), TextOf(banner, "name").Split('|')[0], TextOf(banner, "link"),
        list.Resolve(TextOf(banner, "icon")), list.Resolve(TextOf(banner, "image")),
        NumberOf(banner, "adid"), NumberOf(banner, "featured") != 0,
        TextOf(banner, "btext"), ColorFromHexString(TextOf(banner, "color")),
        ColorFromHexString(TextOf(banner, "tcolor")), TextOf(banner, "text"));

    /// <summary>RRGGBB; anything else is green.</summary>
    public static Color ColorFromHexString(string text)
    {
        if (text.Length != 6 || !int.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out int rgb))
            rgb = 0x689F38;
        return new Color((rgb >> 16) / 255f, (rgb >> 8 & 0xFF) / 255f, (rgb & 0xFF) / 255f, 1);
    }
}
