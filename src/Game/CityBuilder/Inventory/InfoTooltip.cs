using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>A few words that rise, fade and take their parent object with them.</summary>
public sealed class InfoTooltip : Component
{
    public const float DynamicTimeByTextLength = -1;
    const float FadeShare = 0.2f;

    public LabelWidget? uiText;
    /// <summary>Its whole way, in the world.</summary>
    public Vector3 posShift;
    public float secondsPerSymbol = 0.4f;
    /// <summary>Its life in seconds.</summary>
    public float time = 1;

    /// <param name="time">Seconds, or <see cref="DynamicTimeByTextLength"/>.</param>
    public void InitTooltip(string? text, Vector3 posShift, float time)
    {
        if (string.IsNullOrEmpty(text)) return;
        this.posShift = posShift;
        uiText?.Text = text;
        float toRead = Math.Abs(secondsPerSymbol * text.Length);
        this.time = time >= 0 ? time : toRead > 0 ? toRead : 1;
    }

    protected override void OnSceneStart() => StartRoutine(LifeRoutine());

    IEnumerator LifeRoutine()
    {
        // Below its parent, which may be following something on the map.
        ValueTween.MoveBy(Owner, posShift / (Owner.Parent?.WorldScale ?? Vector3.One), time);
        float fade = time * FadeShare;
        for (float age = 0; age < time; age += (float)Clock.ScaledDelta)
        {
            if (Get<Region>() is { } look) look.Alpha = Math.Min(1, Math.Min(age, time - age) / fade);
            yield return null;
        }
        Destroy(Owner.Parent ?? Owner);
    }
}
