namespace Mirelglow;

// How an item shows that something has changed.
public partial class TargetItem
{
    const float TraceAlpha = 0.35f;
    /// <summary>More would cover the number beside the picture.</summary>
    const float GhostSize = 1.4f;

    public void CollectedAnimation()
    {
        if (rotationOnSuccess != null)
        {
            rotationOnSuccess.PlayForward();
            rotationOnSuccess.Reset();
        }
        AnimateIcon();
    }

    public void UnCollectedAnimation() => AnimateIcon();

    public void AnimateIcon()
    {
        var shown = GetGameObject();
        if (shown.ActiveInTree) UIUtils.AnimateGhost(shown, GhostSize);
    }

    /// <summary>Flies to its counterpart, from a popup to the HUD.</summary>
    public void Animate(SceneObject target, Action? onArrival)
    {
        // Its place does not stand empty meanwhile.
        if (Spawn(Owner, Owner.Parent).InChildren<Widget>() is { } trace) trace.Alpha = TraceAlpha;
        float seconds = 0.5f + Rng.Effects.Range(-0.1f, 0.2f);
        // Picture on picture: the number beside it stands off the middle.
        var goal = target.Position + Owner.Position - GetGameObject().Position;
        var fly = TweenRoundedFly.Begin(Owner, seconds, goal, absolute: true);
        fly.side = Owner.LocalPosition.X / 360 * -1.5f;
        fly.Delay = Rng.Effects.Range(0, 0.05f);
        fly.OnFinished.SetOnce(() =>
        {
            Owner.Active = false;
            if (target.Alive() is { ActiveInTree: true }) UIUtils.AnimateGhost(target, GhostSize);
            onArrival?.Invoke();
        });
    }
}
