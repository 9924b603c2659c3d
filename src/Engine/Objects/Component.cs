using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Glow;

/// <summary>
/// One idea added to a scene object. The engine calls the hooks below; override what you need.
/// A constructor sets defaults only and takes nothing, or one info record that all copies share.
/// </summary>
public abstract class Component : Entity
{
    ComponentKind? kind;
    SceneObject? owner;
    bool enabled = true;

    internal ComponentKind ComponentKind
    {
        get => kind ??= ComponentKind.Of(GetType());
        set => kind = value;
    }

    /// <summary>The record that the constructor took.</summary>
    internal object? Info;

    /// <summary>Hook order, then age.</summary>
    internal long Rank;

    /// <summary>Counts the components that entered the scenes.</summary>
    internal long Age => Rank & (1L << 40) - 1;

    internal ulong Rosters;

    /// <summary>Its place among the scene's components of its kind.</summary>
    internal int KindSlot = -1;

    internal bool WasCreated, IsOn, WaitsForStart, WasStarted, IsEntering, IsLeaving, HasEnded;

    /// <summary>Its routines and delayed calls ended with it, and no more can begin.</summary>
    internal bool HasStopped;

    internal Routine? FirstRoutine;
    internal int DelayedCalls;
    internal HoldSlot? FirstHold;

    public SceneObject Owner
    {
        // Short enough to stand wherever it is used, for nobody is asked more often.
        get => IsDestroyed || owner is not { } present ? ThrowWithoutOwner() : present;
        internal set => owner = value;
    }

    [DoesNotReturn]
    SceneObject ThrowWithoutOwner()
    {
        if (IsDestroyed) ThrowDestroyed();
        throw new InvalidOperationException($"{GetType().Name} belongs to no object yet: constructors set defaults only.");
    }

    public override string Name
    {
        get => owner?.Name ?? "";
        set => Owner.Name = value;
    }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (IsDestroyed) ThrowDestroyed();
            if (enabled == value) return;
            enabled = value;
            // While its object enters the scene, the hooks come in their turn.
            if (owner?.World is not { } world || IsEntering) return;
            if (value) world.SwitchOn(this);
            else world.SwitchOff(this);
        }
    }

    /// <summary>Enabled, and on an object that is active in its tree.</summary>
    public bool ActiveAndEnabled => enabled && !IsDestroyed && owner is { ActiveInTree: true };

    public T? Get<T>() where T : class => Owner.Get<T>();
    public T? InChildren<T>(bool inactiveToo = false) where T : class => Owner.InChildren<T>(inactiveToo);
    public T? InParents<T>(bool inactiveToo = false) where T : class => Owner.InParents<T>(inactiveToo);

    /// <summary>
    /// Runs the routine at once up to its first wait. It ends with this component, its object or the object's
    /// deactivation. The caller's text names it in the log.
    /// </summary>
    public RoutineHandle StartRoutine(IEnumerator routine, [CallerArgumentExpression(nameof(routine))] string name = "") =>
        Host.Current.Routines.Start(this, routine, name);

    /// <summary>Ends all routines, delayed calls and holds of this component.</summary>
    public void StopAllRoutines()
    {
        if (FirstRoutine != null) Host.Current.Routines.StopAll(this);
        if (DelayedCalls > 0) Host.Current.Delayed.CancelAll(this);
        LetGo();
    }

    /// <summary>It holds anything of the <see cref="Holds"/>.</summary>
    public bool IsHolding => FirstHold != null;

    /// <summary>Ends all holds of this component.</summary>
    public void LetGo()
    {
        while (FirstHold is { } slot) slot.Holds.End(slot);
    }

    /// <summary>Calls the method once after so many scaled seconds.</summary>
    public void CallLater(Action method, float seconds) => Host.Current.Delayed.Add(this, method, seconds);
    public void CancelCalls(Action method) => Host.Current.Delayed.Cancel(this, method);

    /// <summary>A copy of <paramref name="original"/> has got its stored values and has yet no hooks behind it.</summary>
    internal virtual void AfterCopy(Component original) { }

    /// <summary>The component has entered a scene, active or not; never on a template.</summary>
    protected internal virtual void OnAttached() { }

    /// <summary>Once, at the first activation of the object.</summary>
    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    protected internal virtual void OnDisabled() { }

    /// <summary>
    /// Once, after <see cref="OnCreated"/> and before the first <see cref="OnFrame"/>, never inside the call that made the object.
    /// </summary>
    protected internal virtual void OnSceneStart() { }

    /// <summary>Once per 1/60 s of scaled time.</summary>
    protected internal virtual void OnFixedStep() { }
    protected internal virtual void OnFrame() { }
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnImmediateGui() { }

    /// <summary>The renderer or bounds of the object came into the view of any camera.</summary>
    protected internal virtual void OnSeen() { }
    protected internal virtual void OnUnseen() { }

    protected internal virtual void OnPointerPress() { }
    protected internal virtual void OnPointerDrag() { }

    /// <summary><paramref name="over"/> tells whether the pointer is still over the object's collider.</summary>
    protected internal virtual void OnPointerRelease(bool over) { }
    protected internal virtual void OnPointerEnter() { }
    protected internal virtual void OnPointerLeave() { }

    protected internal virtual void OnChildrenChanged() { }
    protected internal virtual void OnAppPaused(bool paused) { }
    protected internal virtual void OnAppFocus(bool focused) { }
    protected internal virtual void OnAppQuit() { }

    /// <summary>At removal or scene change, for every component that had <see cref="OnCreated"/>.</summary>
    protected internal virtual void OnDestroyed() { }
}
