/*
 * Moves its owner to the scene root, fades the background in and uses up the keys each frame.
 * StopAnimation is the way out: it fades the background to 0 and only then destroys the owner.
 */
namespace Mirelglow;

/// <summary>Takes all input while the game waits for somebody else.</summary>
[HookOrder(-90)]
public sealed class BlockScreen : Component
{
    public Widget? Background;

    protected override void OnCreated() => StartAnimation();
    protected override void OnFrame() => Keys.UseAll();

    public void StartAnimation()
    {
        Log.Info("Start animation of block screen");
        Owner.MoveToRoot();
        Owner.LocalPosition = UIUtils.CoverPlace;
        if (Background != null) TweenAlpha.Begin(Background.Owner, GuiSettings.ShowHideTime, 1).from = 0;
    }

    public void StopAnimation()
    {
        // Without a background there is no tween to wait for, so the owner goes at once.
        if (Background != null) TweenAlpha.Begin(Background.Owner, GuiSettings.ShowHideTime, 0).OnFinished.SetOnce(Remove);
        else Remove();
    }

    public void Remove() => Destroy(Owner);
}
