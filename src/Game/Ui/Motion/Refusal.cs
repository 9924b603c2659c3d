using System.Numerics;

namespace Mirelglow;

/// <summary>How a thing says no: it shakes its head, with a dull sound.</summary>
public static class Refusal
{
    const float Degrees = 14, Seconds = 0.7f;

    /// <param name="upright">Stands unturned at rest.</param>
    public static void Show(SceneObject upright)
    {
        SoundUtils.PlaySound(Assets.Load<AudioClip>("button-refused"));
        ValueTween.Number(upright, 0, Degrees, Seconds, angle => upright.LocalAngles = new Vector3(0, 0, angle))
            .Ease(ValueEase.Punch).RealTime();
    }
}
