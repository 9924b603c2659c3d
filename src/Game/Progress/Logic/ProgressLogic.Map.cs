namespace Mirelglow;

public static partial class ProgressLogic
{
    /// <summary>How a level's button looks and what a tap on it does.</summary>
    public sealed record LevelSpriteConfig(LevelSprite sprite, LevelButtonAction action);

    static readonly LevelSpriteConfig hidden = new(LevelSprite.Hidden, LevelButtonAction.NoAction);

    public static LevelSpriteConfig GetLevelStateConfig(LevelType levelType, UnlockState state) =>
        levelIconMapping.GetValueOrDefault((levelType, state), hidden);

    static readonly IReadOnlyDictionary<(LevelType, UnlockState), LevelSpriteConfig> levelIconMapping =
        new Dictionary<(LevelType, UnlockState), LevelSpriteConfig>
    {
        [(LevelType.Normal, UnlockState.Completed)] = new(LevelSprite.LevelMapDone, LevelButtonAction.StartLevel),
        [(LevelType.Normal, UnlockState.Unlocked)] = new(LevelSprite.LevelMapCurrent, LevelButtonAction.StartLevel),
        [(LevelType.Normal, UnlockState.Locked)] = new(LevelSprite.LevelMapLocked, LevelButtonAction.NoAction),
        [(LevelType.Normal, UnlockState.LockedAllMet)] = new(LevelSprite.LevelMapLocked, LevelButtonAction.CampaignUnlockScreen),
        [(LevelType.Normal, UnlockState.LockedAutomaticMet)] = new(LevelSprite.LevelMapLocked, LevelButtonAction.NoAction),
        [(LevelType.Normal, UnlockState.LockedAutomaticNotMet)] = new(LevelSprite.LevelMapLocked, LevelButtonAction.NoAction),
        [(LevelType.Normal, UnlockState.CompletedAndLocked)] = new(LevelSprite.LevelMapDone, LevelButtonAction.NoAction),

        [(LevelType.Locker, UnlockState.Completed)] = new(LevelSprite.LevelMapRequirementsDone, LevelButtonAction.StartLockerLevel),
        [(LevelType.Locker, UnlockState.Unlocked)] =
            new(LevelSprite.LevelMapRequirementsCurrentUnlocked, LevelButtonAction.StartLockerLevel),
        [(LevelType.Locker, UnlockState.Locked)] = new(LevelSprite.LevelMapRequirementsLocked, LevelButtonAction.NoAction),
        [(LevelType.Locker, UnlockState.LockedAllMet)] = new(LevelSprite.LevelMapRequirementsCurrentMet, LevelButtonAction.ShowLevelUnlock),
        [(LevelType.Locker, UnlockState.LockedAutomaticMet)] =
            new(LevelSprite.LevelMapRequirementsCurrentLocked, LevelButtonAction.ShowLevelRequirements),
        [(LevelType.Locker, UnlockState.LockedAutomaticNotMet)] =
            new(LevelSprite.LevelMapRequirementsLockedMet, LevelButtonAction.ShowLevelRequirements),
        [(LevelType.Locker, UnlockState.CompletedAndLocked)] = new(LevelSprite.LevelMapRequirementsDone, LevelButtonAction.NoAction),

        [(LevelType.BonusLevel, UnlockState.Completed)] = new(LevelSprite.BonusLevelDone, LevelButtonAction.ShowBonusPopupStart),
        [(LevelType.BonusLevel, UnlockState.Unlocked)] = new(LevelSprite.BonusLevelCurrent, LevelButtonAction.ShowBonusPopupStart),
        [(LevelType.BonusLevel, UnlockState.Locked)] = new(LevelSprite.BonusLevelLocked, LevelButtonAction.ShowBonusPopupLocked),
        [(LevelType.BonusLevel, UnlockState.LockedAllMet)] = new(LevelSprite.BonusLevelLocked,
            LevelButtonAction.ShowBonusPopupForUnlocking),
        [(LevelType.BonusLevel, UnlockState.LockedAutomaticMet)] = new(LevelSprite.BonusLevelLocked,
            LevelButtonAction.ShowBonusPopupLocked),
        [(LevelType.BonusLevel, UnlockState.LockedAutomaticNotMet)] = new(LevelSprite.BonusLevelLocked,
            LevelButtonAction.ShowBonusPopupLocked),
        [(LevelType.BonusLevel, UnlockState.CompletedAndLocked)] = new(LevelSprite.BonusLevelDone, LevelButtonAction.NoAction),
    };

    public static void StartCampaign(Campaign campaign) => WorldMapPopup.ShowPopup(campaign, null);

    /// <summary>The furthest one, or the one where the story was broken off.</summary>
    public static void StartMaxCampaign() => StartCampaign(UntoldStory.Place ?? GetMaxUnlockedCampaign(LevelType.Normal));
}
