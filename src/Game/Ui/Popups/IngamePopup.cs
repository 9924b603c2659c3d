namespace Mirelglow;

/// <summary>The base of nearly every popup. Its template has a panel on top; all panels below it are raised and faded together.</summary>
public abstract class IngamePopup : IngamePopupGeneral
{
    const int BlockerDepth = 50000, BlockerScreens = 3;

    [NotStored] public Widget? disableColliderWidget;
    [NotStored] public List<Panel> panels = [];
    [NotStored] public Panel? mainUIPanel;

    // How far each panel was raised above its template's depth: a kept popup starts from there again.
    readonly Dictionary<Panel, int> raised = [];

    protected override IReadOnlyList<Region> Layers => panels;

    public override SceneObject? GetPopupParent() => GuiBase.GetPopupParent();

    protected override void AwakeFirst()
    {
        mainUIPanel = Get<Panel>();
        base.AwakeFirst();
    }

    protected override void SetCollider()
    {
        base.SetCollider();
        if (disableCollider.Alive() is { } blocker)
        {
            var widget = blocker.GetOrAdd<EmptyWidget>();
            widget.Depth = BlockerDepth;
            widget.FitCollider = true;
            disableColliderWidget = widget;
            SizeBlocker(widget);
        }
        panels.Clear();
        Owner.AllInChildren(panels, inactiveToo: true);
    }

    static void SizeBlocker(Widget widget)
    {
        widget.Width = (int)GuiBase.GetUIRootWidth() * BlockerScreens;
        widget.Height = (int)GuiBase.GetUIRootHeight() * BlockerScreens;
        if (widget.Get<BoxCollider>() is { } box) box.Size = widget.Size;
    }

    public override void DisableButtons()
    {
        base.DisableButtons();
        if (disableColliderWidget != null) SizeBlocker(disableColliderWidget);
        else Log.Warning("Disable collider not found for popup: " + Name);
    }

    protected override void ApplyDepth(int depthIndex)
    {
        foreach (var panel in panels)
        {
            panel.Depth += depthIndex - raised.GetValueOrDefault(panel);
            raised[panel] = depthIndex;
        }
    }

    public override void ApplyDepth(SceneObject trans1)
    {
        int depth = GetCurrentDepth();
        foreach (var panel in trans1.AllInChildren<Panel>(inactiveToo: true))
        {
            if (panels.Contains(panel)) continue;
            panel.Depth += depth;
            raised[panel] = depth;
            panels.Add(panel);
        }
    }

    /// <summary>For news that close by themselves.</summary>
    protected void CloseWhenRead(bool hasReason, string note) =>
        UIUtils.SetTimeout(CloseOnceOnTop, MillisecondsToRead(hasReason), note);

    /// <summary>A reason takes longer to read, and a bot reads fast.</summary>
    protected static int MillisecondsToRead(bool hasReason) => (GlobalSetup.bot, hasReason) switch
    {
        (false, false) => 2000,
        (false, true) => 2700,
        (true, false) => 800,
        (true, true) => 1500,
    };

    public override int GetCurrentDepth() => mainUIPanel.Alive()?.Depth ?? 0;
}
