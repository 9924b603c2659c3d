/*
 * Runs a state machine over animation clips: parameter values decide which state is current, and
 * that state's clip moves the owner. Prepare copies the start values out of Setup and enters the
 * first state; OnEnabled lists the animator with MotionLoop, which calls Step once per frame. Step
 * advances the clip first and then looks for transitions that hold, and Enter switches to the
 * state they name. Setup is only read here, while values, state and stateTime belong to this
 * animator.
 */
namespace Glow;

/// <summary>Plays the clips of its states on scaled time. The game sets parameters, and they lead from state to state.</summary>
public sealed class Animator : Component
{
    public AnimatorSetup? Setup;
    public float Speed = 1;

    /// <summary>
    /// Keyed by state name, so a state's tracks are bound on its first entry and reused on later
    /// ones.
    /// </summary>
    readonly Dictionary<string, ClipRun> runs = [];
    float[] values = [];
    AnimatorState? state;
    ClipRun? run;
    /// <summary>
    /// Counts clip seconds, upward even when the clip runs backward, and on past its length when it
    /// loops.
    /// </summary>
    double stateTime;
    bool listed, prepared;

    public IReadOnlyList<AnimatorParameter> Parameters => Setup?.Parameters ?? [];

    public string CurrentState => state?.Name ?? "";

    /// <summary>Seconds that the clip of the present state takes at its speed.</summary>
    public float CurrentLength => state?.Clip is { } clip ? clip.Length / Math.Max(MathF.Abs(state.Speed * Speed), 0.0001f) : 0;

    public AnimationClip? FindClip(string name)
    {
        foreach (var known in Setup?.States ?? [])
            if (known.Clip?.Name == name) return known.Clip;
        return null;
    }

    public bool Has(string parameter) => Setup?.Parameters.Exists(known => known.Name == parameter) ?? false;

    public void SetBool(string name, bool value) => Set(name, ParameterKind.Bool, value ? 1 : 0);
    public void SetWhole(string name, int value) => Set(name, ParameterKind.Whole, value);

    /// <summary>Stays set until a transition uses it.</summary>
    public void SetTrigger(string name) => Set(name, ParameterKind.Trigger, 1);

    /// <summary>Goes to the state at once, at a part of its clip.</summary>
    public void Play(string stateName, float progress = 0)
    {
        Prepare();
        if (Setup?.States.Find(known => known.Name == stateName) is { } next) Enter(next, progress);
        else Log.Warning($"Animator: no state '{stateName}'.", this);
    }

    protected internal override void OnEnabled()
    {
        Prepare();
        if (!listed) MotionLoop.Current.Add(this);
        listed = true;
    }

    internal bool Step()
    {
        // Clearing the flag lets the next OnEnabled add the animator again; one switched off and
        // on between two steps is still listed and isn't added twice.
        if (IsDestroyed || !ActiveAndEnabled) return listed = false;
        if (state == null) return true;
        float delta = (float)Clock.ScaledDelta * Speed * state.Speed;
        stateTime += Math.Abs(delta);
        run?.Advance(delta, run.Clip.Loop);
        if (!IsDestroyed) FollowTransitions();
        return true;
    }

    void FollowTransitions()
    {
        // A few in one frame may lead on at once; a ring of them must not hold the game.
        for (int i = 0; i < 4 && FindTransition() is { } transition; i++)
        {
            // The trigger is used up before the next round, or it could carry the animator through
            // two transitions in one frame.
            if (Index(transition.Parameter) is >= 0 and var used && Setup!.Parameters[used].Kind == ParameterKind.Trigger) values[used] = 0;
            if (FindState(transition.To) is not { } next) return;
            Enter(next, 0);
        }
    }

    // No lambda: it would cost memory in every frame, also where nothing leads on.
    AnimatorState? FindState(string name)
    {
        foreach (var known in Setup!.States)
            if (known.Name == name) return known;
        return null;
    }

    AnimatorTransition? FindTransition()
    {
        var transitions = Setup!.Transitions;
        for (int i = 0; i < transitions.Count; i++)
        {
            var transition = transitions[i];
            // An empty From fits every state but the target itself, or the transition would keep
            // entering its own state again.
            if (transition.From == "" ? transition.To == state!.Name : transition.From != state!.Name) continue;
            // With a 2 second clip at speed 2 this opens after 1 second of scaled time; a state
            // without clip counts as ended at once.
            if (transition.AtEnd && stateTime < (state.Clip?.Length ?? 0) - ClockState.Tolerance) continue;
            // Without a parameter only AtEnd can let it through, so a transition with neither
            // never fires.
            if (transition.Parameter == "" ? transition.AtEnd : Holds(transition)) return transition;
        }
        return null;
    }

    bool Holds(AnimatorTransition transition)
    {
        int index = Index(transition.Parameter);
        if (index < 0) return false;
        return transition.Comparison switch
        {
            Comparison.Is => values[index] == transition.Value,
            Comparison.IsNot => values[index] != transition.Value,
            Comparison.Above => values[index] > transition.Value,
            _ => values[index] < transition.Value,
        };
    }

    void Enter(AnimatorState next, float progress)
    {
        (state, run, stateTime) = (next, null, 0);
        if (next.Clip == null) return;
        if (!runs.TryGetValue(next.Name, out run)) runs[next.Name] = run = new(next.Clip, Owner);
        stateTime = next.Clip.Length * progress;
        // A backward state starts from the far end: progress 0.25 of a 4 second clip stands at 3,
        // while stateTime is 1.
        run.Restart(next.Speed < 0 ? next.Clip.Length * (1 - progress) : next.Clip.Length * progress);
    }

    // Parameters may be set before the object was ever active.
    void Prepare()
    {
        if (prepared || Setup == null) return;
        prepared = true;
        values = new float[Setup.Parameters.Count];
        for (int i = 0; i < values.Length; i++) values[i] = Setup.Parameters[i].Value;
        if (Setup.States.Count > 0) Enter(Setup.States[0], 0);
    }

    int Index(string name)
    {
        var parameters = Setup!.Parameters;
        for (int i = 0; i < parameters.Count; i++)
            if (parameters[i].Name == name) return i;
        return -1;
    }

    void Set(string name, ParameterKind kind, float value)
    {
        // Must come first: it sizes values, and copying the start values later would overwrite the
        // one set here.
        Prepare();
        int index = Setup == null ? -1 : Index(name);
        if (index >= 0 && Setup!.Parameters[index].Kind == kind) values[index] = value;
        else Log.Warning(index < 0 ? $"Animator: no parameter '{name}'." : $"Animator: '{name}' is no {kind}.", this);
    }
}
