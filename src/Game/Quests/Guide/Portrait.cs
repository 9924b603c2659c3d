using System.Numerics;

namespace Mirelglow;

/// <summary>
/// A picture that comes alive. Given a face such as "mirel-happy", it lays it over the body "mirel", breathes, and blinks
/// with "mirel-blink". Any other sprite is shown as it is.
/// </summary>
public sealed class Portrait : Sprite2DWidget
{
    const string EyelidsSuffix = "-blink", DrawnLookingRight = "mirel";
    const float BreathDepth = 0.015f, BreathSeconds = 2.4f, BlinkSeconds = 0.12f, LeastStare = 3, LongestStare = 5;
    const float EntranceDip = 0.12f, FaceDip = 0.03f, DipSeconds = 0.3f;

    /// <summary>Holds the three layers, which stand on it.</summary>
    public required SceneObject figure;
    public required Sprite2DWidget body, face, eyelids;

    /// <summary>Turns everybody to the right; otherwise they stand as they are drawn.</summary>
    public bool looksRight;

    double blinksAt, changedAt;
    float dip;

    protected override Sprite? Picture => null;

    protected override void OnLateFrame()
    {
        if (face.Sprite != Sprite) Dress();
        if (face.Size != Size || body.Depth != Depth) Fit();
        if (body.Sprite == null) return;
        double now = Clock.Real;
        if (now > blinksAt + BlinkSeconds) blinksAt = now + Rng.Effects.Range(LeastStare, LongestStare);
        eyelids.Alpha = now >= blinksAt ? 1 : 0;
        float breath = BreathDepth * (1 - MathF.Cos((float)(now % BreathSeconds / BreathSeconds) * MathF.Tau)) / 2;
        float risen = Easing.Apply(EaseMethod.BubblingIn, Math.Min(1, (float)(now - changedAt) / DipSeconds));
        figure.LocalScale = new Vector3(1, 1 + breath - dip * (1 - risen), 1);
    }

    void Dress()
    {
        string name = Sprite?.Name.Split('-')[0] ?? "";
        var (lids, before) = (Assets.Load<Sprite>(name + EyelidsSuffix), body.Sprite);
        face.Sprite = Sprite;
        eyelids.Sprite = lids;
        body.Sprite = lids == null ? null : Assets.Load<Sprite>(name);
        changedAt = Clock.Real;
        dip = body.Sprite == before ? FaceDip : EntranceDip;
        body.Flip = face.Flip = eyelids.Flip =
            looksRight && lids != null && name != DrawnLookingRight ? Flip.Horizontal : Flip.None;
        Fit();
    }

    void Fit()
    {
        figure.LocalPosition = new Vector3(LocalRect.Center.X, LocalRect.Y, 0);
        figure.LocalScale = Vector3.One;
        body.Size = face.Size = eyelids.Size = Size;
        (body.Depth, face.Depth, eyelids.Depth) = (Depth, Depth + 1, Depth + 2);
    }
}
