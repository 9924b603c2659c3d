using System.Numerics;

namespace Mirelglow;

/// <summary>Lets the board tremble for a moment. Of several blasts at once the strongest is felt.</summary>
public sealed class Tremor : Component
{
    const float SwingsASecond = 14;

    Vector3 rest;
    float strength, seconds;
    double begin;
    bool isRunning;

    float Left => isRunning ? 1 - (float)(Clock.Scaled - begin) / seconds : 0;

    /// <param name="strength">At first, in world units: about one a square.</param>
    public void Shake(float strength, float seconds)
    {
        if (strength < this.strength * Left * Left) return;
        if (!isRunning) rest = Owner.LocalPosition;
        this.strength = strength;
        this.seconds = seconds;
        begin = Clock.Scaled;
        isRunning = true;
    }

    protected override void OnFrame()
    {
        if (!isRunning) return;
        float left = Left, swing = (float)(Clock.Scaled - begin) * SwingsASecond * MathF.Tau;
        isRunning = left > 0;
        Owner.LocalPosition = isRunning
            ? rest + new Vector3(0.5f * MathF.Sin(0.7f * swing), MathF.Sin(swing), 0) * (strength * left * left)
            : rest;
    }
}
