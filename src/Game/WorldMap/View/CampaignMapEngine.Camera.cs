using System.Numerics;

namespace Mirelglow;

// Where the camera may stand, how much it sees, and its way to a target.
public sealed partial class CampaignMapEngine
{
    const float Arrived = 0.0001f;

    /// <summary>World units that stay between a thing that is shown and the window's side.</summary>
    const float SideMargin = 1;

    public MapScrollType mapScrollType;

    /// <summary>The ends of a <see cref="MapVolume._3D"/> map.</summary>
    public SceneObject? leftCameraBorder, rightCameraBorder;

    /// <summary>How much closer than the whole map a zooming one begins.</summary>
    public float defaultScrollZoom = 2;

    /// <summary>Limits the window's width by height in the camera's size.</summary>
    public float MaxRatio = 1;

    /// <summary>The wheel's zoom, 0.1 to 2.</summary>
    [NotStored] public float cameraScale = 1;

    /// <summary>How fast the camera catches up with a target, for each second.</summary>
    public float scrollSpeed = 15;

    /// <summary>Above 0 the camera takes this long to a target instead, and starts and stops softly.</summary>
    public float easedScrollSeconds;

    /// <summary>For maps that are composed round their middle: the view leaves that only as far as it must to show a thing.</summary>
    public bool keepsToMiddle;

    /// <summary>The target while the camera is on its way, and where it lay from the start.</summary>
    [NotStored] public Vector2? scrollTo;
    [NotStored] public Vector2 scrollToDirection;

    float scrolledSeconds;

    static Vector2 ViewSize => new(UIUtils.GetCameraWidth(), UIUtils.GetCameraHeight());
    Vector2 MapSize => combinedBounds.Size.AsVector2();

    /// <summary>Greater than <see cref="MaxScrollPos"/> where the view is larger than the map.</summary>
    public Vector2 MinScrollPos => ScrollEnd(combinedBounds.Min.AsVector2() + ViewSize / 2, leftCameraBorder);
    public Vector2 MaxScrollPos => ScrollEnd(combinedBounds.Max.AsVector2() - ViewSize / 2, rightCameraBorder);

    Vector2 ScrollEnd(Vector2 flat, SceneObject? border) => mapVolume switch
    {
        MapVolume._2D => flat,
        MapVolume._3D when border != null => border.Position.AsVector2(),
        _ => Vector2.Zero,
    };

    public Vector2 GetCurrentPosAbsolute() => Camera.Main?.Owner.Position.AsVector2() ?? Vector2.Zero;

    /// <summary>0 to 1 between the ends; 0 where the map does not scroll.</summary>
    public Vector2 GetScrollPercent()
    {
        var share = (GetCurrentPosAbsolute() - MinScrollPos) / (MaxScrollPos - MinScrollPos);
        return new(NumberOrZero(share.X), NumberOrZero(share.Y));
    }

    /// <summary>The share of the map that is in view.</summary>
    public Vector2 GetScreenSizePercent() => ViewSize / MapSize;

    public void ScrollCameraBy(Vector2 d) => SetScrollAbsolute(GetCurrentPosAbsolute() + d, updateScrollBars: true);

    public void SetScrollPercent(float? x, float? y, bool updateScrollBars)
    {
        Vector2 min = MinScrollPos, max = MaxScrollPos;
        SetScrollAbsolute(x is { } across ? Calc.Lerp(min.X, max.X, across) : null,
            y is { } up ? Calc.Lerp(min.Y, max.Y, up) : null, updateScrollBars);
    }

    public void SetScrollAbsolute(Vector2 pos, bool updateScrollBars) => SetScrollAbsolute(pos.X, pos.Y, updateScrollBars);

    /// <summary>Moves the camera as far as the map lets it; a side that is not given stays.</summary>
    public void SetScrollAbsolute(float? x, float? y, bool updateScrollBars)
    {
        if (Camera.Main is not { } camera) return;
        var now = camera.Owner.Position;
        SetCameraPosition(new Vector3(Reachable(x, y, now.AsVector2()), now.Z));
        if (!updateScrollBars || WorldMapLogic.instance is not { } logic) return;
        var share = GetScrollPercent();
        logic.ignoreCallbacks = true;
        WorldMapLogic.SetHorizontalScrollValue(share.X);
        WorldMapLogic.SetVerticalScrollValue(1 - share.Y);
        logic.ignoreCallbacks = false;
    }

    Vector2 Reachable(Vector2 place) => Reachable(place.X, place.Y, place);

