namespace Mirelglow;

/// <summary>Fits its object to the window: at once, and whenever that changes.</summary>
public abstract class ScreenSizeListener : Component
{
    public abstract void OnResize();

    public void CallResize() => OnResize();

    protected override void OnCreated()
    {
        Ui.ScreenResized += OnResize;
        OnResize();
    }

    protected override void OnSceneStart() => OnResize();
    protected override void OnEnabled() => OnResize();
    protected override void OnDestroyed() => Ui.ScreenResized -= OnResize;

    /// <summary>Width by height.</summary>
    public static float GetScreenKoef() => Screen.Aspect;

    /// <summary>A square counts as wide.</summary>
    public static bool IsWide() => GetScreenKoef() >= 1;

    /// <summary>Whether this variant of a popup suits the window.</summary>
    public static bool Fits(IngamePopupGeneral popup) =>
        (popup.wideScreen == IsWide() || popup.minWideScreenWidth > 0) && GuiBase.GetUIRootWidth() >= popup.minWideScreenWidth;
}
