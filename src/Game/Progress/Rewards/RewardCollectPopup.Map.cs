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
        CitybuilderMapLogic.UpdateItemListener(quest);
        FlyToMiddle(icon, pos, scaleFrom, scaleTo, speed, () => FlyToCounter(icon, toUIPosition, speed2, delay, curve));
    }

    /// <summary>The same for so many of a picture: that of a thing of the map, or else any other. No counter is told.</summary>
    public void Sync(string sprite, float amount, Vector3 pos, Vector2 scaleFrom, Vector2 scaleTo, SceneObject? toUIPosition,
        float speed, float speed2, float delay, AnimationCurve? curve)
    {
        var flying = icon;
        if (GamePrefabsCitybuilder.instance?.GetImageForAnimation(sprite) is { } image && icon2?.Get<Sprite2DWidget>() is { } picture)
            (picture.Sprite, flying) = (image, icon2);
        else SetSprite(sprite);
        icon.Active = flying == icon;
        icon2?.Active = flying == icon2;
        lootboxObject?.Active = false;
        tapToContinue?.Owner.Active = false;
        SetCount(amount);
        FlyToMiddle(flying, pos, scaleFrom, scaleTo, speed, () => FlyToCounter(flying, toUIPosition, speed2, delay, curve));
    }

    void FlyToMiddle(SceneObject flying, Vector3 from, Vector2 scaleFrom, Vector2 scaleTo, float seconds, Action afterStay)
    {
        ShowcaseFlight.ToMiddle(this, flying, from, new Vector3(scaleFrom, 1), new Vector3(scaleTo, 1), seconds, afterStay);
        particles?.Active = true;
    }

    void FlyToCounter(SceneObject flying, SceneObject? target, float seconds, float delay, AnimationCurve? curve)
    {
        if (IsDestroyed) return;
        if (particles != null)
        {
            var shrink = TweenScale.Begin(particles, seconds, Vector3.Zero);
            shrink.Delay = delay;
            shrink.Method = EaseMethod.EaseOut;
        }
        ShowcaseFlight.ToCounter(flying, target, Vector3.One, seconds, delay, method, curve ?? animationCurve2, HidePopup);
    }

    void HidePopup() => InParents<CustomContentPopup>(inactiveToo: true)?.Close();
}
