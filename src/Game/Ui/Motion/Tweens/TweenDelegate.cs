namespace Mirelglow;

/// <summary>Hands the progress of a time to an action.</summary>
public sealed class TweenDelegate : Tween
{
    public float from, to = 1;
    [NotStored] public Action<float, bool>? ActionDelegate;

    public static TweenDelegate Begin(SceneObject target, float duration, Action<float, bool> callback)
    {
        var tween = Begin<TweenDelegate>(target, duration);
        tween.from = 0;
        tween.to = 1;
        tween.ActionDelegate = callback;
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => ActionDelegate?.Invoke(factor, isFinished);
}
