using System.Reflection;

namespace Glow;

/// <summary>
/// All that one run of a game can change. It runs one frame when asked, with the time, the input and the seed
/// that it is given: a window drives it, and so does a test. It belongs to the thread that made it, so hosts run side by side.
/// </summary>
public sealed partial class Host : IDisposable
{
    [ThreadStatic] static Host? ofThread;

    /// <summary>For the work that the host's thread gives to others.</summary>
    static readonly AsyncLocal<Host?> ofWork = new();

    readonly Thread mainThread = Thread.CurrentThread;
    readonly List<object?> states = [];
    readonly Stack<int> beingMade = new();
    bool hasEnded;

    public Host(IPlatform platform, int seed = 0)
    {
        if (ofThread != null) throw new InvalidOperationException("A host runs already: dispose it first.");
        ofThread = ofWork.Value = this;
        Platform = platform;
        Log = new LogBook { IsQuiet = true };
        Screen = platform.Screen;
        Rules = new RandomSource(seed);
        Effects = new RandomSource(~seed);
        Clock = new ClockState();
        World = new World();
        Routines = new Routines(Clock);
        Delayed = new DelayedCalls(Clock);
        Stage = new SceneList();
        Steps = new FrameSteps();
        Pointer = new PointerState();
        Keys = new KeyState();
        Assets = new AssetStore();
        Steps.Add(FrameStep.Transfers, RunServices);
        Stage.Loaded += (_, _) => Store.Save();
        try
        {
            Prepare?.Invoke(this);
        }
        catch
        {
            // Nobody will dispose a host that was never made.
            Leave();
            throw;
        }
    }

    public static Host? Running => ofThread ?? ofWork.Value;

    // Asked for thousands of times a frame, so the usual way is short enough to stand wherever it is used.
    public static Host Current => ofThread ?? OfWork();

    static Host OfWork() => ofWork.Value ?? throw new InvalidOperationException("No host runs: start one before you touch the game.");

    public IPlatform Platform { get; }
    public RandomSource Rules { get; }
    public RandomSource Effects { get; }
    public ClockState Clock { get; }
    public World World { get; }
    public SceneList Stage { get; }

    /// <summary>Where layers such as tweens, layout and drawing enter their part of the frame.</summary>
    public FrameSteps Steps { get; }
    public PointerState Pointer { get; }
    public KeyState Keys { get; }
    public AssetStore Assets { get; }

    internal bool OnMainThread => Thread.CurrentThread == mainThread;
    internal ScreenFacts Screen { get; private set; }

    /// <summary>
    /// One object of this class for each run, made on first use. Layers and the game keep here what others keep in
    /// static fields, so that a new host starts afresh. Fast enough for every frame.
    /// </summary>
    public T State<T>() where T : class, new()
    {
        int slot = StateSlot<T>.Index;
        return slot < states.Count && states[slot] is { } state ? (T)state : MakeState<T>(slot);
    }

    T MakeState<T>(int slot) where T : class, new()
    {
        if (beingMade.Contains(slot)) throw new InvalidOperationException($"{typeof(T).Name} asks for itself while it is made.");
        beingMade.Push(slot);
        try
        {
            var state = new T();
            while (states.Count <= slot) states.Add(null);
            states[slot] = state;
            return state;
        }
        finally
        {
            beingMade.Pop();
        }
    }

    /// <summary>
    /// A scene has gone. Nobody may ask for a state's parts of it for hours, and each would keep all that it ever referred to.
    /// </summary>
    internal void ForgetDestroyed()
    {
        foreach (object? state in states) Forget(state);
        Forget(Pointer);
    }

    internal static void Forget(object? holder)
    {
        if (holder == null) return;
        foreach (var field in holder.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (!field.FieldType.IsValueType && field.GetValue(holder) is Entity { IsDestroyed: true }) field.SetValue(holder, null);
        (holder as IForgets)?.ForgetDestroyed();
    }

    /// <summary>Ends the run: all hear that the program quits, the player's values are written, then everything goes.</summary>
    public void Dispose()
    {
        if (hasEnded) return;
        if (ofThread != this) throw new InvalidOperationException("A host ends on the thread that made it.");
        hasEnded = true;
        try
        {
            World.Run(Hook.AppQuit);
            Store.Save();
            World.RemoveScene(keptToo: true);
            for (int i = states.Count - 1; i >= 0; i--) (states[i] as IDisposable)?.Dispose();
            EndServices();
            if (Platform is MemoryPlatform own) own.Dispose();         // a window's platform belongs to who opened it
        }
        finally
        {
            Leave();
        }
    }

    static void Leave() => ofThread = ofWork.Value = null;

    static class StateSlot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref lastSlot);
    }

    static volatile int lastSlot = -1;
}
