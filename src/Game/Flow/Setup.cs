namespace Mirelglow;

/// <summary>The switches in which games of one family differ. This game's are in <see cref="SetupMain"/>.</summary>
public abstract class Setup
{
    /// <summary>Statistics are collected and sent.</summary>
    public bool statisticEnabled = true;
    /// <summary>How much is reported: 3 all, 2 warnings too, 1 errors, 0 exceptions.</summary>
    public int levelOfStatistic = 2;
    public string? levelOfAnalytics;
    public List<EStatisticEvent>? AnalyticsKinds;
    public bool fakeFriendsForced;

    public virtual int maxStars => 3;
    public virtual bool logAnalytics => true;
    public virtual bool hasRealCampaignsOnWorldMap => false;
    public virtual bool mergeSaveFormats => false;
    public virtual bool LegacyDeviceUniqueIdentifier => false;
    public virtual bool editorEnabled => false;
    public virtual bool levelUpdatesEnabled => false;
    public virtual bool levelPatchEnabled => false;

    /// <summary>Where statistics go, asked anew at each walk.</summary>
    public virtual IEnumerable<EStatisticsCollectorKind> statisticsKind
    {
        get
        {
            if (!string.IsNullOrEmpty(The.config.tenjinApiKey)) Log.Info("Tenjin is disabled.");
            yield return EStatisticsCollectorKind.PHP;
            yield return EStatisticsCollectorKind.Firebase;
            yield return EStatisticsCollectorKind.EngineAnalytics;
            if (!string.IsNullOrEmpty(The.config.appsFlyerKey)) yield return EStatisticsCollectorKind.AppsFlyer;
        }
    }

    /// <summary>Devices whose local address begins with this send no statistics.</summary>
    public virtual string ignoreIp => "x";
    /// <summary>The remote log collector; the game has none unless the settings name one.</summary>
    public virtual string splunkDomain => LocalSettings.Get("logCollector");
    public virtual int splunkPort => 8044;
    public virtual string? LobbyServerAddress => The.config.lobbyServerAddress;
    public virtual string? LobbyServersUrl => The.config.loadBalancerUrl;
    public virtual bool allowFullScreen => true;
    public virtual bool allowShortCuts => false;
    public virtual bool fakeFriends => false;
    public virtual bool IsShowAdsInCurrentPlatform => true;
    public virtual bool ShowPremiumAndAdsPopup => Wealth.AllowPremiumAccount() && IsShowAdsInCurrentPlatform;
    public virtual bool allowScreenShots => false;
    public virtual bool pauseOnLostFocus => false;

    public virtual List<Race> AllowedRaces => [];

    public abstract ProgressAbstract CreateDefaultSave();
    public abstract ProgressAbstract? DeserializeProgress(string text);

    /// <summary>Adds a level to the object and fills it from the text.</summary>
    public abstract LevelConfigAbstract DeserializeLevelConfig(string text, SceneObject owner);

    /// <summary>Fills the level from the text.</summary>
    public abstract void DeserializeLevelConfig(string text, LevelConfigAbstract? result);

    /// <summary>Turns the level into the built-in one, which stands in for a level that can't be played.</summary>
    public abstract LevelConfigAbstract? InitDefaultLevel(LevelConfigAbstract? level);

    /// <summary>What the server has set: event numbers between commas.</summary>
    public void SetLevelOfAnalytics(string text)
    {
        levelOfAnalytics = text;
        SetAnalyticsKinds(text);
        Prefs.SetString(PrefsKind.AnalyticsLevel, text);
        Prefs.Save();
    }

    public string GetLevelOfAnalytics()
    {
        if (levelOfAnalytics == null)
        {
            levelOfAnalytics = Prefs.GetString(PrefsKind.AnalyticsLevel, "") ?? "";
            SetAnalyticsKinds(levelOfAnalytics);
        }
        return levelOfAnalytics;
    }

    public List<EStatisticEvent> GetAnalyticsKinds()
    {
        if (AnalyticsKinds == null) GetLevelOfAnalytics();
        return AnalyticsKinds!;
    }

    public bool CheckAnalyticsKindEnabled(EStatisticEvent kind) => GetAnalyticsKinds().Contains(kind);

    public void SetAnalyticsKinds(string text) => AnalyticsKinds = StatisticCollector.ParseAnalyticsSettingsString(text);
}
