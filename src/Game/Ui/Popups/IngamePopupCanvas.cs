namespace Mirelglow;

/// <summary>The base of popups on the canvas, where the last among its siblings lies on top.</summary>
public abstract class IngamePopupCanvas : IngamePopupGeneral
{
    public CanvasButton? CloseCross, CloseButton;

    /// <summary>The popup's own group comes first.</summary>
    [NotStored] public List<CanvasGroup> panels = [];
    [NotStored] public CanvasGroup? mainUIPanel;
    [NotStored] public CanvasImage? disableColliderWidget;

    public override SceneObject? GetPopupParent() => GuiBase.GetPopupParentCanvas();

    protected override void AwakeFirst()
    {
        mainUIPanel = Get<CanvasGroup>();
        if (CloseCross != null) CloseCross.OnClick.Set(Close);
        if (CloseButton != null) CloseButton.OnClick.Set(Close);
        base.AwakeFirst();
    }

    protected override void SetCollider()
    {
        base.SetCollider();
        if (disableCollider.Alive() is { } blocker)
        {
            disableColliderWidget = blocker.GetOrAdd<CanvasImage>();
            disableColliderWidget.FitCollider = true;
            SizeBlocker(disableColliderWidget);
        }
        panels.Clear();
        Owner.AllInChildren(panels, inactiveToo: true);
    }

    static void SizeBlocker(Widget widget)
    {
        widget.Size = new(GuiBase.GetUIRootWidth(), GuiBase.GetUIRootHeight());
        if (widget.Get<BoxCollider>() is { } box) box.Size = widget.Size;
    }

    protected override void TweenPanelAlphaAnimationStart()
    {
        if (!GuiSettings.AlphaAnimationsPopups()) return;
        foreach (var panel in panels)
        {
            panel.Alpha = 0;
            TweenAlpha.Begin(panel.Owner, GuiSettings.ShowHideTime, 1).from = 0;
        }
    }

    protected override void TweenPanelAlphaAnimationEnd()
    {
        if (!GuiSettings.AlphaAnimationsPopups()) return;
        foreach (var panel in panels)
            if (panel != null) TweenAlpha.Begin(panel.Owner, GuiSettings.ShowHideTime, 0);
    }

    public override SceneObject? GetAutoFocusButton() =>
        AutoFocusButton.Alive() is { ActiveInTree: true } button ? button : CloseButton.Alive()?.Owner ?? CloseCross.Alive()?.Owner;

    protected override void ApplyDepth(int depthIndex)
    {
        foreach (var panel in panels) panel.Owner.SiblingIndex += depthIndex;
    }

    public override void ApplyDepth(SceneObject trans1)
    {
        int depth = GetCurrentDepth();
        foreach (var panel in trans1.AllInChildren<CanvasGroup>(inactiveToo: true))
        {
            if (panels.Contains(panel)) continue;
            panel.Owner.SiblingIndex += depth;
            panels.Add(panel);
        }
    }

    public override void DisableButtons()
    {
        base.DisableButtons();
        if (disableColliderWidget != null) SizeBlocker(disableColliderWidget);
        else Log.Warning("disable collider not found!");
    }

    public override int GetCurrentDepth() => mainUIPanel.Alive()?.Owner.SiblingIndex ?? 0;

    public override bool CloseButtonsExists() => CloseCross != null || CloseButton != null;

    public override bool HasPopupAutoFocusOtherButtons()
    {
        if (HasPopupAutoFocus()) return false;
        var other = Owner.AllInChildren<CanvasButton>(inactiveToo: true)
            .Find(button => button.Owner != CloseCross.Alive()?.Owner && button.Owner != CloseButton.Alive()?.Owner);
        if (other != null) Log.Info($"Button for autofocus found:{Name}:{other.Name}");
        return other != null;
    }
}
