using System.Collections;
using System.Numerics;

namespace Mirelglow;

// The camera in the middle of a round map: it turns by swipes, with the device, or to an item.
public sealed partial class Gyro
{
    public const int SwipeMode = 1, GyroscopeMode = 2;

    /// <summary>A swipe over the whole window turns the view so far.</summary>
    const float SwipeDegrees = 110;

    /// <summary>A longer swipe takes the view over from the gyroscope.</summary>
    const float TakeOverPixels = 180;

    sealed class Choice
    {
        public int Mode;
    }

    /// <summary>0 before the first map; the player's choice holds for all maps.</summary>
    public static int mode { get => Host.Current.State<Choice>().Mode; set => Host.Current.State<Choice>().Mode = value; }

    /// <summary>Nothing turns. A map that scrolls takes no notice: guided lessons lock flat maps and never unlock them.</summary>
    [NotStored] public bool isLocked;

    /// <summary>How far a turn has come after <see cref="t"/> seconds times the speed.</summary>
    public AnimationCurve curve = AnimationCurve.Linear(0, 0, 1, 1);
    public float speed = 0.8f;
    [NotStored] public float t;
    [NotStored] public Quaternion lookOnLook;

    /// <summary>The pointer at the start of a swipe and now, in pixels.</summary>
    [NotStored] public Vector3 FirstPoint, SecondPoint;

    /// <summary>Yaw and pitch in degrees: now, and at the start of the swipe.</summary>
    [NotStored] public float xAngle, yAngle, xAngleTemp, yAngleTemp;
    [NotStored] public GyroButton? gyroButton;

    /// <summary>The share of the way to the device's attitude that each frame goes.</summary>
    public float _smoothing = 0.1f;
    [NotStored] public float _initialYAngle, _appliedGyroYAngle, _calibrationYAngle;

    /// <summary>The device's attitude in the scene's terms.</summary>
    [NotStored] public Quaternion _rawGyroRotation = Quaternion.Identity;

    bool isCalibrating;

    protected override void OnSceneStart()
    {
        if (IsMapFlat) isLocked = true;
        if (mode == 0) mode = SwipeMode;
        gyroButton = GyroButton.instance;
        gyroButton?.Show(mode);
        gyroButton?.button?.OnClick.Set(SwitchMode);
        TakeView();
        CallLater(Calibrate, 1);
    }

    /// <summary>Switches it on, whatever it is told.</summary>
    public void SetEnabled(bool value)
    {
        Enabled = true;
        Calibrate();
    }

    public void SwitchMode()
    {
        if (!GuiBase.IsUIInputAllowedForElement(nameof(GyroButton))) return;
        PopupManager.FirePopupOpenEvent(nameof(GyroButton));
        // The view that swipes have left is the one to come back to.
        if (mode != SwipeMode) Owner.Rotation = Turn.Euler(yAngle, xAngle, 0);
        mode = mode == SwipeMode ? GyroscopeMode : SwipeMode;
        gyroButton.Alive()?.Show(mode);
        TakeView();
        Calibrate();
    }

    void TakeView()
    {
        _rawGyroRotation = Owner.Rotation;
        (yAngle, xAngle) = (Owner.Angles.X, Owner.Angles.Y);
        _initialYAngle = xAngle;
    }

    void Calibrate() => StartRoutine(CalibrateYAngle());

    /// <summary>The next frame jumps to the device's attitude instead of easing to it.</summary>
    public IEnumerator CalibrateYAngle()
    {
        (isCalibrating, _calibrationYAngle) = (true, 0);
        yield return null;
        isCalibrating = false;
    }

    public void ApplyGyroRotation()
    {
        _rawGyroRotation = Turn.Euler(90, 180, 0) * Gyroscope.Attitude * Turn.Euler(0, 0, 180);
        _appliedGyroYAngle = Turn.Angles(_rawGyroRotation).Y;
    }

    public void ApplyCalibration() => _rawGyroRotation = Turn.Euler(0, -_calibrationYAngle, 0) * _rawGyroRotation;

    void BeginTurn(SceneObject target)
    {
        if (mode == GyroscopeMode) SwitchMode();
        lookOnLook = Turn.LookRotation(target.Position - Owner.Position);
    }

    public void Rotate()
    {
        if (mode == SwipeMode && Pointer.Phase == TouchPhase.Began) BeginSwipe();
        if (isLocked || IngamePopupGeneral.PopupsShown()) return;
        if (mode == GyroscopeMode) FollowDevice();
        if (mode != SwipeMode) return;
        if (rotateToItem) TurnToItem();
        else if (canBreak && Pointer.Phase == TouchPhase.Moved) Swipe();
    }

    void BeginSwipe()
    {
        FirstPoint = new Vector3(Pointer.Position, 0);
        xAngleTemp = xAngle;
        yAngleTemp = yAngle;
    }

    void Swipe()
    {
        SecondPoint = new Vector3(Pointer.Position, 0);
        var degrees = (SecondPoint - FirstPoint) * SwipeDegrees / Screen.Width;
        xAngle = xAngleTemp - degrees.X;
        yAngle = yAngleTemp + degrees.Y;
        Owner.Rotation = Turn.Euler(yAngle, xAngle, 0);
    }

    void FollowDevice()
    {
        ApplyGyroRotation();
        ApplyCalibration();
        Owner.Rotation = Turn.Slerp(Owner.Rotation, _rawGyroRotation, isCalibrating ? 1 : _smoothing);
        if (Pointer.Phase == TouchPhase.None || Pointer.OverInterface) return;
        if (Pointer.Phase == TouchPhase.Began) BeginSwipe();
        else if (Pointer.Phase == TouchPhase.Moved && Vector2.Distance(Pointer.Position, FirstPoint.AsVector2()) > TakeOverPixels)
            SwitchMode();
    }

    void TurnToItem()
    {
        t += (float)Clock.ScaledDelta;
        Owner.Rotation = Turn.Slerp(Owner.Rotation, lookOnLook, curve.Evaluate(t * speed));
        TakeView();
        if (Turn.AngleBetween(Owner.Rotation, lookOnLook) == 0) Arrive();
    }
}
