namespace Mirelglow;

/// <summary>Switches between the window and the full screen, and shows where a press leads.</summary>
public sealed class FullscreenButton : SimpleButton
{
    /// <summary>Those of the own object when unset.</summary>
    public Button? fullscreenButton;
    public Toggle? fullscreenCheckbox;
    /// <summary>Takes the sign; the button's own picture when unset.</summary>
    public SpriteWidget? icon;

    protected override void OnCreated()
    {
        fullscreenButton ??= Get<Button>();
        fullscreenCheckbox ??= Get<Toggle>();
        if (fullscreenButton == null)
        {
            Log.Error("No fullscreenButton found!", this);
            return;
        }
        fullscreenButton.OnClick.Set(Utils.ToggleFullscreen);
        // A key or the system can switch too.
        Ui.ScreenResized += Sync;
        Sync();
    }

    protected override void OnEnabled() => Sync();
    protected override void OnDestroyed() => Ui.ScreenResized -= Sync;

    public override void Sync()
    {
        Owner.Active = The.setup.allowFullScreen;
        if (fullscreenCheckbox != null) fullscreenCheckbox.Value = Utils.IsFullscreen();
        else UIUtils.SetSpriteName(icon?.Owner ?? Owner, Utils.IsFullscreen() ? "minimize" : "maximize");
    }
}
