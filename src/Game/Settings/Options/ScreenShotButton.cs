namespace Mirelglow;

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
