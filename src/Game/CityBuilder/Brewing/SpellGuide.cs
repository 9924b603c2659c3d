using System.Numerics;

namespace Mirelglow;

/// <summary>Runs along a spell's figure again and again, to show where the stroke begins and which way it goes.</summary>
public sealed class SpellGuide : Component
{
    public float speed = 330, pauseSeconds = 0.8f;

    List<Vector3> points = [];
    float way;

    public void Follow(List<Vector3> figure) => (points, way) = (figure, -speed * pauseSeconds);

    protected override void OnFrame()
    {
        if (points is []) return;
        way += speed * (float)Clock.RealDelta;
        float left = Math.Max(0, way);
        for (int i = 1; i < points.Count; i++)
        {
            float length = Vector3.Distance(points[i - 1], points[i]);
            if (left < length)
            {
                Owner.LocalPosition = Vector3.Lerp(points[i - 1], points[i], left / length);
                return;
            }
            left -= length;
        }
        if (left > speed * pauseSeconds) Follow(points);
    }
}
