using System.Numerics;

namespace Glow;

public enum ScrollMovement { Horizontal = 0, Vertical = 1, Both = 2 }

/// <summary>
/// Moves the contents of the panel on its object behind the panel's clip region: by finger, wheel, bars or code.
/// </summary>
[NeedsComponent(typeof(Panel))]
public class ScrollView : Component
{
    public ScrollMovement Movement = ScrollMovement.Vertical;

    /// <summary>Runs on after the finger has left.</summary>
    public bool Momentum = true;

    /// <summary>May be pulled past its ends and springs back.</summary>
    public bool Springs = true;

    /// <summary>Lets contents that fit into the region stay where they are.</summary>
    public bool OnlyIfNeeded = true;

    /// <summary>Units for a whole step of the wheel.</summary>
    public float WheelStep = 900;
    public ScrollBar? HorizontalBar, VerticalBar;

    /// <summary>Where the contents begin when they are reset or smaller than the region.</summary>
    public Pivot ContentPivot = Pivot.TopLeft;

    public HandlerList OnDragStarted = new(), OnDragFinished = new(), OnStopped = new();

    /// <summary>How quickly the speed fades: freely, past an end, and under a finger that rests.</summary>
    const float Friction = 4.5f, FrictionPastEnd = 20, FrictionUnderFinger = 8;

    /// <summary>How quickly the contents come back to their end, and fly to where they are sent.</summary>
    const float SpringBack = 14, Flight = 12;

    /// <summary>Contents that are pulled past their end follow by so much of the finger's way.</summary>
    const float PullPastEnd = 0.35f;

    /// <summary>In units, and in units for each second: as good as there, and as good as still.</summary>
    const float Near = 0.5f, Slow = 8;

    Panel? panel;
    Vector2 speed, target;
    bool held, flying, moving, updatingBars;
    ScrollPages? pages;
    Rect bounds;
    int boundsPass = -1;

    /// <summary>In units for each second: what passes faster is no longer what the player has aimed at.</summary>
    const float Rush = 300;

    public Panel Panel => panel ??= Owner.GetOrAdd<Panel>();
    public bool IsDragging { get; private set; }

    /// <summary>In units for each second.</summary>
    public Vector2 Speed => speed;

    internal bool IsRushing => !held && moving && (flying ? (target - Place) * Flight : speed).Length() > Rush;

    /// <summary>All widgets of the contents, in the panel's own space.</summary>
    public Rect ContentBounds
    {
        get
        {
            int pass = UiLoop.Current.Pass;
            if (boundsPass == pass) return bounds;
            boundsPass = pass;
            return bounds = UiBounds.Inside(Owner);
        }
    }

