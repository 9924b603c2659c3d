namespace Mirelglow;

/// <summary>The player has all that a level in the way asks for.</summary>
public sealed class LevelUnlockFitsPopup : LevelFitsPopup
{
    public static bool PopupExists() => PopupManager.PopupExists<LevelUnlockFitsPopup>();
    public static bool MustShowUnLockedPopup(LevelConfigAbstract level) => LevelGate.ActionOf(level) == LevelButtonAction.ShowLevelUnlock;

    /// <summary>Without the popup the level opens unasked.</summary>
    public static void ShowPopup(LevelConfigAbstract level, Action? onClose)
    {
        if (!TryShow<LevelUnlockFitsPopup>(level, MustShowUnLockedPopup(level), onClose)) UnlockLevelStatic(level, onClose);
    }

    public static void UnlockLevelStatic(LevelConfigAbstract level, Action? onClose) => LevelGate.Open(level, onClose);

    public override void SetLevel(LevelConfigAbstract level)
    {
        base.SetLevel(level);
        unlockButton.OnClick.Set(UnlockLevel);
    }

    public void UnlockLevel() => CancelAnd(UnlockLevelStatic);
}
