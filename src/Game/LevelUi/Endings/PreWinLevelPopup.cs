/*
 * Shows the cheer that comes before the result of a win. ShowPopup fills the popup, stores the
 * continuation as onClose and starts the animation; Fill also arranges for it to close by itself.
 * Whoever calls it relies on onClose to go on.
 */
namespace Mirelglow;

/// <summary>A short cheer between the last match and the result.</summary>
public sealed class PreWinLevelPopup : IngamePopup
{
    /// <summary>For the template.</summary>
    public LabelWidget? livesLabel;
    /// <summary>The goal that was met.</summary>
    public LabelWidget? loseTextLabel;
    public LabelWidget? winLabel;
    public List<SceneObject> campaignVisualPrefabs = [];

    public static bool PopupExists() => PopupManager.PopupExists<PreWinLevelPopup>();

    public override bool AutofocusSetFromCode() => true;

    public static void ShowPopup(Action? onClose)
    {
        // Without a prefab the continuation runs at once, so the win still reaches its result.
        if (PrefabLibrary.GetPopupIfAny<PreWinLevelPopup>() is not { } popup)
        {
            onClose?.Invoke();
            return;
        }
        popup.Fill();
        popup.onClose = onClose;
        LevelPausePopup.CloseInstance();
        popup.StartAnimation();
    }

    void Fill()
    {
        winLabel?.Text = Localization.Format("VictoryO", LanguageUtils.GetGender(Friends.GetMyGender()));
        // The name of the win condition serves as the localization key.
        if (loseTextLabel != null && The.levelAbstract is { } level)
            loseTextLabel.Text = Localization.Get(EnumText.Name(level.WinCondition));
        CampaignVisuals.Show(campaignVisualPrefabs, The.levelAbstract);
        CloseWhenRead(hasReason: loseTextLabel != null, "PreWinAnimationAutoClose");
    }
}
