namespace Mirelglow;

public sealed partial class ProjectConfig
{
    RemoteConfiguration? remote;

    /// <summary>Builds the look-ups that the game reads. A second call changes nothing.</summary>
    public void Prepare()
    {
        if (flagsSet != null) return;
        CommonScript.SetDeviceID();
        flagsSet = [.. flags];
        KeepLastOfEach(leaderboardsGooglePlay, pair => pair.key ?? "");
        KeepLastOfEach(levelCount, pair => pair.key);
        KeepLastOfEach(campaignConfigs, config => config.campaign);
        KeepLastOfEach(prices, pair => pair.purchaseKind);
        leaderboardsGooglePlayDict = leaderboardsGooglePlay.ToDictionary(pair => pair.key ?? "", pair => pair.value ?? "");
        levelCountDict = levelCount.ToDictionary(pair => pair.key, pair => pair.value);
        foreach (var config in campaignConfigs) campaignInfo[config.campaign] = config;
        PreparePartners();
        PreparePrices();
        The.campaigns.Clear();
        The.campaigns.levelCount.Clear();
        foreach (var pair in levelCount) The.campaigns.SetLevelCount(pair.key, pair.value);
        AllLevels.instance.Alive()?.OnConfigReset();
    }

    /// <summary>Builds the look-ups again after a change.</summary>
    public void Reset()
    {
        flagsSet = null;
        Prepare();
    }

    /// <summary>Keys and secrets stand outside the project, and so do addresses of another server than the usual one.</summary>
    public void TakeLocalSettings()
    {
        this.DeserializeJsonAppend(LocalSettings.Json);
        if (LocalSettings.Get(nameof(levelsUpdateUrl)) is { Length: > 0 } address) levelsUpdateUrl = address;
    }

    /// <summary>Asks the content service for changes to this configuration.</summary>
    public void UpdateProjectSettings() => CommonScript.StartCoroutine((remote ??= new RemoteConfiguration(this)).UpdateRoutine());

    /// <summary>The same in a game that has begun long ago, where nothing may change under a level or a popup.</summary>
    public void RenewProjectSettings()
    {
        if (remote != null) CommonScript.StartCoroutine(remote.RenewRoutine());
    }

    /// <summary>For the log.</summary>
    public JsonObject WithoutCredentials()
    {
        var json = this.SerializeJson();
        foreach (var field in typeof(ProjectConfig).GetFields())
            if (field.IsDefined(typeof(CredentialAttribute), false)) json.Remove(field.Name);
        return json;
    }

    /// <summary>0 for a campaign without levels.</summary>
    public int GetLevelCount(Campaign campaign) => levelCountDict?.GetValueOrDefault(campaign) ?? 0;

    /// <summary>Raises the campaign's count and never lowers it.</summary>
    public void UpdateLevelCount(Campaign campaign, int count)
    {
        if (levelCountDict == null)
            Log.Error("levelCountDict is null");
        else if (!levelCountDict.TryGetValue(campaign, out int present) || present < count)
            levelCountDict[campaign] = count;
    }

    /// <summary>A server's list may have gaps, or name one thing twice.</summary>
    static void KeepLastOfEach<T, TKey>(List<T>? entries, Func<T, TKey> key) where TKey : notnull
    {
        var named = new HashSet<TKey>();
        for (int i = (entries?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (entries![i] is { } entry && named.Add(key(entry))) continue;
            Log.Warning($"{typeof(T).Name} {i + 1} of the configuration is {(entries[i] == null ? "empty" : "replaced by a later one")}.");
            entries.RemoveAt(i);
        }
    }

    void PreparePartners()
    {
        supportedPartnersSet = [.. supportedPartners ?? []];
        var partner = The.partnerSetup.currentPartnerConfig;
        if (partner.canLoginWithFb) supportedPartnersSet.Add(PartnerKind.Facebook);
        if (partner.canLoginWithKakao) supportedPartnersSet.Add(PartnerKind.Kakao);
    }

    void PreparePrices()
    {
        var setup = The.partnerSetup;
        if (prices is not { Count: > 0 })
        {
            // Prices from a server were taken back.
            if (pricesMap != null) setup.currentPartnerConfig.prices = PartnerPrices.Of(setup.partner);
            pricesMap = null;
            return;
        }
        pricesMap = [];
        foreach (var pair in prices)
            if (pair.value != null) pricesMap[pair.purchaseKind] = pair.value;
        setup.currentPartnerConfig.prices = pricesMap;
    }
}
