/*
 * Fits uiPanel to the safe area at each OnResize, once the scale is renewed; without a panel, only
 * scale and label change.
 */
namespace Mirelglow;

/// <summary>Keeps one panel in the safe area.</summary>
public sealed class UIPanelSafeArea : ScreenSizeListener
{
    public Panel? uiPanel;
    public LabelWidget? debugLabel;

    public override void OnResize()
    {
        GuiBase.UpdateResizeKoef();
        debugLabel?.Text = SafeArea.Describe(SafeArea.FromTop(Screen.SafeArea));
        if (uiPanel != null) SafeArea.Fit(uiPanel, Screen.SafeArea, debugLabel);
    }
}
