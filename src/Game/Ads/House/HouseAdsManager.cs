using System.Collections;
using System.Xml.Linq;
using static Mirelglow.HouseAdDownload;

namespace Mirelglow;

/// <summary>Fetches the banners of the maker's other games, remembers which were shown, and pays for installing one.</summary>
public sealed class HouseAdsManager : Component
{
    public enum HouseAdType { LandingPromo = 0, SmallImage = 1 }

    /// <summary>No list is followed further, whatever the server says.</summary>
    public const int MostBanners = 40;

    const string HistoryKey = nameof(PrefsKind.HouseAdsHistory), ShownKey = "houseBannerShown", GivenKey = "houseBannerGiven";
    const string EndMarker = "zero";
    const int LongestTimeoutMinutes = 365 * 24 * 60;

    [NotStored] public HouseAdHistory adHistory = new();

    /// <summary>Made at its first use.</summary>
    public static HouseAdsManager instance =>
        Current<HouseAdsManager>.Value ?? new SceneObject(nameof(HouseAdsManager)).Add<HouseAdsManager>();

    /// <summary>A server has named where banners come from.</summary>
    public static bool HasServer => !string.IsNullOrEmpty(The.config.houseAdsBigUrl);

    /// <summary>This game's, ready for a query.</summary>
    public static string bundleId => Net.Escape(UIUtils.IsEngineIPhonePlayer() ? The.config.iOSAppID : The.config.bundleID);

    protected override void OnCreated()
    {
        Current<HouseAdsManager>.Value = this;
        KeepAcrossScenes(Owner);
        if (Store.Get(HistoryKey, "") is { Length: > 0 } stored) adHistory = HouseAdHistory.Deserialize(stored) ?? adHistory;
    }

    void SaveHistory() => Store.Set(HistoryKey, adHistory.Serialize());

    static string? AddressOf(string pathAndQuery) => HasServer ? The.config.houseAdsBigUrl + pathAndQuery : null;

    /// <param name="what">"impressieok", "installcheck" or "clicked".</param>
    /// <param name="rest">The query from "bid" on.</param>
    internal static HouseAdDownload Report(string what, HouseAdInfo? banner, string rest) =>
        OfReport(AddressOf($"/loadbanner.php?{what}=1&spotid={Net.Escape(banner?.spotId)}&adid={Net.Escape(banner?.adId)}{rest}"));

    /// <summary>
    /// Hands over the list's banners with their positions, until <paramref name="wantsMore"/> says no, the list ends or the reader is gone.
    /// </summary>
    /// <param name="atEnd">The list has no more.</param>
    public static void WalkMoreGames(Component reader, Func<HouseAdInfo, int, bool> wantsMore, int from = 0, Action? atEnd = null) =>
        LoadMoreGamesBannerAndProcess(from, (banner, position) =>
        {
            if (banner == null && !reader.IsDestroyed) atEnd?.Invoke();
            // A list without an end marker repeats its last banner.
            if (banner != null && !reader.IsDestroyed && wantsMore(banner, position) && position == from && from < MostBanners)
                WalkMoreGames(reader, wantsMore, from + 1, atEnd);
        });

    /// <param name="process">Gets the banner and its position, or none at the list's end. It is not called when no list came.</param>
    public static void LoadMoreGamesBannerAndProcess(int id, Action<HouseAdInfo?, int> process) =>
        instance.StartRoutine(ListRoutine(id, process));

