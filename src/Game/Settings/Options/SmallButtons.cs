namespace Mirelglow;

/// <summary>Opens the pages of all lessons.</summary>
public sealed class HelpButton : SimpleButton, IClickListener
{
    protected override void OnSceneStart() => Sync();
    public override void Sync() => Owner.Active = TutorialPopup.PopupExists();

    public void OnClick() => TutorialPopup.ShowPopup(null);
}

/// <summary>Takes a picture of the screen, in games whose setup allows that.</summary>
public sealed class ScreenShotButton : SimpleButton, IClickListener
{
    protected override void OnCreated() => Sync();
    public override void Sync() => Owner.Active = The.setup.allowScreenShots;

    public void OnClick() => TakeScreenshot();

    public static void TakeScreenshot()
    {
        Log.Info("Leaving pause");
        ConfigPanel.instance?.HideSecondLevel(instant: true);
        GuiBase.TakeScreenshot();
    }
}

/// <summary>Whether buttons show their keys, in games whose setup has such keys.</summary>
public sealed class ToggleShortcutsButton : Component
{
    public required Toggle shortcutsCheckbox;

    protected override void OnCreated()
    {
        shortcutsCheckbox.SetSilently(GuiBase.ShowShortcuts);
        shortcutsCheckbox.OnChange.Set(ToggleShortcuts);
        Owner.Active = The.setup.allowShortCuts;
    }

    public void ToggleShortcuts() => GuiBase.ShowShortcuts = shortcutsCheckbox.Value;
}

/// <summary>Opens a page on privacy, where the local settings name one.</summary>
public sealed class OpenTarvikPrivacyPolicyURL : Component, IClickListener
{
    /// <summary>The partner studio's page instead of the maker's.</summary>
    public bool feldane;

    public void OnClick()
    {
        if (LocalSettings.Get(feldane ? "partnerPrivacyUrl" : "privacyPolicyUrl") is { Length: > 0 } page) Utils.OpenURL(page);
    }
}
