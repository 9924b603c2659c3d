/*
 * Checks a popup manager's content against two fixed lists of class names and returns the problems
 * as one text, or null when there are none. Both passes ask Has, which covers the scene's own
 * templates and the places listed below the object. A scene with neither gets a single short
 * message instead of a line for each required name.
 */
using System.Text;

namespace Mirelglow;

// What is missing from a scene's list of popups, and what should not stand there any more.
public sealed partial class PopupManager
{
    static readonly string[] required = ["SpecialOfferPopup", "StarterPackPopup", "MenuSettingsPopup", "GiftRequestedPopup"];

    static readonly (string Type, string Reason)[] retired =
    [
        ("WorldMapPopup", "Use worldmap scene for worldmap now"),
        ("SpellShopPopup", "Not using spell shop YET"),
        ("CampaignUnlockPopup", "Canpaign unlock stuff is obsolete"),
        ("BuyGoldBigScreenNew", "Not using gold popups yet. Only Ruby popups"),
        ("BuyGoldScreenNew", "Not using gold popups yet. Only Ruby popups"),
        ("BonusPopupStars", "Not using stars popups yet. Only Ruby popups"),
        ("BonusPopupGold", "Not using stars popups yet. Only Ruby popups"),
        ("BuyStarsPopup", "Not using stars popups yet. Only Ruby popups"),
        ("BuyStarsScreenPopup", "Not using stars popups yet. Only Ruby popups"),
        ("NotEnoughGoldPopup", "Not using gold popups yet. Only Ruby popups"),
        ("ReportBugPopup", "Not using gold popups yet. Only Ruby popups"),
    ];

    // Our lists hold retired popups on purpose: the content check would complain of them each time.
    [NotChecked]
    public string? GetIntegrityCheckError()
    {
        if (Popups.Count == 0 && !Places.Any()) return "No popups found!!";
        var report = new StringBuilder();
        foreach (string type in required)
            if (!Has(type)) report.Append($" Popup not found:{type}\r\n");
        // A retired popup alone is enough to make the result an error, even if the required ones
        // are there.
        foreach (var (type, reason) in retired)
            if (Has(type)) report.Append($" Outdated Popup Found:{type}: {reason}\r\n");
        return report.Length > 0 ? report.ToString() : null;
    }

    public string? GetIntegrityCheckNotice() => null;

    /// <summary>
    /// Compares the exact class name, so a subclass of a required popup doesn't count. Listed
    /// places are matched by their popup name, and empty slots in Popups are skipped.
    /// </summary>
    bool Has(string type) =>
        Popups.Exists(template => template != null && template.GetType().Name == type) || Places.Any(place => place.popup == type);
}
