namespace Glow;

/// <summary>
/// The places in a frame where layers do their work, in the order in which they come.
/// Between them the host runs the clocks, scene changes, hooks, routines and removals.
/// </summary>
public enum FrameStep
{
    /// <summary>Finished transfers call back.</summary>
    Transfers,

    // Here come pointer events, OnSceneStart, OnFixedStep, delayed calls and OnFrame.

    Tweens,
    Animators,
    Clips,
    Particles,

    // Here routines resume, then come OnLateFrame and removals.

    Layout,

    /// <summary>What came into the view of a camera or left it.</summary>
    Sight,
    Sound,

    /// <summary>Begins the pass of immediate-mode controls; their hooks follow.</summary>
    ImmediateGui,
    Draw,
}

/// <summary>A layer enters itself once for each host, best in the constructor of its <see cref="Host.State{T}"/>.</summary>
public sealed class FrameSteps
{
    readonly List<Action>?[] steps = new List<Action>?[(int)FrameStep.Draw + 1];

    /// <summary>Within a step, whoever came first runs first.</summary>
    public void Add(FrameStep step, Action run) => (steps[(int)step] ??= []).Add(run);

    internal void Run(FrameStep step)
    {
        if (steps[(int)step] is not { } actions) return;
        for (int i = 0; i < actions.Count; i++)
        {
            try { actions[i](); }
            catch (Exception error) { Log.Exception(error); }
        }
    }
}
