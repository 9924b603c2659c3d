namespace Mirelglow;

/// <summary>Watches the window and lets the scene fit itself to it.</summary>
[HookOrder(-200)]
public sealed class ScreenManager : Component
{
    int width, height;

    public event Action? onScreenSizeChanged;

    protected override void OnCreated() => GuiBase.screenManager = this;

    protected override void OnLateFrame()
    {
        if ((width, height) == (Screen.Width, Screen.Height)) return;
        (width, height) = (Screen.Width, Screen.Height);
        ResizeScreen();
    }

    public void ResizeScreen() => onScreenSizeChanged?.Invoke();
}
