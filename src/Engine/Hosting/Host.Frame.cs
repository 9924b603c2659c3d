using System.Collections.Concurrent;
using SkiaSharp;

namespace Glow;

public sealed partial class Host : IFrameDriver
{
    internal Routines Routines { get; }
    internal DelayedCalls Delayed { get; }

    readonly ConcurrentQueue<Action> posted = new();
    bool isFocused = true, isPaused;

    /// <summary>Hands an action to the main thread, from any other.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>Runs one sixtieth of a second: one frame, or several when the time scale is above 1.</summary>
    public void RunFrame(in FrameInput input)
    {
        // No window tells that the computer sleeps. To the game it is as if it had been hidden.
        bool wakes = input.Paused > 0 && !isPaused;
        if (wakes) SetPaused(true);
        Clock.Jump(input.Paused);
        var events = input.Events;
        double left = 1;
        while (left > 0.0001)
        {
            double share = 1.0 / Clock.FramesPerStep;
            // The last frame takes the rest: real time always advances by what was given.
            if (left < share * 1.5) share = left;
            left -= share;
            RunFrame(input, events, input.RealDelta * share, wakes);
            events = default;
            wakes = false;
        }
    }

    void RunFrame(in FrameInput input, ReadOnlySpan<InputEvent> events, double realDelta, bool wakes)
    {
        Clock.Advance(realDelta, input.UtcNow);
        Routines.BeginFrame();
        Stage.Update(World);
        Screen = input.Screen;
        Pointer.Read(events);
        Keys.Read(events);
        if (wakes) SetPaused(false);
        ReadWindow(events);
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

    /// <summary>Draws the present state and changes nothing.</summary>
    public void Draw(SKCanvas canvas, int width, int height) => SceneView.Current.Draw(canvas, width, height);

    void IFrameDriver.Idle(DateTime utcNow) => State<NoticeBoard>().ShowDue(utcNow);

    void ReadWindow(ReadOnlySpan<InputEvent> events)
    {
        foreach (ref readonly var change in events)
        {
            switch (change.Kind)
            {
                case InputKind.FocusLost: SetFocus(false); break;
                case InputKind.FocusGained: SetPaused(false); SetFocus(true); break;
                case InputKind.Hidden: SetFocus(false); SetPaused(true); break;
                case InputKind.Shown: SetPaused(false); break;
            }
        }
    }

    void SetFocus(bool focused)
    {
        if (isFocused == focused) return;
        isFocused = focused;
        World.Run(Hook.AppFocus, focused);
    }

    void SetPaused(bool paused)
    {
        if (isPaused == paused) return;
        isPaused = paused;
        World.Run(Hook.AppPaused, paused);
        // The system may end a hidden program without a word.
        if (paused) Store.Save();
    }

    void RunPosted()
    {
        for (int count = posted.Count; count > 0 && posted.TryDequeue(out var action); count--)
        {
            try { action(); }
            catch (Exception error) { Log.Write(error); }
        }
    }
}
