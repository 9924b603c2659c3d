namespace Mirelglow;

/// <summary>
/// Counts seconds down on a label, as the system's clock does. Without a time to show it can wait unseen, with a button that explains the wait.
/// </summary>
public sealed class CountDown : Component
{
    const double Rounding = 0.001;
    /// <summary>Seconds. More than that is a clock that was put right.</summary>
    const double LongestPicture = 10;

    public LabelWidget? myLabel;
    // Double: a float would lose frames of a day's countdown.
    public double myTimer = 20;
    public bool timerEnabled;
    /// <summary>Over an hour, hours and minutes only.</summary>
    public bool hideSeconds;
    /// <summary>Shown during an unseen wait.</summary>
    public Button? errorButton;
    /// <summary>Shows how much is left of <see cref="timerMaxSeconds"/>.</summary>
    public PictureWidget? fillImage;
    public float timerMaxSeconds;

    [NotStored] public bool invisibleTimerEnabled;
    /// <summary>When the time is up, and then in every frame until a new time is set or the countdown is hidden.</summary>
    [NotStored] public Action? onTimerFinished;
    /// <summary>When the program was away: the owner then looks again how much is left.</summary>
    [NotStored] public Action? syncAction;

    (int Seconds, bool InMinutes) shown = (-1, false);
    DateTime seen;

    protected override void OnCreated()
    {
        myLabel ??= Get<LabelWidget>();
        if (myLabel == null) Log.Warning("A countdown needs a label to show anything.", this);
        ShowFill(false);
    }

    /// <param name="timer">Seconds; 0 or less waits unseen instead.</param>
    /// <param name="invisibleTimeout">Seconds of the unseen wait; 0 for none.</param>
    public void SetTimer(float timer, int invisibleTimeout, bool hideSeconds, Button? errorButton)
    {
        this.hideSeconds = hideSeconds;
        this.errorButton = errorButton;
        timerEnabled = timer > 0;
        invisibleTimerEnabled = !timerEnabled && invisibleTimeout > 0;
        myTimer = timerEnabled ? timer : invisibleTimeout;
        seen = Clock.UtcNow;
        ShowFill(timerEnabled);
        errorButton?.Owner.Active = invisibleTimerEnabled;
        Show();
    }

    /// <summary>Counts down what is left, asks again whenever the program was away, and tells when nothing is.</summary>
    public void Follow(Func<float> secondsLeft, Action finished)
    {
        float left = secondsLeft();
        if (left <= 0)
        {
            finished();
            return;
        }
        SetTimer(left, 0, hideSeconds: false, null);
        syncAction = () => Follow(secondsLeft, finished);
        onTimerFinished = finished;
    }

    public void SetSyncAction(Action? sync) => syncAction = onTimerFinished = sync;

    public void ShowFill(bool value) => fillImage?.Owner.Active = value;

    protected override void OnAppPaused(bool paused) => syncAction?.Invoke();
    protected override void OnAppFocus(bool focused) => syncAction?.Invoke();

    protected override void OnFrame()
    {
        if (timerEnabled || invisibleTimerEnabled)
        {
            myTimer -= ReadPassed();
            if (fillImage != null && timerMaxSeconds > 0) fillImage.FillAmount = (float)(myTimer / timerMaxSeconds);
            timerEnabled &= myTimer > 0;
            Show();
            if (myTimer > 0) return;
        }
        else if (onTimerFinished != null) Log.Info("Timer finished - running action!");
        // Last, because it may start the next countdown.
        onTimerFinished?.Invoke();
    }

    // The real clock falls behind while pictures take longer than five frames.
    double ReadPassed()
    {
        double seconds = (Clock.UtcNow - seen).TotalSeconds;
        seen = Clock.UtcNow;
        return seconds is >= 0 and < LongestPicture ? seconds : Clock.RealDelta;
    }

    void Show()
    {
        int seconds = timerEnabled ? (int)(myTimer + Rounding) : 0;
        if (shown == (seconds, hideSeconds) || myLabel == null) return;
        shown = (seconds, hideSeconds);
        myLabel.Write(ClockText.Write(stackalloc char[ClockText.Longest], seconds, hideSeconds));
    }
}
