namespace Mirelglow;

/// <summary>The base of popups on the canvas, where the last among its siblings lies on top.</summary>
public abstract class IngamePopupCanvas : IngamePopupGeneral
{
    [NotStored] public List<CanvasGroup> panels = [];
    [NotStored] public CanvasGroup? mainUIPanel;
    [NotStored] public CanvasImage? disableColliderWidget;

    protected override IReadOnlyList<Region> Layers => panels;

    public override SceneObject? GetPopupParent() => GuiBase.GetPopupParentCanvas();

    protected override void AwakeFirst()
    {
        mainUIPanel = Get<CanvasGroup>();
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

    public override void DisableButtons()
    {
        base.DisableButtons();
        if (disableColliderWidget != null) SizeBlocker(disableColliderWidget);
        else Log.Warning("disable collider not found!");
    }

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

    public override int GetCurrentDepth() => mainUIPanel.Alive()?.Owner.SiblingIndex ?? 0;
}
