/*
 * Covers a scene change with one animation clip, polled in OnFrame instead of followed by
 * callbacks. The field state tells which way the clip was started: once it stops, a forward run
 * leads to LoadStarted and a backward one to LoadFinished, which destroys the overlay.
 */
namespace Mirelglow;

/// <summary>A clip covers the screen, and the same clip played backward frees it.</summary>
public sealed class AnimationPreloadScreen : PreloadScreen
{
    public enum State { None, Forward, Backward }

    const string ClipName = "loading_animation_noRodivav";

    public required ClipPlayer animation;
    public string AnimationName = ClipName;
    [NotStored] public State state;

    protected override void _StartAnimation()
    {
        Detach();
        animation.Play(ClipName);
        state = State.Forward;
    }

    protected override void _EndAnimation()
    {
        GuiBase.ResizeScreen();
        animation.Play(ClipName, -1);
        state = State.Backward;
    }

    protected override void _SetProgress(float progress) { }

    protected override void OnLevelWasLoadedNew(SceneEntry scene, SceneMode mode)
    {
        _EndAnimation();
        base.OnLevelWasLoadedNew(scene, mode);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (state == State.None || animation.IsPlaying) return;
        var ended = state;
        // Cleared before the call below: when no load starts, LoadStarted runs _EndAnimation at
        // once, and its Backward must not be overwritten.
        state = State.None;
        if (ended == State.Forward) LoadStarted();
        else LoadFinished();
    }
}
