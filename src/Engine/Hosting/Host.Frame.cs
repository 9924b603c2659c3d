using SkiaSharp;

namespace Glow;

public sealed partial class Host : IFrameDriver
{
    internal Routines Routines { get; }
    internal DelayedCalls Delayed { get; }

    /// <summary>Runs one sixtieth of a second: one frame, or several when the time scale is above 1.</summary>
    public void RunFrame(in FrameInput input)
    {
        if (input.Paused > 0) Clock.Jump(input.Paused);
        double left = 1, share;
        var events = input.Events;
        do
        {
            share = 1.0 / Clock.FramesPerStep;
            // The last frame takes the rest, so that real time always advances by what was given.
            if (left - share < share / 2) share = left;
            left -= share;
            RunFrame(input, events, input.RealDelta * share);
            events = default;
        }
        while (left > 0.0001);
    }

    void RunFrame(in FrameInput input, ReadOnlySpan<InputEvent> events, double realDelta)
    {
        Clock.Advance(realDelta, input.UtcNow);
        Routines.BeginFrame();
        Stage.Update(World);
        Screen = input.Screen;
        ReadInput(events);
        RunPosted();
        Steps.Run(FrameStep.Transfers);
        Pointer.Dispatch();
        World.RunStarts();
        if (Clock.HasFixedStep)
        {
            World.Run(Hook.FixedStep);
            Routines.Resume(RoutinePass.FixedStep);
        }
        Delayed.Run();
        World.Run(Hook.Frame);
        Steps.Run(FrameStep.Tweens);
        Steps.Run(FrameStep.Animators);
        Steps.Run(FrameStep.Clips);
        Steps.Run(FrameStep.Particles);
        Routines.Resume(RoutinePass.Frame);
        World.Run(Hook.LateFrame);
        World.RunRemovals();
        Steps.Run(FrameStep.Layout);
        Steps.Run(FrameStep.Sight);
        Steps.Run(FrameStep.Sound);
        Steps.Run(FrameStep.ImmediateGui);
        World.Run(Hook.ImmediateGui);
        Steps.Run(FrameStep.Draw);
        Routines.Resume(RoutinePass.EndOfFrame);
    }

    void RunPosted()
    {
        for (int count = posted.Count; count > 0 && posted.TryDequeue(out var action); count--)
        {
            try { action(); }
            catch (Exception error) { Glow.Log.Exception(error); }
        }
    }
}
