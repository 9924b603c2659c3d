namespace Glow;

public enum PlayStyle
{
    Once = 0,
    Loop = 1,
    PingPong = 2,
}

/// <summary>
/// Moves one property of its object from a start to an end value. Starting the same kind again on an object
/// takes over the running tween and goes on from where the object stands.
/// </summary>
public abstract class Tween : Component
{
    public EaseMethod Method;

    /// <summary>Applied to the eased factor.</summary>
    public AnimationCurve? Curve;
    public bool SteeperCurves;
    public PlayStyle Style;

    /// <summary>In seconds.</summary>
    public float Duration = 1;

    /// <summary>Seconds before the motion begins; the start value is held meanwhile.</summary>
    public float Delay;

    /// <summary>Popups move while the game stands still, so tweens run on real time unless this is set.</summary>
    public bool ScaledTime;
    public int Group;

    /// <summary>Gets <see cref="FinishMessage"/> at the end, with this tween as argument.</summary>
    public SceneObject? Receiver;
    public string FinishMessage = "";

    // A copy of an object takes its present look, not the motion that code has given it.
    [Stored] bool startedByCode;

    double progress, delayLeft;
    bool begun, backward, listed;

    /// <summary>Handlers that run once belong to one motion: the next one drops them. The others stay.</summary>
    public HandlerList OnFinished { get; } = new();

    /// <summary>
    /// Finds the tween of this kind on the object or adds one, rewinds and starts it from the current value, with nothing left
    /// of what the last motion was told. Set the end value next; nothing is shown before that.
    /// </summary>
    /// <param name="keepHandlers">Who waits for the end of the running motion waits for this one's.</param>
    public static T Begin<T>(SceneObject target, float duration, bool keepHandlers = false) where T : Tween, new()
    {
        var tween = FindOrAdd<T>(target);
        if (!keepHandlers) tween.OnFinished.ClearOnce();
        tween.Method = EaseMethod.Linear;
        tween.Curve = null;
        tween.Receiver = null;
        tween.ScaledTime = false;
        tween.SteeperCurves = false;
        tween.Duration = duration;
        tween.Delay = 0;
        tween.Style = PlayStyle.Once;
        tween.startedByCode = true;
        tween.SetStartToCurrentValue();
        tween.Rewind(backward: false);
        tween.Enabled = true;
        return tween;
    }

    /// <summary>The tween of exactly this kind on the object.</summary>
    protected static T FindOrAdd<T>(SceneObject target) where T : Tween, new()
    {
        foreach (var component in target.Components)
            if (component.GetType() == typeof(T) && !component.IsCondemned) return (T)component;
        return target.Add<T>();
    }

    /// <summary>For start operations, once the end value is set: without a duration the end is applied at once.</summary>
    protected void ApplyEndIfInstant()
    {
        if (Duration <= 0) Sample(1, true);
    }

    /// <summary>Goes on from the present factor in the given direction.</summary>
    public virtual void Play(bool forward)
    {
        backward = !forward;
        Enabled = true;
    }

    public void PlayForward() => Play(true);

    /// <summary>Back to where the motion begins in its present direction, and shows that.</summary>
    public void Reset()
    {
        Rewind(backward);
        Sample((float)progress, false);
    }

    /// <summary>Applies the value of a raw factor at once.</summary>
    public void Sample(float factor, bool finished)
    {
        float eased = Easing.Apply(Method, factor, SteeperCurves);
        OnUpdate(Curve == null ? eased : Curve.Evaluate(eased), finished);
    }

    /// <summary>Applies an eased factor, which may leave 0..1.</summary>
    protected abstract void OnUpdate(float factor, bool isFinished);

    public virtual void SetStartToCurrentValue() { }
    public virtual void SetEndToCurrentValue() { }

    protected internal override void OnAttached()
    {
        if (!startedByCode) return;
        startedByCode = false;
        Enabled = false;
    }

    protected internal override void OnEnabled()
    {
        if (!listed) MotionLoop.Current.Add(this);
        listed = true;
    }

    void Rewind(bool backward)
    {
        this.backward = backward;
        progress = backward ? 1 : 0;
        begun = false;
    }

    /// <summary>Shows the start value of a tween that was begun after this frame's motion step.</summary>
    internal void HoldStart()
    {
        if (!begun && ActiveAndEnabled) Start();
    }

    void Start()
    {
        begun = true;
        delayLeft = Delay;
        if (Duration > 0 || Delay > 0) Sample((float)progress, false);
    }

    /// <summary>False when the tween has left the list of running ones.</summary>
    internal bool Step()
    {
        if (IsDestroyed || !ActiveAndEnabled) return listed = false;
        try { Move(); }
        catch (Exception failure)
        {
            // It would fail in every frame. Whoever waits for its end goes on.
            Log.Exception(failure, this);
            if (!IsDestroyed) End();
        }
        return true;
    }

    void Move()
    {
        double delta = ScaledTime ? Clock.ScaledDelta : Clock.RealDelta;
        if (!begun)
        {
            Start();
            delta = 0;
        }
        if (delayLeft > 0)
        {
            delayLeft -= delta;
            if (delayLeft > ClockState.Tolerance)
            {
                Sample((float)progress, false);
                return;
            }
            delta = -delayLeft;
            delayLeft = 0;
        }
        double left = (backward ? progress : 1 - progress) * Duration - delta;
        if (left > ClockState.Tolerance)
        {
            if (delta > 0) Advance(left / Duration);
        }
        else if (Style == PlayStyle.Once || Duration <= 0)
        {
            progress = backward ? 0 : 1;
            Sample((float)progress, true);
            End();
        }
        else
        {
            Turn(-left);
        }
    }

    void Advance(double leftPart)
    {
        progress = backward ? leftPart : 1 - leftPart;
        Sample((float)progress, false);
    }

    // Loops carry the time past their end over, so they keep their beat.
    void Turn(double past)
    {
        if (Style == PlayStyle.PingPong) backward = !backward;
        Advance(1 - Math.Clamp(past / Duration, 0, 1));
    }

    void End()
    {
        startedByCode = false;
        // Off before the handlers run: one of them may start the tween again.
        Enabled = false;
        OnFinished.Raise(this);
        if (Receiver != null && FinishMessage != "") Receiver.CallByName(FinishMessage, this);
    }
}