    /// <summary>0 to 1 from the left and from the top.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            Rect view = Panel.LocalRect, all = ContentBounds;
            float wide = all.Width - view.Width, high = all.Height - view.Height;
            return new(
                wide > 0 ? Math.Clamp((view.X - all.X) / wide, 0, 1) : 0,
                high > 0 ? Math.Clamp((all.Top - view.Top) / high, 0, 1) : 0);
        }
        set
        {
            Rect view = Panel.LocalRect, all = ContentBounds;
            Vector2 spare = Vector2.Max(all.Size - view.Size, default);
            Stop();
            MoveBy(new(
                MovesAcross ? view.X - (all.X + value.X * spare.X) : 0,
                MovesAlong ? view.Top - (all.Top - value.Y * spare.Y) : 0));
        }
    }

    bool MovesAcross => Movement != ScrollMovement.Vertical;
    bool MovesAlong => Movement != ScrollMovement.Horizontal;

    public bool Shows(Widget widget) => Panel.Shows(widget);

    /// <summary>To the beginning, at once.</summary>
    public void ResetPosition()
    {
        Forget();
        var pivot = ContentPivot.Offset();
        Rect view = Panel.LocalRect, all = ContentBounds;
        Stop();
        MoveBy(new(
            MovesAcross ? view.X + pivot.X * view.Width - (all.X + pivot.X * all.Width) : 0,
            MovesAlong ? view.Y + pivot.Y * view.Height - (all.Y + pivot.Y * all.Height) : 0));
        KeepInside();
    }

    /// <summary>The wheel then turns pages.</summary>
    internal void Take(ScrollPages turned) => pages = turned;

    /// <summary>Moves the contents by so many units, past any limit.</summary>
    public void MoveBy(Vector2 units)
    {
        if (units == default) return;
        Owner.LocalPosition += new Vector3(units, 0);
        Panel.ClipOffset -= units;
        if (!updatingBars) UpdateBars();
    }

    /// <summary>One turn of the wheel; about 0.1 for each notch.</summary>
    public void Scroll(float amount)
    {
        if (pages.Alive() is { ActiveAndEnabled: true } turned)
        {
            turned.Turn(amount);
            return;
        }
        if (flying) Stop();
        speed += (MovesAlong ? new Vector2(0, -amount) : new Vector2(amount, 0)) * WheelStep * 6;
        moving = true;
    }

    /// <summary>Brings the middle of an object to the middle of the region, as far as the limits let it.</summary>
    public void CenterOn(SceneObject item, bool instantly = false)
    {
        Forget();
        var place = Owner.ToLocal(item.Position);
        var way = Panel.LocalRect.Center - new Vector2(place.X, place.Y);
        if (!MovesAcross) way.X = 0;
        if (!MovesAlong) way.Y = 0;
        way += Excess(way);
        Stop();
        if (instantly)
        {
            MoveBy(way);
            return;
        }
        target = Place + way;
        (flying, moving) = (true, true);
    }

    /// <summary>Back inside the limits at once.</summary>
    public void KeepInside()
    {
        MoveBy(Excess(default));
        if (!updatingBars) UpdateBars();
    }

    public void Stop()
    {
        speed = default;
        flying = moving = false;
    }

    Vector2 Place => new(Owner.LocalPosition.X, Owner.LocalPosition.Y);

    void Forget() => boundsPass = -1;

    internal void Hold(bool down)
    {
        held = down;
        // It stands still under the finger. Without a drag it then goes on to where it was sent, or back to its end.
        if (down) speed = default;
        if (!IsDragging) return;
        IsDragging = false;
        moving = true;
        if (!Momentum) speed = default;
        OnDragFinished.Raise(this);
    }

    internal bool CanMove(Vector2 pixels)
    {
        // A sideways wipe over an upright list belongs to somebody else, or to nobody.
        if (Movement != ScrollMovement.Both && MovesAcross != MathF.Abs(pixels.X) > MathF.Abs(pixels.Y)) return false;
        Rect view = Panel.LocalRect, all = ContentBounds;
        return !OnlyIfNeeded || MovesAcross && all.Width > view.Width + 1 || MovesAlong && all.Height > view.Height + 1;
    }

    internal void Drag(Vector2 pixels)
    {
        if (!IsDragging)
        {
            (IsDragging, flying) = (true, false);
            OnDragStarted.Raise(this);
        }
        var units = pixels / (Owner.InterfaceRoot()?.PixelsPerUnit ?? 1);
        if (!MovesAcross) units.X = 0;
        if (!MovesAlong) units.Y = 0;
        var excess = Excess(default);
        // The further it is pulled past its end, the harder it goes.
        if (excess.X != 0) units.X *= Springs ? PullPastEnd : 0;
        if (excess.Y != 0) units.Y *= Springs ? PullPastEnd : 0;
        MoveBy(units);
        if (!Springs) KeepInside();
        speed = Vector2.Lerp(speed, units / (float)Math.Max(Clock.RealDelta, 0.001), 0.4f);
    }

    protected internal override void OnSceneStart()
    {
        if (HorizontalBar != null) HorizontalBar.OnChange.Add(FollowBars);
        if (VerticalBar != null) VerticalBar.OnChange.Add(FollowBars);
        UpdateBars();
        Ui.ScreenResized += FollowWindow;
    }

    protected internal override void OnDestroyed() => Ui.ScreenResized -= FollowWindow;

    // A region of another size shows its contents from their beginning.
    void FollowWindow()
    {
        var size = Panel.LocalRect.Size;
        Panel.UpdateAnchors();
        if (Panel.LocalRect.Size == size) return;
        Forget();
        Stop();
        MoveBy(Panel.ClipOffset);
        KeepInside();
    }

    protected internal override void OnLateFrame()
    {
        float seconds = (float)Clock.RealDelta;
        if (held)
        {
            // A finger that rests before it leaves gives no momentum.
            speed *= Left(FrictionUnderFinger, seconds);
            return;
        }
        if (!moving) return;
        if (flying)
        {
            var way = target - Place;
            MoveBy(way.Length() < Near ? way : way * (1 - Left(Flight, seconds)));
            if (way.Length() < Near) End();
            return;
        }
        var back = Excess(default);
        if (back != default)
        {
            speed *= Left(FrictionPastEnd, seconds);
            MoveBy(back.Length() < Near || !Springs ? back : back * (1 - Left(SpringBack, seconds)));
        }
        MoveBy(speed * seconds);
        speed *= Left(Friction, seconds);
        if (speed.Length() < Slow && Excess(default).Length() < Near) End();
    }

    // The part that is left after some time, whatever the length of its frames.
    static float Left(float quickness, float seconds) => MathF.Exp(-quickness * seconds);

    void End()
    {
        Stop();
        OnStopped.Raise(this);
    }

    // The move that would bring the contents back inside the limits, after another move.
    Vector2 Excess(Vector2 way)
    {
        Rect view = Panel.LocalRect, all = ContentBounds;
        if (all.Width <= 0 && all.Height <= 0) return default;
        var pivot = ContentPivot.Offset();
        Vector2 back = default;
        // The region moves against the contents.
        if (MovesAcross) back.X = Back(view.X - way.X, view.Width, all.X, all.Width, pivot.X);
        if (MovesAlong) back.Y = Back(view.Y - way.Y, view.Height, all.Y, all.Height, pivot.Y);
        return back;

        static float Back(float viewStart, float viewSize, float start, float size, float pivot)
        {
            if (size <= viewSize) return viewStart + pivot * viewSize - (start + pivot * size);
            if (viewStart < start) return viewStart - start;
            return Math.Max(0, viewStart + viewSize - (start + size));
        }
    }

    void UpdateBars()
    {
        if (HorizontalBar == null && VerticalBar == null) return;
        updatingBars = true;
        Rect view = Panel.LocalRect, all = ContentBounds;
        var place = NormalizedPosition;
        Update(HorizontalBar, place.X, all.Width <= 0 ? 1 : view.Width / all.Width);
        Update(VerticalBar, place.Y, all.Height <= 0 ? 1 : view.Height / all.Height);
        updatingBars = false;

        static void Update(ScrollBar? bar, float value, float part)
        {
            if (bar == null) return;
            // No bar where there is nothing to scroll.
            bar.Owner.Active = part < 1;
            bar.ShownPart = part;
            bar.SetSilently(value);
        }
    }

    void FollowBars()
    {
        if (updatingBars) return;
        updatingBars = true;
        NormalizedPosition = new(HorizontalBar.Alive()?.Value ?? 0, VerticalBar.Alive()?.Value ?? 0);
        updatingBars = false;
    }
}
