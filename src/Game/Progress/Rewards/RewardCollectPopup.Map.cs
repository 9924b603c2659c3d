using System.Numerics;

namespace Mirelglow;

public sealed partial class RewardCollectPopup
{
    /// <summary>A thing of the map comes to the middle, stays a moment and flies to its counter.</summary>
    /// <param name="pos">In the world of the interface.</param>
    /// <param name="speed">Seconds to the middle.</param>
    /// <param name="speed2">Seconds to the counter.</param>
    public void Sync(EQuestType quest, Vector3 pos, Vector2 scaleFrom, Vector2 scaleTo, SceneObject? toUIPosition,
        float speed, float speed2, float delay, AnimationCurve? curve)
    {
        if (icon.Get<Sprite2DWidget>() is { } picture) picture.Sprite = GamePrefabsCitybuilder.instance?.GetImageForAnimation(quest);
        icon.Position = pos;
        var flight = TweenPosition.Begin(icon, speed, Vector3.Zero);
        flight.ScaledTime = true;
        TweenScale.Begin(icon, speed, new Vector3(scaleTo, 1)).from = new Vector3(scaleFrom, 1);
        CitybuilderMapLogic.UpdateItemListener(quest);
        SetActive(particles, true);
        flight.OnFinished.SetOnce(() => UIUtils.SetTimeout(() => FlyToCounter(toUIPosition, speed2, delay, curve), ShownMilliseconds, "ItemCollectWaitForParticles"));
    }

    void FlyToCounter(SceneObject? target, float seconds, float delay, AnimationCurve? curve)
    {
        if (IsDestroyed) return;
        if (target == null)
        {
            HidePopup();
            return;
        }
        var flight = TweenPosition.Begin(icon, seconds, GuiBase.GetRelativeToRootPosition(target));
        flight.Method = method;
        flight.Curve = curve ?? animationCurve2;
        flight.Delay = delay;
        flight.OnFinished.SetOnce(HidePopup);
        TweenScale.Begin(icon, seconds, Vector3.One).Delay = delay;
    }

    void HidePopup() => InParents<CustomContentPopup>(inactiveToo: true)?.Close();
}
