namespace Mirelglow;

/// <summary>Copies of one object do not move in step.</summary>
public sealed class UITweenerRandomStart : Component
{
    /// <summary>The longest delay in seconds.</summary>
    public float random = 2;

    protected override void OnCreated()
    {
        if (Get<Tween>() is { } tween) tween.Delay = Rng.Effects.Range(0, random);
    }
}
