namespace Mirelglow;

/// <summary>Gives the interface one design size for tall windows and one for wide ones, and keeps a panel in the safe area.</summary>
[HookOrder(-250)]
public sealed class UIRootWide : ScreenSizeListener
{
    public UiRoot? uiRoot;
    public CanvasScaler? uiRootCanvas;
    public int wideWidth = 960, wideHeight = 960, tallWidth = 720, tallHeight = 1280;

    /// <summary>Follow the safe area at every change.</summary>
    public UIOptimizedAnchor? uiOptimizedAnchor, uiOptimizedAnchorBottom, uiOptimizedAnchorLeft, uiOptimizedAnchorRight;
    public Panel? uiPanel;
    public LabelWidget? debugLabel;

    /// <summary>Acts as if a telephone had this safe area, in pixels from the bottom left.</summary>
    public bool testSafeArea;
    public Rect testSafeAreaRect = new(0, 102, 1242, 2454);

    public override void OnResize()
    {
        var (width, height) = IsWide() ? (wideWidth, wideHeight) : (tallWidth, tallHeight);
        if (uiRoot != null) (uiRoot.DesignWidth, uiRoot.DesignHeight) = (width, height);
        if (uiRootCanvas != null)
        {
            uiRootCanvas.ReferenceSize = new(width, height);
            uiRootCanvas.Apply();
        }
        GuiBase.UpdateResizeKoef();
        var area = testSafeArea
            ? new((int)testSafeAreaRect.X, (int)testSafeAreaRect.Y, (int)testSafeAreaRect.Width, (int)testSafeAreaRect.Height)
            : Screen.SafeArea;
        debugLabel?.Text = SafeArea.Describe(SafeArea.FromTop(area));
        uiOptimizedAnchor.Alive()?.FixRespectSafeArea(forced: true);
        uiOptimizedAnchorBottom.Alive()?.FixRespectSafeArea(forced: true);
        uiOptimizedAnchorLeft.Alive()?.FixRespectSafeArea(forced: true);
        uiOptimizedAnchorRight.Alive()?.FixRespectSafeArea(forced: true);
        if (uiPanel != null) SafeArea.Fit(uiPanel, area, debugLabel);
    }
}
