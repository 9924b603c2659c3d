using System.Numerics;

namespace Glow;

public enum BarDirection { LeftToRight = 0, RightToLeft = 1, BottomToTop = 2, TopToBottom = 3 }

/// <summary>Shows a value from 0 to 1 by the length of its foreground.</summary>
public class ProgressBar : Component
{
    /// <summary>A filled picture is filled; any other widget changes its length between the ends that it has at first.</summary>
    public Widget? Foreground;

    /// <summary>Stands at the value.</summary>
    public SceneObject? Thumb;
    public BarDirection Direction;

    /// <summary>Above 1 the value keeps to so many even places.</summary>
    public int Steps;
    public HandlerList OnChange = new();

    [Stored] float value = 1;
    Rect full;
    Widget? frame;
    bool created, measured;

    /// <summary>The bar whose change is reported now; game code may set it.</summary>
    public static ProgressBar? Current { get => Host.Current.State<Senders>().Bar; set => Host.Current.State<Senders>().Bar = value; }

    public float Value { get => value; set => Set(value, tell: true); }

    /// <summary>Changes the value without calling anybody, for settings that would answer themselves.</summary>
    public void SetSilently(float value) => Set(value, tell: false);

    /// <summary>The whole length as the parent of the foreground sees it.</summary>
    protected Rect Full
    {
        get
        {
            if (!measured) Measure();
            if (frame.Alive() is not { } own) return full;
            // Bars grow with their frame; the borders between the two stay.
            var now = own.LocalRect;
            return new(now.X + full.X, now.Y + full.Y, now.Width + full.Width, now.Height + full.Height);
        }
    }

    protected bool IsHorizontal => Direction is BarDirection.LeftToRight or BarDirection.RightToLeft;
    protected bool IsReversed => Direction is BarDirection.RightToLeft or BarDirection.TopToBottom;

    /// <summary>Takes the present size of the foreground as that of a full bar.</summary>
    public void Measure()
    {
        measured = true;
        var region = Foreground.Alive() ?? Owner.Get<Widget>().Alive();
        if (region == null) return;
        Vector3 at = region.Owner.LocalPosition, scale = region.Owner.LocalScale;
        var own = region.LocalRect;
        full = region.Owner == Owner ? own : new(at.X + own.X * scale.X, at.Y + own.Y * scale.Y, own.Width * scale.X, own.Height * scale.Y);
        frame = region.Owner.Parent == Owner ? Owner.Get<Widget>() : null;
        if (frame == null) return;
        var around = frame.LocalRect;
        full = new(full.X - around.X, full.Y - around.Y, full.Width - around.Width, full.Height - around.Height);
    }

    protected internal override void OnCreated()
    {
        Show();
        created = true;
    }

    // By now anchors have given the frame its size.
    protected internal override void OnSceneStart() => Show();

    void Set(float next, bool tell)
    {
        next = float.IsNaN(next) ? 0 : Math.Clamp(next, 0, 1);
        if (Steps > 1) next = MathF.Round(next * (Steps - 1)) / (Steps - 1);
        if (next == value) return;
        value = next;
        if (!created) return;
        Show();
        if (!tell) return;
        var before = Current;
        Current = this;
        OnChange.Raise(this);
        Current = before;
    }

    /// <summary>The part of the bar that is covered, from its beginning.</summary>
    protected virtual (float From, float To) Covered => (0, value);

    protected void Show()
    {
        if (Foreground != null)
        {
            var (from, to) = Covered;
            if (Foreground is PictureWidget { Kind: PictureKind.Filled } picture) picture.FillAmount = to;
            else Foreground.FitInto(Part(from, to, LeastLength()));
        }
        if (Thumb != null)
        {
            var place = Part(value, value, 0).Center;
            Thumb.LocalPosition = new(place, Thumb.LocalPosition.Z);
        }
    }

    // Rounded ends must not be squeezed together.
    float LeastLength()
    {
        if (Foreground is not PictureWidget { Kind: PictureKind.Sliced } picture) return 0;
        var border = picture.SliceBorder;
        return IsHorizontal ? border.X + border.Z : border.Y + border.W;
    }

    Rect Part(float from, float to, float least)
    {
        var all = Full;
        if (IsReversed) (from, to) = (1 - to, 1 - from);
        float length = IsHorizontal ? all.Width : all.Height;
        float size = to - from <= 0 ? 0 : Math.Max((to - from) * length, least);
        float start = Math.Min(from * length, length - size);
        if (IsReversed) start = Math.Max(0, to * length - size);
        return IsHorizontal ? new(all.X + start, all.Y, size, all.Height) : new(all.X, all.Y + start, all.Width, size);
    }
}
