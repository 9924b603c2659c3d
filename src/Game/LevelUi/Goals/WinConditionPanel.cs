namespace Mirelglow;

/// <summary>Shows a level's goals inside a popup. At the start of a level their pictures fly to the HUD, and the popup closes.</summary>
public class WinConditionPanel : Component
{
    const int CloseDelay = 300;

    /// <summary>A picture has arrived.</summary>
    public AudioClip? animationFinish;
    public bool animateIcons = true;
    /// <summary>Milliseconds before they fly.</summary>
    public int animateIconsTimeout = 950;
    [NotStored] public bool searchForComponents;

    [NotStored] public WinCondition winCondition;
    /// <summary>Closes the popup around the panel.</summary>
    [NotStored] public Action? onClose;
    [NotStored] public LevelConfigAbstract? currentLevel;
    [NotStored] public bool closingStarted;

    /// <summary>Shows the panel, or what stands in its place when there is none.</summary>
    public static bool WinConditionPanelExists(WinConditionPanel? panel, SceneObject? noWinConditionPanel)
    {
        if (noWinConditionPanel != null) noWinConditionPanel.Active = panel == null;
        if (panel == null) return false;
        panel.Owner.Active = true;
        return true;
    }

    public virtual void SetCurrentLevel(LevelConfigAbstract? newCurrentLevel)
    {
        currentLevel = newCurrentLevel;
        if (newCurrentLevel != null) SetWinCondition(newCurrentLevel.WinCondition);
    }

    public void SetWinCondition(WinCondition kind)
    {
        winCondition = kind;
        Log.Info("New win Condition: " + EnumText.Name(kind));
        EnableDisable();
        Sync();
    }

    public virtual void SearchForComponents() => Log.Info("Virtual Search");
    public virtual void EnableDisable() => Log.Info("Virtual EnableDisable");
    public virtual void Animate() => Log.Info("Virtual Animate");
    public virtual void Sync() => Log.Info("Virtual Sync");

    public void SetCloseAction(Action close) => onClose = close;

    /// <summary>Once the popup stands.</summary>
    public void StartAnimation()
    {
        if (animateIcons) UIUtils.SetTimeout(() => this.Alive()?.Animate(), animateIconsTimeout, "WinConditionPanelAnimate");
    }

    /// <summary>Each picture that arrives calls this; the first one closes the popup.</summary>
    public void Close()
    {
        SoundUtils.PlaySound(animationFinish);
        if (closingStarted) return;
        closingStarted = true;
        if (onClose != null) UIUtils.SetTimeout(onClose, CloseDelay, "WinConditionPanelAutoClose");
    }

    protected override void OnFrame()
    {
        if (!searchForComponents) return;
        searchForComponents = false;
        SearchForComponents();
    }
}
