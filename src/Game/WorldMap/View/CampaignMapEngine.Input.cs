using System.Numerics;

namespace Mirelglow;

// The player's hand on the map: tap, drag, flick, wheel and keys.
public sealed partial class CampaignMapEngine
{
    /// <summary>Of an upright window's width: a press that strays further is a drag.</summary>
    const float TapShare = 0.05f, UprightAspect = 9f / 16;

    /// <summary>World units for each second: a fast glide loses little of its speed, a slow one much, and the last of it ends.</summary>
    const float FastSpeed = 3, RestSpeed = 0.005f;
    const float FastFriction = 1, SlowFriction = 5;
    const float WheelSpeed = 30, KeyAcceleration = 100;

    /// <summary>A hand that rests for so many frames before it lets go flicks nothing.</summary>
    const int FramesOfRest = 3;

    sealed class Listeners
    {
        public Action<Campaign, int>? SelectLevel;
    }

    /// <summary>A level button was tapped: the campaign, and the level's number in it.</summary>
    public static event Action<Campaign, int> OnSelectLevel
    {
        add => Host.Current.State<Listeners>().SelectLevel += value;
        remove => Host.Current.State<Listeners>().SelectLevel -= value;
    }

    /// <summary>The map hears taps, drags and keys. The story switches it off for a while.</summary>
    [NotStored] public bool activeClickable = true;

    /// <summary>Of the glide, in world units for each second.</summary>
    [NotStored] public Vector2 velocity;

    /// <summary>A press on the map is being followed.</summary>
    [NotStored] public bool pressed;

    /// <summary>The pointer in the last frame and at the press, in pixels.</summary>
    [NotStored] public Vector3 prevPos, startPos;
    [NotStored] public int zeroCount;

    /// <summary>The level button or other button of the map on which the press began.</summary>
    [NotStored] public Component? pressedButton;

    /// <summary>The last press has strayed too far for a tap, though it may have come back since.</summary>
    bool wasDragged;

    /// <summary>For a press that ends now: it has moved nothing, the story lets the map hear it, and nothing has come between.</summary>
    public bool IsTap => !wasDragged && activeClickable && !Pointer.OverInterface;

    static Vector3 PointerPlace => new(Pointer.Position, 0);

    // The story holds the view still while it shows something.
    static bool IsViewHeld => Gyro.instance is { scrollsFlatMap: true, canBreak: false };

    protected override void OnPointerPress() => BeginPress();

    /// <summary>A press on a flat map. Whatever lies on the map with a collider of its own hands its presses on to this.</summary>
    public void BeginPress()
    {
        if (!BeginDrag()) return;
        foreach (var collider in Colliders.At(GetWorldPositionOnMainCameraPlane(PointerPlace))) SetPressedButton(collider.Owner);
    }

    /// <summary>A press that can move a flat map, but is no tap on what stands there.</summary>
    public bool BeginDrag()
    {
        if (mapVolume is MapVolume._3DMap or MapVolume._360Map || scrollTo != null || IngamePopupGeneral.PopupsShown()) return false;
        ResetPress();
        return true;
    }

    /// <summary>A press on a button of a round map.</summary>
    public void OnMouse3DColliders(SceneObject obj)
    {
        if (mapVolume != MapVolume._360Map) return;
        ResetPress();
        SetPressedButton(obj);
    }

    void ResetPress()
    {
        pressed = true;
        prevPos = startPos = PointerPlace;
        velocity = Vector2.Zero;
        scrollTo = null;
        pressedButton = null;
        wasDragged = false;
    }

    public Component? SetPressedButton(SceneObject obj) =>
        pressedButton = obj.Get<CustomMapButton>() ?? obj.Get<LevelButtonNew>() ?? pressedButton;

    protected override void OnFrame()
    {
        float seconds = (float)Clock.ScaledDelta;
        if (seconds <= 0 || scrollTo is { } target && Approach(target, seconds) || Pointer.IsDown()) return;
        Glide(seconds);
        if (IngamePopupGeneral.PopupsShown() || !activeClickable || IsViewHeld) return;
        Push(TurnWheel(Pointer.Wheel * WheelSpeed) + (Held(Key.PageUp) - Held(Key.PageDown)) * KeyAcceleration * seconds);
        if (Utils.GetKeyDown(Key.Home)) JumpToEnd(1);
        if (Utils.GetKeyDown(Key.End)) JumpToEnd(0);

        static int Held(Key key) => Keys.IsDown(key) ? 1 : 0;
    }

