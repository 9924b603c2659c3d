namespace Mirelglow;

/// <summary>Covers the game for good: this player may not play.</summary>
public sealed class PermanentBanScreen : Component
{
    const float FadeTime = 0.3f;

    public Widget? Background;

    protected override void OnCreated()
    {
        Owner.MoveToRoot();
        KeepAcrossScenes(Owner);
        Owner.LocalPosition = UIUtils.CoverPlace;
        if (Background == null) return;
        Background.Alpha = 0;
        TweenAlpha.Begin(Background.Owner, FadeTime, 1);
    }
}
