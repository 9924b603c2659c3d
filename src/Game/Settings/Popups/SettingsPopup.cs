/*
 * Shows the settings, either in their general form or in the menu's, and wires the rows that need
 * code. ShowPopup tries its own form first, then the other, and at last falls back to the language
 * picker. TryShow fills the popup through Init before its animation starts, so the rows are right
 * when they appear. The remaining methods answer the buttons, and several of them leave the level
 * or the scene.
 */
namespace Mirelglow;

/// <summary>Sound, picture, language and the account. Most of its rows look after themselves.</summary>
public class SettingsPopup : IngamePopup
{
    public LabelWidget? currentVersion;
    public Toggle? pushNotificationToggle;
    public Button? controlsButton, contactUsButton, deleteSaveButton;
    /// <summary>Its row shows only where other people play.</summary>
    public NameSelector? playerName;

    public static bool PopupExists() => PopupManager.PopupExists<SettingsPopup>();

    public static void ShowPopup(Action? onClose)
    {
        if (!TryShow<SettingsPopup>(onClose) && !TryShow<MenuSettingsPopup>(onClose)) PickLanguageInstead(nameof(SettingsPopup), onClose);
    }

    protected static bool TryShow<T>(Action? onClose) where T : SettingsPopup
    {
        // Without a template nothing has been touched yet, so the caller can go on to try the
        // other form.
        if (PrefabLibrary.GetPopupIfAny<T>() is not { } popup) return false;
        popup.Init();
        popup.onClose = onClose;
        popup.StartAnimation();
        return true;
    }

    protected static void PickLanguageInstead(string missing, Action? onClose)
    {
        Log.Info("Popup not exists! " + missing);
        // The caller's onClose goes along, so it is not lost when neither form exists.
        LanguagePickerPopup.ShowPopup(onClose);
    }

    public override bool AutofocusSetFromCode() => true;

    void Init()
    {
        // A server may have said more since the popup was made.
        foreach (var button in Owner.AllInChildren<SimpleButton>(inactiveToo: true)) button.SyncInternal();
        controlsButton?.OnClick.Set(OpenControlSettings);
        contactUsButton?.OnClick.Set(ContactUs);
        contactUsButton?.Owner.Active = ReportBugPopup.HasAddress;
        deleteSaveButton?.OnClick.Set(DeleteSave);
        // With the Mirelglow flag, saves can be deleted only from the main menu; without it, from
        // anywhere.
        deleteSaveButton?.Owner.Active = !The.config.HasFlag(Flag.Mirelglow) || The.scenesLogic.IsMainMenuScene();
        // Set silently and before the handler is attached, so that showing the present state does
        // not count as the player's choice.
        pushNotificationToggle?.SetSilently(GlobalLogic.NotificationsEnabled());
        pushNotificationToggle?.OnChange.Set(ToggleNotifications);
        playerName?.Owner.Parent!.Active = Friends.HasCompany;
        // The name is bound to its stored key only when there is company, the same condition that
        // shows its row.
        if (Friends.HasCompany) playerName?.SetPrefsKey(Friends.NameKey);
        OnLocalize();
    }

    // Escape may come in the middle of the name.
    protected override void BeforeClose()
    {
        if (playerName?.input.HasFocus == true) Ui.Selected = null;
    }

    /// <summary>Also after a change of language.</summary>
    public void OnLocalize() => currentVersion?.Text = Localization.Format("CurrentVersion", The.config.Version);

    public void ToggleNotifications() => GlobalLogic.SetEnableNotifications(pushNotificationToggle!.Value ? 1 : 0);
    public static void ContactUs() => ReportBugPopup.ShowPopup(null);
    public static void OpenControlSettings() => KeyboardSettingsPopup.ShowPopup();

    /// <summary>
    /// Nothing is deleted here; the work is handed to the warning as its action. Unregistering
    /// comes before the scene loads, so the new scene starts without the old account.
    /// </summary>
    public void DeleteSave() => SmallItemPopup.Warn(Localization.Get("UnregisterConfirmPopup"), () =>
    {
        Auth.Unregister();
        Close();
        if (The.config.HasFlag(Flag.Mirelglow)) The.scenesLogic.LoadMenu();
        else The.scenesLogic.LoadMapOrGame(loadMap: false);
    });

    /// <summary>These three are for settings that serve as a level's pause.</summary>
    public void QuitGame() => QuitMissionPopup.ShowPopup(The.levelAbstract, Close);

    /// <summary>
    /// The level counts as lost by hand, and loading the menu is handed to Lose as what follows.
    /// Without a running level, confirming does nothing.
    /// </summary>
    public void QuitToMainMenu() =>
        ConfirmPopup.ShowPopup(Localization.Get("AreYouSureExitMainMenuDescr"), Localization.Get("AreYouSureExitButton"),
            static () => The.gameLogicAbstract?.Lose(LostCondition.ManualLost, The.scenesLogic.LoadMenu), null);

    public void RestartGame()
    {
        // Closed first, so that the settings are not left open over the replay.
        Close();
        The.gameLogicAbstract?.Lose(LostCondition.ManualLost, The.scenesLogic.Replay);
    }
}

/// <summary>The settings as the menu shows them.</summary>
public sealed class MenuSettingsPopup : SettingsPopup
{
    public static new bool PopupExists() => PopupManager.PopupExists<MenuSettingsPopup>();

    public static new void ShowPopup(Action? onClose)
    {
        // The same two forms as in the base class, tried in reverse order.
        if (!TryShow<MenuSettingsPopup>(onClose) && !TryShow<SettingsPopup>(onClose))
            PickLanguageInstead(nameof(MenuSettingsPopup), onClose);
    }
}
