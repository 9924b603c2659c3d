using System.Numerics;
namespace Mirelglow.Tests;

public class TextDeformationTests
{
    // Three letters of 20 x 40 on a print of 60 x 40.
    static Vector2[] Letters()
    {
        var corners = new Vector2[12];
        for (int i = 0; i < 3; i++)
        {
            int left = i * 20, right = left + 20;
            (corners[i * 4], corners[i * 4 + 1], corners[i * 4 + 2], corners[i * 4 + 3]) =
                (new(left, -40), new(left, 0), new(right, 0), new(right, -40));
        }
        return corners;
    }

    static Vector2[] Bent(DeformationStyle style, float value, string text = "abc")
    {
        var corners = Letters();
        TextDeformation.ApplyTextDeformation(corners, 0, 40, 0, 60, style, value, text);
        return corners;
    }

    [Test]
    public void An_arc_lifts_the_middle_and_turns_the_ends_outward()
    {
        var up = Bent(DeformationStyle.Radial, 30);
        float Slope(int letter) => up[letter * 4 + 2].Y - up[letter * 4 + 1].Y;
        Assert.That((Slope(0) > 1, MathF.Abs(Slope(1)) < 0.001f, Slope(2) < -1), Is.EqualTo((true, true, true)));
        Assert.That(up[5].Y, Is.GreaterThan(up[1].Y));
        Assert.That(Bent(DeformationStyle.Radial, -30)[5].Y, Is.LessThan(0));
    }

    [TestCase(DeformationStyle.Vertical, 20f, 0, 0f, -50f)]
    [TestCase(DeformationStyle.Vertical, 20f, 11, 60f, -30f)]
    [TestCase(DeformationStyle.Squeez, 9f, 0, 0f, -40f)]
    [TestCase(DeformationStyle.PerspectiveVertical, 999f, 0, 30f, -40f)]
    [TestCase(DeformationStyle.PerspectiveHorizontal, 10f, 1, 0f, -10f)]
    [TestCase(DeformationStyle.Rotate, 0.00005f, 3, 20f, -40f)]
    public void Corners_go_where_the_formulas_say(DeformationStyle style, float value, int corner, float x, float y) =>
        Assert.That(Vector2.Distance(Bent(style, value)[corner], new(x, y)), Is.LessThan(0.001f));

    [Test]
    public void Random_turns_depend_on_the_text_alone()
    {
        Assert.That(Bent(DeformationStyle.RandomRotate, 20), Is.EqualTo(Bent(DeformationStyle.RandomRotate, 20)));
        var other = Bent(DeformationStyle.RandomRotate, 20, "aXc");
        Assert.That(other[..4], Is.EqualTo(Bent(DeformationStyle.RandomRotate, 20)[..4]));
        Assert.That(other[8..], Is.Not.EqualTo(Bent(DeformationStyle.RandomRotate, 20)[8..]));
    }
}
