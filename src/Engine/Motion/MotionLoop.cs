namespace Glow;

/// <summary>All that moves by itself, advanced once per frame: tweens first, then animators and clips.</summary>
sealed class MotionLoop
{
    readonly List<Tween> tweens = [];
    readonly List<ValueTween> valueTweens = [];
    readonly List<Animator> animators = [];
    readonly List<ClipPlayer> players = [];

    public static MotionLoop Current => Host.Current.State<MotionLoop>();

    public void Add(Tween tween) => tweens.Add(tween);
    public void Add(ValueTween tween) => valueTweens.Add(tween);
    public void Add(Animator animator) => animators.Add(animator);
    public void Add(ClipPlayer player) => players.Add(player);

    public MotionLoop()
    {
        var steps = Host.Current.Steps;
        steps.Add(FrameStep.Tweens, () => StepAll(tweens, static tween => tween.Step()));
        steps.Add(FrameStep.Tweens, () => StepAll(valueTweens, static tween => tween.Step()));
        steps.Add(FrameStep.Animators, () => StepAll(animators, static animator => animator.Step()));
        steps.Add(FrameStep.Clips, () => StepAll(players, static player => player.Step()));
        steps.Add(FrameStep.Layout, HoldStarts);
    }

    /// <summary>Before layout and drawing, so that nothing flashes at its end value first.</summary>
    void HoldStarts()
    {
        for (int i = 0; i < tweens.Count; i++) tweens[i].HoldStart();
    }

    public void StopAll(SceneObject target)
    {
        foreach (var tween in valueTweens)
            if (tween.Target.Equals(target)) tween.Stop();
    }

    // What joins during the pass is stepped in it; what has ended leaves without disturbing the order.
    static void StepAll<T>(List<T> all, Func<T, bool> step) where T : class
    {
        int kept = 0;
        for (int i = 0; i < all.Count; i++)
        {
            var one = all[i];
            bool stays;
            try { stays = step(one); }
            catch (Exception failure)
            {
                Log.Exception(failure, one);
                stays = true;
            }
            if (stays) all[kept++] = one;
        }
        all.RemoveRange(kept, all.Count - kept);
    }
}
