namespace Mirelglow;

/// <summary>How a level's button looks on the map.</summary>
public enum LevelSprite
{
    LevelMapDone = 0,
    LevelMapCurrent = 1,
    LevelMapLocked = 2,
    LevelMapRequirementsLocked = 3,
    LevelMapRequirementsLockedMet = 4,
    LevelMapRequirementsCurrentLocked = 5,
    LevelMapRequirementsCurrentMet = 6,
    LevelMapRequirementsCurrentUnlocked = 7,
    LevelMapRequirementsDone = 8,
    BonusLevelDone = 9,
    BonusLevelCurrent = 10,
    BonusLevelLocked = 11,
    Hidden = 12,
}

/// <summary>What a tap on a level's button opens.</summary>
public enum LevelButtonAction
{
    NoAction = 0,
    StartLevel = 1,
    ShowLevelRequirements = 2,
    ShowLevelUnlock = 3,
    CampaignUnlockScreen = 4,
    ShowBonusPopupStart = 5,
    ShowBonusPopupLocked = 6,
    ShowBonusPopupForUnlocking = 7,
    StartLockerLevel = 8,
}
