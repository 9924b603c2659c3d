namespace Mirelglow;

/// <summary>News of a bonus level, with a way straight to it.</summary>
public sealed class BonusUnlockedPopup : IngamePopup
{
    [NotStored] public LevelConfigAbstract? currentLevel;

    public static void ShowPopup(LevelConfigAbstract level)
    {
        if (PrefabLibrary.GetPopupIfAny<BonusUnlockedPopup>() is not { } popup) return;
        popup.currentLevel = level;
        popup.StartAnimation();
    }

    public void StartBonusLevel()
    {
        if (currentLevel is not { } level) return;
        if (!PopupBonusUnlockFits.MustShowUnLockedPopup(level))
        {
            DifficultySelectorPopup.StartLevel(level);
            return;
        }
        // Its stars are still to be paid.
        Cancel();
        PopupBonusUnlockFits.ShowPopup(level, null);
    }
}
