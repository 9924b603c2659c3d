namespace Mirelglow;

/// <summary>One thing that a locked level may ask for: hidden when it does not, a way to get it, or once it is there the way in.</summary>
public class LevelRequirementsButton : Component
{
    public Button? UnlockButton;

    [NotStored] public LevelRequirements levelRequirements = new();
    [NotStored] public LevelConfigAbstract? currentLevelConfig;

    /// <summary>Runs before the level is unlocked; and what the level's start runs when the player closes it.</summary>
    [NotStored] public Action? unlockAction, onCloseAction;

    /// <summary>Helps to get what is missing.</summary>
    protected virtual Button? ActionButton => null;

    public void SetActions(Action? unlockAction, Action? onCloseAction) =>
        (this.unlockAction, this.onCloseAction) = (unlockAction, onCloseAction);

    public virtual void Sync(LevelConfigAbstract level)
    {
        HideUnlockButton();
        currentLevelConfig = level;
        levelRequirements = level.GetRequirements();
        UnlockButton?.OnClick.Set(UnlockLevel);
        Log.Info("Virtual sync:" + levelRequirements);
    }

    public void ReSync()
    {
        if (currentLevelConfig != null) Sync(currentLevelConfig);
    }

    /// <summary>Shows the button that fits. False when the level does not ask for this at all.</summary>
    protected bool Offer(bool isAsked, bool isMet, Action help)
    {
        if (!isAsked)
        {
            HideButton();
            return false;
        }
        ActionButton?.Owner.Active = !isMet;
        ActionButton?.OnClick.Set(help);
        if (isMet) ShowAndEnableUnlockButton();
        else if (levelRequirements.Fits(currentLevelConfig!)) DisableButton();
        return true;
    }

    public virtual void DisableButton()
    {
        Log.Info(ActionButton is { } button ? "Hiding:" + button.Name : "Virtual Hiding:" + Name);
        if (ActionButton != null) UIUtils.SetEnabled(ActionButton, false);
    }

    public void HideButton()
    {
        Log.Info("Disabling:" + Name);
        Owner.Active = false;
    }

    public void HideUnlockButton() => SetUnlockButton(isShown: false, isEnabled: false);
    public void DisableUnlockButton() => SetUnlockButton(isShown: true, isEnabled: false);
    public void ShowAndEnableUnlockButton() => SetUnlockButton(isShown: true, isEnabled: true);

    void SetUnlockButton(bool isShown, bool isEnabled)
    {
        if (UnlockButton == null) return;
        UnlockButton.Owner.Active = isShown;
        UIUtils.SetEnabled(UnlockButton, isEnabled);
    }

    public void UnlockLevel()
    {
        Log.Info("UnlockLevel");
        if (unlockAction != null)
        {
            Log.Info("unlockAction");
            unlockAction();
        }
        if (currentLevelConfig != null) UnlockLevelStatic(currentLevelConfig, onCloseAction);
    }

    /// <summary>Rubies and stars are only shown here: none are taken.</summary>
    public static void UnlockLevelStatic(LevelConfigAbstract level, Action? onClose)
    {
        Log.Info("Unlock level static");
        LevelGate.Open(level, onClose);
        int rubies = Wealth.Get(WealthType.RUBIES);
        PassGateStat.ReportPassGateStat($"{level.levelParameters!.indexTotal}", rubies, 0, rubies);
    }
}
