/*
 * Lets a player spend stars to open a bonus level, through a popup or, when TryShow fails, at
 * once. The unlock buttons lead through UnlockAndClose to UnlockLevelStatic, which checks the
 * requirements again, spends the stars and opens the level. SetLevel binds those buttons and fills
 * the star panel, so it must run before the popup can be used.
 */
namespace Mirelglow;

/// <summary>The player has the stars for a bonus level, and may spend them.</summary>
public sealed class PopupBonusUnlockFits : LevelFitsPopup
{
    public LevelRequirementsButtonStars? buttonStars;

    public static bool PopupExists() => PopupManager.PopupExists<PopupBonusUnlockFits>();

    public static bool MustShowUnLockedPopup(LevelConfigAbstract level) =>
        LevelGate.ActionOf(level) == LevelButtonAction.ShowBonusPopupForUnlocking;

    /// <summary>Without the popup the stars are spent unasked.</summary>
    public static void ShowPopup(LevelConfigAbstract level, Action? onClose)
    {
        if (!TryShow<PopupBonusUnlockFits>(level, MustShowUnLockedPopup(level), onClose)) UnlockLevelStatic(level, onClose);
    }

    public static void UnlockLevelStatic(LevelConfigAbstract level, Action? onClose)
    {
        Log.Info("UnlockLevelStatic");
        var asked = level.GetRequirements();
        Log.Info("levelRequirements:" + asked);
        // Any unmet requirement ends here with the star shop, before a star is spent.
        if (!Logged("levelRequirements fits:", asked.Fits(level)))
        {
            PopupManager.OpenShop(ShopFocusType.Star, null);
            return;
        }
        // A level that asks for no stars is neither charged nor opened here.
        if (!Logged("levelRequirements IsStars:", asked.IsStars) || !Logged("levelRequirements FitsStars:", asked.FitsStars())) return;
        Logged("starsSpent:", ProgressLogic.SpendStars(asked.GetStars()));
        LevelGate.Open(level, onClose);

        // Hands the answer back unchanged, so that a check can be logged inside its own condition.
        static bool Logged(string step, bool answer)
        {
            Log.Info(step + answer);
            return answer;
        }
    }

    public override void SetLevel(LevelConfigAbstract level)
    {
        base.SetLevel(level);
        unlockButton.OnClick.Set(UnlockAndClose);
        SetTextes();
    }

    public void SetTextes()
    {
        if (buttonStars == null || currentLevelConfig == null) return;
        buttonStars.SetActions(UnlockAndClose, onClose);
        // Must come before the click is set below, because Sync binds the same button to
        // UnlockLevel.
        buttonStars.Sync(currentLevelConfig);
        // The requirement's own way would open the level a second time, and for nothing.
        buttonStars.UnlockButton?.OnClick.Set(UnlockAndClose);
    }

    public void UnlockAndClose() => CancelAnd(UnlockLevelStatic);
}
