using System.Collections;

namespace Mirelglow;

/// <summary>Told once how showing an advertisement went: whether it counts as watched.</summary>
public delegate void OnAdFinished(bool success);

/// <summary>
/// The owner of all advertisements: it knows what happens at each place, shows it through the place's provider within its
/// limits, and pays the reward. Configurations come from the server.
/// </summary>
public sealed class EngineAdManager : Component
{
    sealed class Shared
    {
        public EngineAdManager? Instance;
    }

    readonly Dictionary<VideoAdsPlace, VideoAdEvent> config = [];
    readonly Dictionary<VideoAdsPlace, AbstractAdsProvider> adsProviders = [];

    static Shared State => Host.Current.State<Shared>();

    public static EngineAdManager Instance => State.Instance.Alive() ?? new SceneObject("EngineAdManager").Add<EngineAdManager>();

    protected override void OnCreated()
    {
        State.Instance = this;
        KeepAcrossScenes(Owner);
    }

    protected override void OnAppPaused(bool paused)
    {
        foreach (var provider in adsProviders.Values) provider.OnApplicationPause(paused);
    }

    /// <summary>Until <see cref="ClearConfigs"/>, a second configuration for the same place and source is ignored.</summary>
    public static void SetConfig(string place, VideoAdEvent config)
    {
        if (!EnumText.TryParse(place, out VideoAdsPlace known))
        {
            Log.Warning($"There is no place \"{place}\" for advertisements.");
            return;
        }
        var manager = Instance;
        if (!manager.InitInternal(known, config)) return;
        manager.config[known] = config;
        // Whoever has just come sees no advertisement yet, except when asking for one.
        if (config.cooldownSeconds > 0 && !IsRewarded(known)) AdLimits.SetLastShownAt(known, Utils.GetUnixTime());
        Log.Info($"Set new video ads config for {place} type:{EnumText.Name(config.adType)}");
        VideoAdButton.VideoStateChange();
        manager.StartRoutine(AdsDisabledTimer(config));
    }

    /// <summary>
    /// A waiting time for the gift box, unless it has a configuration. It has no time window, so it never opens by itself.
    /// </summary>
    public static void SetGiftBoxConfig(int cooldown)
    {
        const VideoAdsPlace Place = VideoAdsPlace.GiftBox;
        if (GetConfig(Place) != null) return;
        AdLimits.SetLastShownAt(Place, Utils.GetUnixTime());
        SetConfig(EnumText.Name(Place), new VideoAdEvent
        {
            place = EnumText.Name(Place), cooldownSeconds = cooldown, adType = AdType.None,
        });
    }

    /// <summary>Makes the place's provider. False when there is none for this source, or the place has one of it already.</summary>
    bool InitInternal(VideoAdsPlace place, VideoAdEvent config)
    {
        AbstractAdsProvider? provider = config.adType switch
        {
            AdType.None => new AlwaysReadyProvider(),
            AdType.IronSource => new IronSourceAdsProvider(),
            AdType.TarvikHouseAds => new TarvikHouseAdsProvider(),
            _ => null,
        };
        if (provider == null)
        {
            Log.Warning("Skipping... Not using ad type:" + EnumText.Name(config.adType));
            return false;
        }
        if (adsProviders.GetValueOrDefault(place)?.GetType() == provider.GetType()) return false;
        adsProviders[place] = provider;
        provider.InitInternal(config);
        return true;
    }

    public static void ClearConfigs()
    {
        if (State.Instance.Alive() is not { } manager) return;
        manager.config.Clear();
        manager.adsProviders.Clear();
    }

    /// <summary>None for a place without advertisements.</summary>
    public static VideoAdEvent? GetConfig(VideoAdsPlace place) => State.Instance.Alive()?.config.GetValueOrDefault(place);

    static AbstractAdsProvider? GetProvider(VideoAdsPlace place) => State.Instance.Alive()?.adsProviders.GetValueOrDefault(place);

    /// <summary>At these places the player asks for the advertisement, and gets something for it.</summary>
    public static bool IsRewarded(VideoAdsPlace place) =>
        place is VideoAdsPlace.None or VideoAdsPlace.BeforeLose or VideoAdsPlace.WorldMapAndShop
            or VideoAdsPlace.ScheduledGift or VideoAdsPlace.DoubleReward or VideoAdsPlace.SkipLevel or VideoAdsPlace.LoseLevelButton
            or VideoAdsPlace.GiftBox or VideoAdsPlace.GiftBoxAds;

    /// <param name="modify">Counts this as a chance to show one.</param>
    public static AdsStatus IsReady(VideoAdsPlace place, bool modify = false)
    {
        if (GetProvider(place) is not { } provider) return AdsStatus.Hide;
        if (!provider.IsReady(place)) return AdsStatus.ShowDisabled;
        return IsTimerReady(place, modify) ? AdsStatus.ShowReady : AdsStatus.ShowWithTimer;
    }

    public static bool IsTimerReady(VideoAdsPlace place, bool modify) =>
        GetConfig(place) is { Active: true } config && AdLimits.IsCooledDown(place, config) && AdLimits.CheckLimit(place, config, modify);

    /// <summary>Whether this build has any source at all, and the place a configuration.</summary>
    public static bool IsAdvertisementsEnabled(VideoAdsPlace place)
    {
        var ids = The.config.adConfig;
        string?[] keys = [ids?.admobAppId, ids?.engineAdId, ids?.heyzapId, ids?.tapsellId, The.config.ironsrcApiKey];
        return GetConfig(place) != null && (!DeviceServices.Current.Ads.NeedsKey || keys.Any(key => !string.IsNullOrEmpty(key)));
    }

