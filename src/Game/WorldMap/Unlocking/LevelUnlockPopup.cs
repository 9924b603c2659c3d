namespace Mirelglow;

/// <summary>What a level that locks the way asks for, and how to come by it.</summary>
public sealed class LevelUnlockPopup : IngamePopup
{
    public LevelRequirementsButtonRuby? buttonRuby;
    public LevelRequirementsButtonFriends? buttonFriends;
    public LevelRequirementsButtonStars? buttonStars;
    public LevelRequirementsButtonTime? buttonTime;
    public LevelRequirementsButtonKeys? buttonKeys;
    public LevelRequirementsButtonArtifact? buttonArtifact;
    public LevelRequirementsButtonVip? buttonVip;
    public LabelWidget? levelLabel;

    [NotStored] public LevelConfigAbstract? currentLevelConfig;

    /// <summary>The caller looks again whether the level is open.</summary>
    [NotStored] public Action? onCheckBuy;

    (int Rubies, int Keys) shownStock;

    (int Rubies, int Keys) Stock => currentLevelConfig?.levelParameters is { } place
        ? (Wealth.Get(WealthType.RUBIES), ProgressLogic.GetKeys(place.campaign, place.index))
        : default;

    public static bool PopupExists() => PopupManager.PopupExists<LevelUnlockPopup>();

    public static bool MustShowLockedPopup(LevelConfigAbstract level) =>
        LevelGate.ActionOf(level) == LevelButtonAction.ShowLevelRequirements;

    /// <param name="forced">Also when the player has all that the level asks for.</param>
    public static void ShowPopup(LevelConfigAbstract level, Action? onCheckBuy, Action? onClose, bool forced)
    {
        bool isNeeded = MustShowLockedPopup(level);
        if (!isNeeded && !forced)
        {
            Log.Info("Level already fits level requirements! How did i get there?");
            return;
        }
        if (PrefabLibrary.GetPopupIfAny<LevelUnlockPopup>() is not { } popup)
        {
            Log.Warning($"No popup found for {(isNeeded ? "" : "forced ")}unlocking level:{level}");
            return;
        }
        Log.Info((isNeeded ? "Show level locked Popup for level:" : "Forced: Show campaitn locked Popup for campaign:") + level);
        popup.onCheckBuy = onCheckBuy;
        popup.onClose = onClose;
        popup.SetLevel(level);
        popup.StartAnimation();
    }

    public override bool AutofocusSetFromCode() => true;

    public void SetLevel(LevelConfigAbstract level)
    {
        currentLevelConfig = level;
        SetTextes();
    }

    public void SetTextes()
    {
        if (currentLevelConfig is not { } level) return;
        shownStock = Stock;
        levelLabel?.Text = LevelTitle.Of(level);
        foreach (var member in (LevelRequirementsButton?[])
        [
            buttonRuby, buttonFriends, buttonStars, buttonTime, buttonKeys, buttonArtifact, buttonVip,
        ])
        {
            member?.SetActions(Cancel, onClose);
            member?.Sync(level);
        }
    }

    // A friend's key may arrive under the player's eyes, and rubies come from the shop.
    protected override void ManualUpdate()
    {
        if (shownStock != Stock && IsOnTop) UpdateRubiesAndFriends();
    }

    /// <summary>What the player holds has changed.</summary>
    public void UpdateRubiesAndFriends()
    {
        if (currentLevelConfig is not { } level) return;
        if (LevelGate.ActionOf(level) is LevelButtonAction.ShowLevelRequirements or LevelButtonAction.ShowLevelUnlock) SetTextes();
        else ClosePopupAndRecheck();
    }

    public void ClosePopupAndRecheck()
    {
        Cancel();
        onCheckBuy?.Invoke();
    }

    public void SetUnitTexture(Sprite2DWidget holder, MonsterKind kind) => VersusImages.ShowUnit(holder, kind);

    /// <summary>For templates that call it: each requirement binds its own buttons.</summary>
    public void InitButtons() { }
}
