namespace Mirelglow;

public enum EStatisticScreenName
{
    None = 0,
    MainMenu = 1,
    WorldMap = 2,
    CampaignSelection = 3,
    GamePlay = 4,
    LevelStartPopup = 5,
    LevelCompletedPopup = 6,
    LevelFailPopup = 7,
    LevelRetryPopup = 8,
    LevelEndPopup = 9,
    OptionsPopup = 10,
    MailboxPopup = 11,
    LoadingScreen = 12,
    SplashScreen = 13,
}
