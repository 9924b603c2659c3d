using System.Numerics;

namespace Glow;

/// <summary>One run's interface: which widgets there are, on which panels, and what must be laid out again.</summary>
sealed class UiLoop : IForgets
{
    /// <summary>Whatever is fainter has been hidden, and takes no presses either.</summary>
    const float LeastSeen = 0.02f;

    readonly List<UiRoot> roots = [];
    readonly List<Region> regions = [];
    readonly List<Panel> panels = [];
    List<ILayoutPart> due = [], laidOut = [];
    bool structureChanged, orderChanged;
    int seenTree = -1, pass;

    public UiLoop()
    {
        // Start values of tweens are shown before layout, so their loop must enter first.
        _ = MotionLoop.Current;
        Host.Current.Steps.Add(FrameStep.Layout, Layout);
        Pointer = new WidgetPointer(this);
        Host.Current.Pointer.Interface = Pointer;
    }

    public static UiLoop Current => Host.Current.State<UiLoop>();

    public WidgetPointer Pointer { get; }
    public SceneObject? Selected { get; private set; }
    public ControlScheme ControlScheme { get; set; }
    public Action? ScreenResized { get; set; }
    public Func<string, string> TextOf { get; set; } = static key => key;
    public LabelDeformation? Deformation { get; set; }

    /// <summary>Panels in the order in which they are drawn.</summary>
    public IReadOnlyList<Panel> Panels => panels;
    public IReadOnlyList<UiRoot> Roots => roots;

    /// <summary>A unit of the interface is no larger than a pixel.</summary>
    public bool IsSmall
    {
        get
        {
            foreach (var root in roots)
                if (root.PixelsPerUnit > 1) return false;
            return roots.Count > 0;
        }
    }

    /// <summary>Grows with every layout pass; regions keep what they measured in one.</summary>
    public int Pass => pass;

    /// <summary>Grows with every picture.</summary>
    public int DrawPass { get; set; }

    /// <summary>
    /// Changes whenever an object moved in the tree or a region came or went: what regions know of those above is then stale.
    /// </summary>
    public int Tree { get; private set; }

    public void ForgetDestroyed() => Host.Forget(Pointer);

    public void Select(SceneObject? next)
    {
        var before = Selected.Alive();
        if (before == next) return;
        Selected = next;
        if (before != null) WidgetPointer.Tell<ISelectListener, bool>(before, static (listener, on) => listener.OnSelect(on), false);
        if (next != null) WidgetPointer.Tell<ISelectListener, bool>(next, static (listener, on) => listener.OnSelect(on), true);
    }

    public void Add(UiRoot root) => roots.Add(root);
    public void Remove(UiRoot root) => roots.Remove(root);

    public void Add(Region region)
    {
        regions.Add(region);
        if (region is Panel panel)
        {
            panels.Add(panel);
            orderChanged = true;
        }
        structureChanged = true;
        Tree++;
    }

    public void Remove(Region region)
    {
        regions.Remove(region);
        if (region is Panel panel)
        {
            panels.Remove(panel);
            orderChanged = true;
        }
        if (region is Widget widget) widget.MoveTo(null);
        structureChanged = true;
        Tree++;
    }

    /// <summary>Calls the part once in the next layout pass.</summary>
    public void Need(ILayoutPart part)
    {
        if (!due.Contains(part)) due.Add(part);
    }

    public void DepthChanged() => orderChanged = true;

    public void Layout()
    {
        pass++;
        Pointer.Step();
        CheckTree();
        for (int i = 0; i < roots.Count; i++) roots[i].Fit();
        // Parts may ask for themselves or others again; those come with the next pass.
        (due, laidOut) = (laidOut, due);
        foreach (var part in laidOut)
        {
            try { part.Layout(); }
            catch (Exception failure) { Log.Exception(failure, part); }
        }
        laidOut.Clear();
        for (int i = 0; i < regions.Count; i++)
        {
            try { regions[i].LayOut(pass); }
            catch (Exception failure) { Log.Exception(failure, regions[i]); }
        }
        Arrange();
    }

    void CheckTree()
    {
        int now = Host.Current.World.TreeVersion;
        if (now == seenTree) return;
        seenTree = now;
        structureChanged = true;
        Tree++;
    }

    /// <summary>Puts widgets on their panels and the panels in order, then rebuilds the draw calls of those that changed.</summary>
    void Arrange()
    {
        if (structureChanged)
        {
            structureChanged = false;
            for (int i = 0; i < regions.Count; i++)
                if (regions[i] is Widget widget) widget.MoveTo(widget.FindPanel());
            for (int i = 0; i < panels.Count; i++)
            {
                panels[i].Renderer = PanelRenderer.For(panels[i].Owner);
                if (panels[i].SiblingOrder) panels[i].Refresh();
            }
        }
        if (orderChanged)
        {
            orderChanged = false;
            panels.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Id.CompareTo(b.Id));
        }
        int queue = Material.DefaultQueue;
        for (int i = 0; i < panels.Count; i++) queue = panels[i].Rebuild(queue);
        for (int i = 0; i < panels.Count; i++) panels[i].TellIfRebuilt();
    }

    public SceneObject? ObjectAt(Vector2 point)
    {
        CheckTree();
        SceneObject? best = null;
        long bestOrder = long.MinValue;
        int bestRoot = int.MinValue;
        foreach (var collider in Host.Current.World.Active<SceneCollider>())
        {
            if (collider.Owner.InterfaceRoot() is not { } root) continue;
            var place = root.ScreenToWorld(point);
            if (!collider.Contains(place) || !Order(collider, place, out long order)) continue;
            if (root.Order < bestRoot || root.Order == bestRoot && order < bestOrder) continue;
            best = collider.Owner;
            bestOrder = order;
            bestRoot = root.Order;
        }
        return best;
    }

    // The interface's own rule: 1000 for each panel step, so a popup's blocker also covers the popup's inner panels.
    static bool Order(SceneCollider collider, Vector3 point, out long order)
    {
        order = 0;
        var target = collider.Owner;
        var own = target.Get<Widget>().Alive();
        var widget = own ?? target.InChildren<Widget>();
        var panel = widget.Alive()?.Panel ?? target.InParents<Panel>().Alive();
        if (panel == null) return true;
        order = 1000L * panel.Depth + (widget?.Depth ?? 0);
        if (!collider.ActsUnseen && (own ?? (Region)panel).FinalAlpha < LeastSeen) return false;
        return panel.LetsThrough(point);
    }
}

/// <summary>Something that arranges others when asked to, once in a layout pass.</summary>
interface ILayoutPart
{
    void Layout();
}
