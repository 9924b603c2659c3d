using System.Collections;

namespace Mirelglow;

// Whether the store has a newer version of the game, read from its public page.
public sealed partial class Integration
{
    const string VersionMark = "softwareVersion\">";

    /// <summary>Only phones have such a page.</summary>
    public static void CheckVersion()
    {
        string? page = Device.Facts.Kind switch
        {
            PlatformKind.IOS => $"{LocalSettings.Get("appStoreUrl")}/app/id{The.config.iOSAppID}",
            PlatformKind.Android => $"{LocalSettings.Get("androidStoreUrl")}/store/apps/details?id={The.config.bundleID}",
            _ => null,
        };
        if (page != null) instance?.StartRoutine(CheckVersionRoutine(page));
    }

    static IEnumerator CheckVersionRoutine(string page)
    {
        var download = new GetWWW(page);
        yield return download;
        if (download.error != null) Log.Warning(download.error);
        else if (download.text == "") Log.Warning("Nothing found at all");
        else if (download.text.Split(VersionMark, 2) is [_, var rest])
            CompareVersions(rest.Split('<', 2)[0].Replace(" ", "", StringComparison.Ordinal), page);
    }

    static void CompareVersions(string latestText, string page)
    {
        if (!Version.TryParse(latestText, out var latest) || !Version.TryParse(The.config.Version, out var own))
            Log.Warning("No version extracted");
        else if (own == latest) Log.Info("You have latest version: " + latest);
        else if (own > latest) Log.Warning($"Your version ({own}) is higher than latest: ({latest})");
        else
        {
            Log.Warning($"You have {own}, where latest version is {latest}");
            OfferUpdate(page);
        }
    }

    internal static void OfferUpdate(string page) => SmallItemPopup.ShowPopup(IconsHelper.Get(Icons.Warning, IconSize.Normal),
        Localization.Get("UpdateAvailableTitle"), Localization.Get("UpdateAvailableBody"), Localization.Get("UpdateAvailableButton"),
        () => Utils.OpenURL(page), "", null);
}
