using System.Numerics;

namespace Glow;

/// <summary>The numbers are stored.</summary>
public enum Clipping
{
    None = 0,

    /// <summary>Cuts off what leaves the region.</summary>
    Cut = 1,

    /// <summary>Anchors and scrolling respect the region, drawing does not.</summary>
    Limits = 2,
}

/// <summary>Holds widgets, draws them in the order of their depth, fades and cuts them together.</summary>
public sealed class Panel : Region
{
    [Stored] int depth;
    [Stored] float alpha = 1;
    [Stored] Vector2 clipCenter, clipSize = new(300), clipOffset;
    [Stored] Clipping clipping;

    /// <summary>Widgets lie in the order of the tree, whatever their depth was.</summary>
    public bool SiblingOrder;

    readonly List<Widget> widgets = [];
    readonly List<DrawCall> calls = [];
    int callCount;
    bool changed = true, rebuilt;

    /// <summary>Who draws this panel now.</summary>
    internal PanelRenderer? Renderer { get; set; }

    /// <summary>After the draw calls were made anew, or got other queue numbers.</summary>
    public event Action? GeometryUpdated;

    public int Depth
    {
        get => depth;
        set
        {
            if (depth != value)
            {
                depth = value;
                if (!Owner.IsTemplate) UiLoop.Current.DepthChanged();
            }
        }
    }

    public override float Alpha { get => alpha; set => alpha = Math.Clamp(value, 0, 1); }

    public Clipping Clipping { get => clipping; set => clipping = value; }

    /// <summary>The region before <see cref="ClipOffset"/>, in the panel's own space.</summary>
    public Vector2 ClipCenter { get => clipCenter; set => clipCenter = value; }
    public Vector2 ClipSize { get => clipSize; set => clipSize = value; }

    /// <summary>Scrolling moves the panel one way and this the other.</summary>
    public Vector2 ClipOffset { get => clipOffset; set => clipOffset = value; }

    /// <summary>The region when the panel has one, else the whole interface.</summary>
    public override Rect LocalRect
    {
        get
        {
            if (clipping != Clipping.None) return Rect.Around(clipCenter + clipOffset, clipSize);
            var root = Owner.InterfaceRoot();
            if (root == null) return Rect.Around(default, clipSize);
            Rect window = Rect.Around(default, root.Size);
            if (root.Owner == Owner) return window;
            var low = Owner.ToLocal(root.Owner.ToWorld(new(window.X, window.Y, 0)));
            var high = Owner.ToLocal(root.Owner.ToWorld(new(window.Right, window.Top, 0)));
            return Rect.Between(new(low.X, low.Y), new(high.X, high.Y));
        }
    }

    /// <summary>In drawing order.</summary>
    public IReadOnlyList<Widget> Widgets => widgets;

    /// <summary>Makes the draw calls anew at the next layout.</summary>
    public void Refresh() => changed = true;

