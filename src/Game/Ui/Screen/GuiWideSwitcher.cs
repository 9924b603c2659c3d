namespace Mirelglow;

/// <summary>Chooses between two interfaces by the window's shape when the scene begins.</summary>
public sealed class GuiWideSwitcher : Component
{
    public SceneObject? WideUI, TallUI;

    protected override void OnCreated() => Switch();

    public void Switch()
    {
        if (WideUI == null || TallUI == null) return;
        bool wide = ScreenSizeListener.IsWide();
        if ((wide ? WideUI : TallUI).Active) return;
        (WideUI.Active, TallUI.Active) = (wide, !wide);
        Log.Info(wide ? "Switched to Horizontal GUI" : "Switched to Vertical GUI");
    }
}
