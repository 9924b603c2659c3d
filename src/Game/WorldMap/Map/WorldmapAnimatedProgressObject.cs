using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>The levels of one campaign after which a <see cref="WorldmapAnimatedProgressObject"/> travels.</summary>
[Data]
public sealed class AnimatedObjForCampaigns
{
    public Campaign campaign;
    public List<int> afterLevels = [];
}

/// <summary>After certain levels it pops up on the one just won, travels to the next, and vanishes.</summary>
public sealed class WorldmapAnimatedProgressObject : Component
{
    /// <summary>In seconds.</summary>
    public float startDelay = 0.5f, animationDuration = 2, scaleUpDownDuration = 0.5f;

    /// <summary>Milliseconds that it stays where it has arrived.</summary>
    public int delayBeforeDestroy = 500;
    public List<AnimatedObjForCampaigns> forCampaignsAfterLevel = [];

    protected override void OnSceneStart() => StartRoutine(TravelRoutine());

    IEnumerator TravelRoutine()
    {
        var size = Owner.LocalScale;
        Owner.LocalScale = Vector3.Zero;
        yield return Wait.For(startDelay);
        if (FindWay() is not var (from, to))
        {
            Owner.Active = false;
            yield break;
        }
        Owner.Position = from;
        TweenScale.Begin(Owner, scaleUpDownDuration, size);
        ValueTween.MoveTo(Owner, to, animationDuration, local: false).Ease(ValueEase.ExpoInOut)
            .After(2 * scaleUpDownDuration).Then(OnFinishTween);
    }

    (Vector3 From, Vector3 To)? FindWay()
    {
        if (The.progress == null || WorldMapLogic.NextLevel is not { } next || WorldMapLogic.instance is not { } logic) return null;
        if (ProgressLogic.IsCampaignCompleted(next.campaign) || ProgressLogic.IsGameCompleted()) return null;
        return logic.GetLevelButton(CampaignLevelIndex.GetPrevLevelIndex(next.campaign, next.levelIndex), 0) is { } won
            && logic.GetLevelButton(next, 0) is { } coming
            && forCampaignsAfterLevel.Exists(entry => entry.campaign == won.campaign && entry.afterLevels.Contains(won.levelIndex))
            ? (won.Owner.Position, coming.Owner.Position) : null;
    }

    public void OnFinishTween() => UIUtils.SetTimeout(() =>
    {
        if (!IsDestroyed) TweenScale.Begin(Owner, scaleUpDownDuration, Vector3.Zero).OnFinished.SetOnce(() => Destroy(Owner));
    }, delayBeforeDestroy);
}