    /// <summary>Whole seconds until the place's next advertisement.</summary>
    public static int TimeLeft(VideoAdsPlace place) =>
        GetConfig(place) is { } config ? (int)Math.Ceiling(AdLimits.TimeLeft(place, config).TotalSeconds) : 0;

    /// <summary>Whether it started. In any case <paramref name="onFinished"/> is told how it ended.</summary>
    public static bool ShowAd(VideoAdsPlace place, OnAdFinished onFinished)
    {
        if (!GlobalSetup.skipAds) return ShowAdInternal(place, onFinished);
        onFinished(true);
        AdLimits.SetLastShownAt(place, Utils.GetUnixTime());
        return true;
    }

    static bool ShowAdInternal(VideoAdsPlace place, OnAdFinished onFinished)
    {
        if (GetProvider(place) is not { } provider || GetConfig(place) is not { } config)
        {
            onFinished(false);
            return false;
        }
        if (IsReady(place, modify: true) != AdsStatus.ShowReady || provider.IsShowing())
        {
            Log.Warning(provider.IsShowing() ? "Ad already showing" : "Ad not ready");
            onFinished(false);
            return false;
        }
        provider.Show(Instance, place, success =>
        {
            if (success)
            {
                AdLimits.SetLastShownAt(place, Utils.GetUnixTime());
                AdLimits.CountWatched(config);
            }
            else if (IsRewarded(place)) config.timesShown--;           // closed early, it was no chance
            onFinished(success);
        });
        return true;
    }

    /// <summary>The same for places that would rather go on than wait: without a ready advertisement no chance is counted.</summary>
    public static void ShowAdWhenReady(VideoAdsPlace place, OnAdFinished onFinished)
    {
        if (GlobalSetup.skipAds) ShowAd(place, onFinished);
        else if (GetProvider(place)?.IsReady(place) != true) onFinished(false);
        else ShowAdInternal(place, onFinished);
    }

    public static bool IsShowingAny
    {
        get
        {
            if (State.Instance.Alive() is not { } manager) return false;
            foreach (var provider in manager.adsProviders.Values)
                if (provider.IsShowing()) return true;
            return false;
        }
    }

    public static void HideAd(VideoAdsPlace place) => GetProvider(place)?.Hide();

    public static void TryPreloadAd(IReadOnlyList<VideoAdsPlace> places)
    {
        foreach (var place in places) GetProvider(place)?.TryPreloadAd(place);
    }

    /// <summary>Pays the place's reward and answers the text for the player.</summary>
    public static string Reward(VideoAdsPlace place)
    {
        if (GetConfig(place) is not { } config)
        {
            Log.Error("Could not reward: No config present for " + EnumText.Name(place));
            return "";
        }
        int amount = GetRewardAmount(place);
        RewardHelper.Process(config.rewardType, TransactionType.RewardedVideo, amount, config.rewardName);
        return config.rewardType switch
        {
            RewardType.DISCOUNT or RewardType.COLLECTABLE => Localization.Get("VideoWatchedDescr"),
            RewardType.ITEM => Localization.Format("VideoWatchedDescrItem", amount, "[gift]"),
            RewardType.BOOSTER => Localization.Format("VideoWatchedDescrItem", amount,
                LanguageUtils.GetUnits(amount, config.rewardName ?? "", null)),
            _ => Localization.Format("VideoWatchedDescrItem", amount, RewardHelper.GetFontIcon(config.rewardType)),
        };
    }

    public static void SetRewardAmountForPlace(VideoAdsPlace place, int amount)
    {
        if (GetConfig(place) is { } config) config.rewardAmount = amount;
        else Log.Error("EngineAdManager: VideoAdsPlace not found: " + EnumText.Name(place));
        VideoAdButton.VideoStateChange();
    }

    /// <summary>What the server offers, or the inn if that is more. -1 for a place without advertisements.</summary>
    public static int GetRewardAmount(VideoAdsPlace place) => GetConfig(place) switch
    {
        null => -1,
        { rewardType: RewardType.RUBIES } config => Math.Max(config.rewardAmount, The.buildingManager.GetVideoReward(place)),
        var config => config.rewardAmount,
    };

    public static void SetAge(int age)
    {
        Prefs.SetInt(PrefsKind.StoredAge, age);
        Prefs.Save();
        foreach (var provider in Instance.adsProviders.Values) provider.SetAge(age);
    }

    /// <summary>0 when the player was not asked.</summary>
    public static int GetAge() => Prefs.GetInt(PrefsKind.StoredAge, 0);

    /// <summary>A new board gives a new chance.</summary>
    public static void OnGameStart() => ResetTimesShown(VideoAdsPlace.BeforeLose);

    public static void ResetTimesShown(VideoAdsPlace place)
    {
        if (GetConfig(place) is { } config) config.timesShown = 0;
    }

    /// <summary>No press reaches the game until <see cref="EnableKit"/>.</summary>
    public static void DisableKit() => GuiBase.SetBlockedScreen();
    public static void EnableKit() => GuiBase.SetUnBlockedScreen();

    /// <summary>The buttons of all places look again whether they have something to offer.</summary>
    public static void OnAdsDisabled() => VideoAdButton.VideoStateChange();

    /// <summary>Reports success after a second.</summary>
    public static IEnumerator AdsTimeout(OnAdFinished onFinished)
    {
        yield return Wait.ForReal(1);
        onFinished(true);
    }

    static IEnumerator AdsDisabledTimer(VideoAdEvent config)
    {
        long left = config.startTo - Utils.UnixTimeMillis();
        if (left >= 1000) yield return Wait.For(left / 1000);
        OnAdsDisabled();
    }
}