    void Glide(float seconds)
    {
        var wanted = GetCurrentPosAbsolute() + velocity * seconds;
        SetScrollAbsolute(wanted, updateScrollBars: true);
        // Speed that piled up against an end would have to be worked off before the map moved the other way.
        var stopped = Vector2.Abs(wanted - GetCurrentPosAbsolute());
        velocity = new(stopped.X > Arrived ? 0 : velocity.X, stopped.Y > Arrived ? 0 : velocity.Y);
        float speed = velocity.Length();
        velocity = speed < RestSpeed ? Vector2.Zero : velocity * (1 - (speed > FastSpeed ? FastFriction : SlowFriction) * seconds);
    }

    /// <summary>Zooms, or answers the speed that the turn gives.</summary>
    float TurnWheel(float turn)
    {
        if (turn == 0) return 0;
        switch (mapScrollType)
        {
            case MapScrollType.None or MapScrollType.Vertical: return turn;
            case MapScrollType.Horizontal: return -turn;
            case MapScrollType.Both or MapScrollType.BothVertical:
                cameraScale = Math.Clamp(cameraScale * MathF.Pow(2, -0.1f * turn), 0.1f, 2);
                FitToScreen();
                return 0;
            case MapScrollType.Fill:
                FitToScreen();
                return -turn;
            default:
                Log.Error("new scroll type:" + mapScrollType);
                return 0;
        }
    }

    static void FitToScreen()
    {
        if (WorldMapLogic.instance is { } logic) logic.ResizeScreen();
        else Log.Error("World map logic instance not found!");
    }

    void Push(float speed) => velocity += mapScrollType switch
    {
        MapScrollType.Horizontal => new Vector2(speed, 0),
        MapScrollType.Fill => ScreenSizeListener.GetScreenKoef() < MapSize.X / MapSize.Y ? new Vector2(speed, 0) : new Vector2(0, -speed),
        _ => new Vector2(0, speed),
    };

    void JumpToEnd(float end)
    {
        SetScrollPercent(keepsToMiddle ? 0.5f : end, end, updateScrollBars: true);
        velocity = Vector2.Zero;
    }

    protected override void OnLateFrame()
    {
        if (!pressed) return;
        if (scrollTo != null || !activeClickable)
        {
            // A press that the story cut short must not become a tap when the map hears again.
            pressed = false;
            return;
        }
        wasDragged |= Vector3.Distance(startPos, PointerPlace) > TapShare * Math.Min(Screen.Width, Screen.Height * UprightAspect);
        // Also in the frame of the release: a whole stroke may lie between two pictures.
        pressed = Pointer.IsDown();
        if (pressed || prevPos != PointerPlace) Drag((float)Clock.ScaledDelta);
        if (Pointer.WentUp() && IsTap && pressedButton.Alive() is { } button) Tap(button);
    }

    void Drag(float seconds)
    {
        var way = (prevPos - PointerPlace).AsVector2() * UIUtils.GetCameraHeight() / Screen.Height;
        prevPos = PointerPlace;
        if (IsViewHeld || seconds <= 0) return;
        ScrollCameraBy(way);
        zeroCount = way.LengthSquared() < Arrived ? zeroCount + 1 : 0;
        if (zeroCount is 0 or >= FramesOfRest) velocity = way / seconds;
    }

    void Tap(Component button)
    {
        velocity = Vector2.Zero;
        if (WorldMapLogic.instance is { scrollToLevelOnClick: true }) ScrollToObject(button.Owner);
        if (button is LevelButtonNew level) Select(level);
        else if (button is CustomMapButton custom && GuiBase.IsUIInputAllowedForElement(custom.GetType().Name)) custom.OnMouseDownCustom();
    }

    static void Select(LevelButtonNew button)
    {
        if (button.currentLevel?.levelParameters is not { } place)
        {
            Log.Error("Null level: " + button.levelIndex);
            return;
        }
        Host.Current.State<Listeners>().SelectLevel?.Invoke(place.campaign, place.index);
        if (IngamePopupGeneral.PopupsShown()) return;
        GuiBase.TryShowDifficultySelectorPopup(CampaignLevelIndex.ConvertLevelConfig(button.currentLevel), loadMenuOnCancel: false, null);
        ProgressLogic.LevelStartKind = EStatisticLevelStartKind.LevelButton;
    }
}