    static IEnumerator ListRoutine(int id, Action<HouseAdInfo?, int> process)
    {
        var list = OfText(AddressOf($"/loadmoregames.php?bid={bundleId}{Audience}"));
        yield return list;
        if (list.Failure != null)
        {
            Log.Info("NO NETWORK");
            yield break;
        }
        List<XElement> banners = XmlText.Parse(list.Text) is { Name.LocalName: "banners" } root ? [.. root.Elements("banner")] : [];
        id = Math.Min(id, banners.Count - 1);
        if (id < 0 || IsEnd(banners[id]))
        {
            process(null, 0);
            yield break;
        }
        bool isFeatured = TextOf(banners[id], "featured") == "1";
        var picture = OfPicture(list.Resolve(TextOf(banners[id], isFeatured ? "image" : "icon")));
        yield return picture;
        var info = Read(banners[id], picture.ReadPicture() ?? (isFeatured ? new Texture(540, 264) : new Texture(240, 200)));
        info.featured = isFeatured;
        process(info, id);
    }

    /// <param name="process">Gets the banner that pays for installing, or none when there is none to show.</param>
    public static void LoadBannerAndProcess(int start, Action<HouseAdInfo?, int> process) =>
        instance.StartRoutine(RewardBannerRoutine(start, process));

    static IEnumerator RewardBannerRoutine(int start, Action<HouseAdInfo?, int> process)
    {
        var answer = OfText(
            AddressOf($"/loadbanner.php?load={start}&spotid=0&bid={bundleId}&deviceid={DeviceAlias}{Audience}&googleid={DeviceAlias}"));
        yield return answer;
        if (start >= MostBanners || XmlText.Parse(answer.Text) is not { Name.LocalName: "banner" } banner || IsEnd(banner))
        {
            process(null, 0);
            yield break;
        }
        var download = OfPicture(answer.Resolve(TextOf(banner, "image")));
        yield return download;
        if (download.ReadPicture() is not { } picture)
        {
            process(null, 0);
            yield break;
        }
        var info = Read(banner, picture);
        info.spotId = TextOf(banner, "spotid");
        info.reward = NumberOf(banner, "reward");
        info.showTimeoutSeconds = Math.Clamp(NumberOf(banner, "showtimeout"), 0, LongestTimeoutMinutes) * 60;
        process(info, start);
    }

    static bool IsEnd(XElement banner) => TextOf(banner, "packed") is EndMarker or "";

    static HouseAdInfo Read(XElement banner, Texture picture) => new()
    {
        bannerimg = picture, packageName = TextOf(banner, "packed"), adId = TextOf(banner, "adid"), blink = TextOf(banner, "link"),
        isInstalled = isAppInstalled(TextOf(banner, "packed")),
    };

    public static bool isAppInstalled(string bundleID)
    {
        Log.Info(" ********LaunchOtherApp " + bundleID);
        return TarvikHelper.IsApplicationInstalled(bundleID);
    }

    /// <summary>From now on, installing this game pays.</summary>
    public static void AdsDisplayedFor(HouseAdInfo info)
    {
        Store.Set(ShownKey + info.packageName, 1);
        instance.adHistory.appsAdvertised[info.packageName] = new HouseAppInfo { packageName = info.packageName, reward = info.reward };
        instance.SaveHistory();
        Count(EStatisticEvent.HouseAdImpression);
    }

    internal static void Count(EStatisticEvent kind) =>
        ScreenNameStat.CollectStat(kind, StatisticEventUtils.GetScreenNameFromCurrentScene());

    /// <summary>Pays once for a game that was shown and is installed now. Without a login at that moment the reward is lost.</summary>
    public static void ProcessRewardBanner(HouseAppInfo? info)
    {
        if (info is not { packageName: { } package }) return;
        Log.Info("Process reward:" + info);
        string givenKey = GivenKey + package;
        if (!isAppInstalled(package) || info.reward <= 0 || Store.Get(ShownKey + package, 0) != 1 || Store.Get(givenKey, 0) != 0) return;
        Store.Set(givenKey, 1);
        Prefs.Save();
        if (Auth.loginData is not { } login) return;
        info.rewardReceived = true;
        instance.SaveHistory();
        login.bonuses.Add(BonusResponse.GetAsBonusResponse(new OneTimeBonus(givenKey, new Reward(RewardType.RUBIES, info.reward))));
        Integration.ShowGiftsAndBonusesPopup();
    }
}
