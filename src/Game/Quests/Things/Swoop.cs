using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Flies its object in a loop to the middle of a flat map's view, where it grows until it fills the screen.</summary>
public sealed class Swoop : Component
{
    public float seconds = 2.2f;

    /// <summary>Of the loop, in the world's units.</summary>
    public float radius = 2.4f;
    public float endScale = 9;

    /// <summary>Shown from the start of the flight.</summary>
    public SceneObject? trail;

    /// <summary>Takes all presses meanwhile: no popup can open, so a present that was tapped would be given unseen.</summary>
    public SceneObject? shield;
    public AudioClip? sound;

    public IEnumerator FlyRoutine(SceneObject camera)
    {
        var start = Owner.Position;
        trail?.Active = true;
        shield?.Active = true;
        SoundUtils.PlaySound(sound);
        for (float t = 0; t < 1;)
        {
            t = Math.Min(1, t + (float)Clock.ScaledDelta / seconds);
            float way = Easing.Apply(EaseMethod.EaseInOut, t);
            var (sin, cos) = MathF.SinCos(way * MathF.Tau);
            var loop = new Vector3(sin, 1 - cos, 0) * radius * (1 - way * way);
            Owner.Position = Vector3.Lerp(start, camera.Position with { Z = start.Z }, way) + loop;
            Owner.LocalAngles = new Vector3(0, 0, -24 * sin);
            Owner.LocalScale = Vector3.One * MathF.Pow(endScale, t * t * t);
            yield return null;
        }
    }
}