    Vector2 Reachable(float? x, float? y, Vector2 otherwise)
    {
        Vector2 min = MinScrollPos, max = MaxScrollPos, middle = combinedBounds.Center.AsVector2();
        bool centersSmallMap = mapScrollType is MapScrollType.Both or MapScrollType.BothVertical or MapScrollType.Fill;
        return new(
            mapScrollType == MapScrollType.Vertical || centersSmallMap && max.X < min.X ? middle.X : Between(x, min.X, max.X, otherwise.X),
            mapScrollType == MapScrollType.Horizontal || centersSmallMap && max.Y < min.Y
                ? middle.Y
                : Between(y, min.Y, max.Y, otherwise.Y));

        static float Between(float? value, float end, float otherEnd, float otherwise) =>
            NumberOrZero(value is { } given ? Calc.Clamp(given, Math.Min(end, otherEnd), Math.Max(end, otherEnd)) : otherwise);
    }

    static float NumberOrZero(float value) => float.IsFinite(value) ? value : 0;

    public void SetCameraPosition(Vector3 position)
    {
        if (mapVolume != MapVolume._3DMap && Camera.Main is { } camera && camera.Owner.Position != position)
            camera.Owner.Position = position;
    }

    public void SetCameraSize(float size)
    {
        if (mapVolume != MapVolume._3DMap && Camera.Main is { } camera) camera.Size = size;
    }

    /// <summary>Gives the camera the size that the kind of scrolling asks for.</summary>
    public void Resize()
    {
        float aspect = ScreenSizeListener.GetScreenKoef();
        float byHeight = MapSize.Y / 2, byWidth = MapSize.X / 2 / Math.Min(MaxRatio, aspect);
        switch (mapScrollType)
        {
            case MapScrollType.Horizontal: SetCameraSize(byHeight); break;
            case MapScrollType.Vertical: SetCameraSize(byWidth); break;
            case MapScrollType.Both: SetCameraSize(Zoomed(byHeight)); break;
            case MapScrollType.BothVertical: SetCameraSize(Zoomed(byWidth)); break;
            case MapScrollType.Fill: SetCameraSize(byHeight / Math.Max(MaxRatio, aspect)); break;
        }

        float Zoomed(float whole) => Math.Min(whole, Math.Max(1, whole / defaultScrollZoom * cameraScale));
    }

    public void JumpToObject(SceneObject target) => SetScrollAbsolute(ViewOn(target), updateScrollBars: true);

    Vector2 ViewOn(SceneObject target)
    {
        var place = target.Position.AsVector2();
        float reach = Math.Max(0, ViewSize.X / 2 - SideMargin);
        return keepsToMiddle ? place with { X = Math.Clamp(combinedBounds.Center.X, place.X - reach, place.X + reach) } : place;
    }

    /// <summary>Sends the camera on its way to the object; the player's hand has no say until it is there.</summary>
    public void ScrollToObject(SceneObject target)
    {
        Log.Info("Scrolling to object: " + target.Name);
        var goal = Reachable(ViewOn(target));
        var way = goal - GetCurrentPosAbsolute();
        if (way.Length() > Arrived)
        {
            scrollTo = goal;
            scrollToDirection = way;
            scrolledSeconds = 0;
        }
    }

    /// <summary>One frame of the way. False once the camera is there.</summary>
    bool Approach(Vector2 target, float seconds)
    {
        // The window may have grown since: a target beyond the new ends would never be reached.
        var goal = Reachable(target);
        var way = goal - GetCurrentPosAbsolute();
        scrolledSeconds += seconds;
        bool isThere = easedScrollSeconds > 0
            ? scrolledSeconds >= easedScrollSeconds
            : Vector2.Dot(way, scrollToDirection) < 0 || way.Length() < Arrived;
        if (isThere)
        {
            (scrollTo, velocity) = (null, Vector2.Zero);
            SetScrollAbsolute(goal, updateScrollBars: true);
        }
        else if (easedScrollSeconds > 0)
        {
            float left = 1 - ValueTween.Eased(ValueEase.SineInOut, scrolledSeconds / easedScrollSeconds);
            SetScrollAbsolute(goal - scrollToDirection * left, updateScrollBars: true);
        }
        else
        {
            velocity = Calc.Lerp(velocity, way / seconds, seconds * scrollSpeed);
            ScrollCameraBy(velocity * seconds);
        }
        return !isThere;
    }

    /// <summary>Where the camera's ray through a point of the window meets the plane of its near distance.</summary>
    public Vector3 GetWorldPositionOnMainCameraPlane(Vector3 screenPosition)
    {
        if (Camera.Main is not { } camera) return default;
        var ray = camera.ScreenRay(screenPosition.AsVector2());
        return ray.Direction.Z == 0 ? ray.Origin : ray.At((camera.Near - ray.Origin.Z) / ray.Direction.Z);
    }
}
