namespace Mirelglow;

/// <summary>Settings and caches beside the save. The names are the stored keys; their numbers are fixed too.</summary>
public enum PrefsKind
{
    houseinstsecondtime = 0,
    houseinstshowtimeout = 1,
    GenericVolume = 2,
    Language = 3,
    MusicVolume = 4,
    SelectedQualityLevel = 5,
    AutotuneQuality = 6,
    levelsVersion = 7,
    levelsPatchVersion = 8,
    levelsPatch = 9,
    ShowShortcuts = 10,
    nextad = 11,
    rated = 12,
    userAgreementAccepted = 13,
    auth_info = 14,
    // Old versions kept these two in the clear: they are deleted when found, never written.
    login = 15,
    password = 16,
    bonusHistory = 17,
    DebugRandomKakaoUserId = 18,
    noads = 19,
    SaveTransactions = 20,
    LegacyServerSaveProcessed4 = 21,
    ratelevel = 22,
    Sound = 23,
    EnableNotifications = 24,
    FriendsKeys = 25,
    ExportDifficultyPath = 26,
    ExportLevelsPath = 27,
    VoicesVolume = 28,
    HouseAdsHistory = 29,
    RubyTutorialSeen = 30,
    MailTutorialSeen = 31,
    ShownIntroPopup = 32,
    PlayerGender = 33,
    AnalyticsLevel = 34,
    /// <summary>Protected, and kept for each version of the game.</summary>
    LevelsPatch = 35,
    /// <summary>Protected.</summary>
    Config = 36,
    /// <summary>100 means that the player never wants to be asked again.</summary>
    SkipInvite = 37,
    ShowMainMenuVideo = 38,
    AgeConfirmed = 39,
    StoredAge = 40,
    RandomPlayerId = 41,
}