    /// <summary>Whether any of the widget lies within the region.</summary>
    public bool Shows(Widget widget)
    {
        if (!widget.ActiveAndEnabled || widget.FinalAlpha < 0.001f) return false;
        if (clipping == Clipping.None) return true;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in widget.WorldCorners)
        {
            var local = Owner.ToLocal(corner);
            low = Vector2.Min(low, new(local.X, local.Y));
            high = Vector2.Max(high, new(local.X, local.Y));
        }
        return LocalRect.Overlaps(Rect.Between(low, high));
    }

    /// <summary>False when this panel or one above it cuts the point off.</summary>
    internal bool LetsThrough(Vector3 worldPoint)
    {
        for (Region? region = this; region != null; region = region.Above)
        {
            if (region is not Panel { Clipping: Clipping.Cut } panel) continue;
            var local = panel.Owner.ToLocal(worldPoint);
            if (!panel.LocalRect.Contains(new(local.X, local.Y))) return false;
        }
        return true;
    }

    internal void Add(Widget widget)
    {
        widgets.Add(widget);
        changed = true;
    }

    internal void Remove(Widget widget)
    {
        int place = widgets.IndexOf(widget);
        widgets.RemoveAt(place);
        // A picture may be taken before the next layout.
        for (int i = 0; i < callCount; i++)
        {
            if (calls[i].First > place) calls[i].First--;
            else if (place < calls[i].First + calls[i].Count) calls[i].Count--;
        }
        widget.DrawCall = null;
        changed = true;
    }

    /// <summary>Numbers the draw calls from the given queue on and answers the next free one.</summary>
    internal int Rebuild(int queue)
    {
        if (changed)
        {
            changed = false;
            rebuilt = true;
            if (SiblingOrder) NumberByTree(Owner, 0);
            Sort();
            GroupCalls();
        }
        for (int i = 0; i < callCount; i++, queue += 10)
        {
            if (calls[i].Queue == queue) continue;
            calls[i].Queue = queue;
            rebuilt = true;
        }
        return queue;
    }

    internal void TellIfRebuilt()
    {
        if (!rebuilt) return;
        rebuilt = false;
        try { GeometryUpdated?.Invoke(); }
        catch (Exception failure) { Log.Exception(failure, this); }
    }

    internal void Collect(Renderer renderer, DrawList list, int panelNumber)
    {
        if (FinalAlpha < 0.001f) return;
        for (int i = 0; i < callCount; i++) list.Add(renderer, calls[i].Queue, panelNumber << 16 | i);
    }

    internal void Draw(Canvas2D canvas, int call, SceneObject root, int pass)
    {
        var toPixels = canvas.Transform;
        int clips = PushClips(canvas, toPixels, root, pass);
        for (int i = calls[call].First, end = i + calls[call].Count; i < end; i++)
        {
            var widget = widgets[i];
            float alpha = widget.FinalAlpha;
            if (alpha < 0.001f)
            {
                // It may be back in a moment, as eyelids are: a picture that was freed meanwhile would be read again at each blink.
                (calls[call].Picture as Texture)?.IsWanted = true;
                continue;
            }
            canvas.Transform = widget.PlaceBelow(root, pass) * toPixels;
            if (!IsInside(canvas, widget.LocalRect)) continue;
            try { widget.Draw(canvas, alpha); }
            catch (Exception failure) { Log.Exception(failure, widget); }
        }
        for (; clips > 0; clips--) canvas.PopClip();
        canvas.Transform = toPixels;
    }

    protected override void Fit(Rect inParent)
    {
        Vector3 scale = Owner.LocalScale, at = Owner.LocalPosition;
        clipSize = new(inParent.Width / scale.X, inParent.Height / scale.Y);
        clipCenter = new Vector2((inParent.Center.X - at.X) / scale.X, (inParent.Center.Y - at.Y) / scale.Y) - clipOffset;
    }

    int PushClips(Canvas2D canvas, Matrix3x2 toPixels, SceneObject root, int pass)
    {
        int count = 0;
        for (Region? region = this; region != null; region = region.Above)
        {
            if (region is not Panel { clipping: Clipping.Cut } panel) continue;
            canvas.Transform = panel.PlaceBelow(root, pass) * toPixels;
            canvas.PushClip(panel.LocalRect);
            count++;
        }
        return count;
    }

    // Long lists hold many widgets and show few, and pictures of what waits outside the window may still be on their way.
    // A margin keeps outlines and shadows that leave their widget.
    static bool IsInside(Canvas2D canvas, in Rect rect)
    {
        const float Margin = 40;
        var toPixels = canvas.Transform;
        Vector2 middle = Vector2.Transform(rect.Center, toPixels), half = rect.Size / 2 + new Vector2(Margin);
        float x = Math.Abs(toPixels.M11) * half.X + Math.Abs(toPixels.M21) * half.Y,
            y = Math.Abs(toPixels.M12) * half.X + Math.Abs(toPixels.M22) * half.Y;
        return middle.X + x > 0 && middle.Y + y > 0 && middle.X - x < canvas.Width && middle.Y - y < canvas.Height;
    }

    // By depth, the older first; nearly always in order already.
    void Sort()
    {
        for (int i = 1; i < widgets.Count; i++)
        {
            var widget = widgets[i];
            int place = i;
            for (; place > 0 && IsBefore(widget, widgets[place - 1]); place--) widgets[place] = widgets[place - 1];
            widgets[place] = widget;
        }

        static bool IsBefore(Widget a, Widget b) => a.Depth != b.Depth ? a.Depth < b.Depth : a.Id < b.Id;
    }

    int NumberByTree(SceneObject part, int depth)
    {
        if (part.Get<Widget>().Alive() is { } widget && widget.Panel is { } panel && panel == this) widget.SetDepthSilently(depth++);
        var children = part.Children;
        for (int i = 0; i < children.Count; i++) depth = NumberByTree(children[i], depth);
        return depth;
    }

    void GroupCalls()
    {
        callCount = 0;
        for (int i = 0; i < widgets.Count; i++)
        {
            object? picture = widgets[i].DrawKey;
            if (callCount == 0 || calls[callCount - 1].Picture != picture)
            {
                if (calls.Count == callCount) calls.Add(new());
                calls[callCount].Picture = picture;
                calls[callCount].First = i;
                calls[callCount].Count = 0;
                callCount++;
                if (picture is Texture texture) SceneView.Current.Expect(texture);
            }
            calls[callCount - 1].Count++;
            widgets[i].DrawCall = calls[callCount - 1];
        }
    }
}
