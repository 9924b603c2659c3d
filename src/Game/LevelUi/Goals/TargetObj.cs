using System.Numerics;

namespace Mirelglow;

/// <summary>A picture of the interface that flies in place of a piece.</summary>
public class TargetObj : Component
{
    public SpriteWidget? icon;
    public SceneObject? panel;
    public int size = 120;
    public bool makePixelPerfect = true;
    public bool simpleData = true;
    public Tween? rotationOnSuccess;

    public virtual void Sync() { }

    public void SetSprite(string name)
    {
        if (icon == null) return;
        icon.SpriteName = name;
        if (makePixelPerfect) icon.TakeNaturalSize();
    }

    /// <summary>In a row like goals.</summary>
    public void SetPosition(int index, int total) =>
        Owner.LocalPosition = new(TargetItem.PlaceInRow(index, total, ref size, panel), 0, 0);

    public void CollectedAnimation()
    {
        if (rotationOnSuccess == null) return;
        rotationOnSuccess.PlayForward();
        rotationOnSuccess.Reset();
    }

    /// <summary>Flies between two places of the world and shrinks on the second half of the way.</summary>
    public void Animate(Vector3 origin, Vector3 target, Action? onArrival)
    {
        float seconds = 0.5f + Rng.Effects.Range(-0.1f, 0.2f);
        Owner.Position = origin;
        var fly = TweenPosition.Begin(Owner, seconds, target, world: true);
        var shrink = TweenScale.Begin(Owner, seconds / 2, new(0.5f, 0.5f, 0));
        shrink.Delay = seconds / 2;
        fly.OnFinished.SetOnce(() =>
        {
            ObjectPoolManager.Singleton?.DestroyInstance(Owner);
            onArrival?.Invoke();
        });
    }
}
