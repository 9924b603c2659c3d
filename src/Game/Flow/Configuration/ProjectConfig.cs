namespace Mirelglow;

/// <summary>
/// The settings of this build: addresses, identifiers, flags, scenes, campaigns, prices. The values stand in the content
/// file ProjectConfig; a server can lay others over them. Reached through <see cref="The.config"/>.
/// </summary>
/// <remarks>Names in the JSON are the fields' names and must keep their spelling.</remarks>
[Tagged]
public sealed partial class ProjectConfig : AssetObject, IRecord
{
    /// <summary>Base address of the content service: remote configuration and level patches.</summary>
    public string? levelsUpdateUrl;
    [Json] public string? localizationDocId, engineLocalizationDocId, localizationTabId, engineLocalizationTabId;
    [Json] public bool isFriendsSupported, canLoginWithFb, canLoginWithGoogle;
    [Json] public string? loadBalancerUrl;
    /// <summary>Replaced at run time by the lobby that the start-up picked.</summary>
    [Json] public string? lobbyServerAddress;
    [Json] public int LastBuildVersion;
    /// <summary>A cached level is used only when its version is at least this.</summary>
    [Json] public int buildTime;
    /// <summary>Rubies promised for inviting friends.</summary>
    [Json] public int GetSocialInviteBonus;
    [Json] public string? GetSocialAppId, LastBuildMachine, LastBuildUser, BuildDate;
    public string? Version;
    [Json] public int levelsVersion, levelsPatchVersion;
    [Json] public List<Language>? Languages, AudioLanguages;
    [Json] public BuildTargetGroupKelvor TargetPlatform;
    [Json] public Quality MaxQuality = Quality.Fantastic;
    /// <summary>Prefix of every level's name.</summary>
    [Json] public string? codename;
    public string? bundleID;
    [Json] public string? inappsPrefix, gameId, gameGroup, iOSAppID, gamePrefabsPath;
    [Json] public string? houseAdId, houseAdsSmallUrl, houseAdsSmallClickUrl, houseAdsSmallDefaultImageUrl, houseAdsBigUrl, moreGamesUrl;
    [Json, Credential] public string? appsFlyerKey;
    [Json] public string? appsFlyerAppID, contentUrl, logsUrl;
    [Json, Credential] public string? googleAnalyticsKey;
    [Json] public string? appName;
    [Json] public int rubiesPerGameBonus;
    [Json] public string? skin;
    [Json] public Language defaultLanguage = Language.English;
    [Json] public List<Flag> flags = [];
    [Json] public string? gcmSenderId, googleAppId;
    [Json, Credential] public string? toastAppkey;
    [Json(Merged = true)] public AdConfiguration? adConfig;
    [Json, Credential] public string? adjustToken;
    [Json] public string? debugFacebookId;
    [Json] public List<StringToStringPair> leaderboardsGooglePlay = [];
    [Json] public string? FBAppID, FBInviteUrl, FBInviteImageUrl, FBContactUsUrl, odnoklassninikiAppId;
    [Json] public int esvoeAppId;
    [Json] public float esvoeWindowWidth, esvoeWindowHeight;
    [Json] public string? kakaoAppId;
    [Json, Credential] public string? kakaoSecret;
    [Json] public string? zuvovozCpId;
    [Json, Credential] public string? zuvovozCpKey;
    [Json] public string? WSAName, WSAPublisher, WSAPublisherName;
    [Json, Credential] public string? ixtyKey, ixtySecret, firebaseAPIKey;
    [Json] public string? firebaseClientId, firebaseProjectId, firebaseStorageBucketId, firebaseDatabaseURL;
    [Json, Credential] public string? tenjinApiKey, ironsrcApiKey;
    [Json] public string? editorScene, editorHelpUrl, starringScene;
    [Json] public List<string> scenes = [];
    [Json] public bool useAddressablesSystem;
    public ScenesConfig? scenesConfig;
    [Json] public List<string> featureList = [];
    [Json] public string? supportEmail, faqUrl, termsUrl, privacyPolicyUrl;
    /// <summary>JSON by type of special event, laid over each event of that type that the server sends.</summary>
    [Json(Merged = true)] public Dictionary<string, string> events = [];
    /// <summary>The template of the level list.</summary>
    public AllLevels? allLevelsPrefab;
    /// <summary>A level that uses one of these is replaced by the default level.</summary>
    [Json] public List<MechanicKind>? unsupportedMechanics;
    [Json] public PartnerKind partner;
    /// <summary>The boosters on offer; the first stands in for a reward that names none.</summary>
    [Json] public List<SpellKind> spellsInGame = [];
    [Json] public List<SpellAvailability> avaibleSpells = [];
    [Json] public List<CampaignToIntPair> levelCount = [];
    [Json] public List<CampaignConfig> campaignConfigs = [];
    [Json] public List<PartnerKind>? supportedPartners;
    /// <summary>When not empty it replaces the current partner's prices.</summary>
    [Json] public List<PurchaseItemPricePair>? prices;

    [NotStored] public HashSet<Flag>? flagsSet;
    [NotStored] public Dictionary<string, string>? leaderboardsGooglePlayDict;
    [NotStored] public Dictionary<Campaign, int>? levelCountDict;
    [NotStored] public Dictionary<Campaign, CampaignConfig> campaignInfo = [];
    [NotStored] public HashSet<PartnerKind> supportedPartnersSet = [];
    [NotStored] public OrderedDictionary<PurchaseKind, ItemPrice>? pricesMap;

    /// <summary>Valid after <see cref="Prepare"/>.</summary>
    public bool HasFlag(Flag flag) => flagsSet?.Contains(flag) ?? false;

    /// <summary>Version and build number: "1.4.37".</summary>
    public string FullVersion => $"{Version}.{LastBuildVersion}";
}

/// <summary>A key, token or secret of an outside service: it is never written to the log and stands in no content file.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CredentialAttribute : Attribute;
