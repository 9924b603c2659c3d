namespace Mirelglow;

/// <summary>Draws something that is no widget, such as particles, between the widgets of its panel.</summary>
public sealed class UISortBehavior : Component
{
    /// <summary>As if it were a widget of this depth.</summary>
    public int depth;
    public bool debug;
    public Panel? panel;
    [NotStored] public Renderer? mRenderer;
    bool listens;

    protected override void OnCreated() => Sync();
    protected override void OnEnabled() => Sync();

    protected override void OnDestroyed()
    {
        if (panel.Alive() is { } known && listens) known.GeometryUpdated -= OnGeometryUpdated;
        else if (panel == null && debug) Log.Error("No panel found!", this);
    }

    public void Sync()
    {
        mRenderer = Get<Renderer>();
        if (listens) return;
        panel ??= Owner.Parent?.InParents<Panel>(inactiveToo: true);
        if (panel == null)
        {
            Log.Warning("No panel found!", this);
            return;
        }
        panel.GeometryUpdated += OnGeometryUpdated;
        listens = true;
    }

    public void Refresh()
    {
        if (debug) Log.Info("Refresh");
        Sync();
        panel.Alive()?.Refresh();
        OnGeometryUpdated();
    }

    public void OnGeometryUpdated()
    {
        if (mRenderer == null || panel == null)
        {
            if (debug) Log.Info(mRenderer == null ? "No renderer found!" : "No panel found!");
            return;
        }
        Widget? inFront = null, below = null;
        foreach (var widget in panel.Widgets)
        {
            if (widget.Depth >= depth && (inFront == null || widget.Depth < inFront.Depth)) inFront = widget;
            if (widget.Depth < depth && (below == null || widget.Depth > below.Depth)) below = widget;
        }
        if (below?.DrawCall is { } lower) SetRenderQueue(lower.Queue + 1);
        if (inFront?.DrawCall is { } upper) SetRenderQueue(upper.Queue - 1);
    }

    public void SetRenderQueue(int renderQueue)
    {
        if (debug) Log.Info("Setting render queueue: " + renderQueue);
        if (mRenderer != null) mRenderer.Material.Queue = renderQueue;
    }
}

/// <summary>A scroll view that buttons can move. Which way is up to the sign of the step: both calls move it alike.</summary>
public sealed class UIScrollViewControlable : ScrollView
{
    public float scrollDelta;

    public void ScrollUp() => Scroll(-scrollDelta);
    public void ScrollDown() => Scroll(-scrollDelta);
}
