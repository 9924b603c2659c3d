using System.Numerics;

namespace Glow.Tests;

public class NumbersTests
{
    [TestCase(0, new[] { 1559595546, 1755192844, 1649316166, 1198642031, 442452829, 1200195957 })]
    [TestCase(1, new[] { 534011718, 237820880, 1002897798, 1657007234, 1412011072, 929393559 })]
    public void Board_tutorials_rely_on_these_values(int seed, int[] values)
    {
        var sequence = new SeededSequence(seed);
        Assert.That(values.Select(_ => sequence.Next()), Is.EqualTo(values));

        var drawn = new SeededSequence(seed);
        Assert.That((drawn.Range(4, 4), drawn.Range(2, 7)), Is.EqualTo((4, 2 + values[0] % 5)), "equal bounds use up nothing");
    }

    [Test]
    public void Random_ranges_accept_every_order_of_bounds()
    {
        var random = new RandomSource(5);
        Assert.That((random.Range(0, 0), random.Range(1, 0)), Is.EqualTo((0, 1)));
        var drawn = Enumerable.Range(0, 200).Select(_ => random.Range(3, 6)).Distinct().Order();
        Assert.That(drawn, Is.EqualTo(new[] { 3, 4, 5 }));
        random.Seed(5);
        Assert.That(random.Range(0f, 1f), Is.EqualTo(new RandomSource(5).Range(0f, 1f)));
    }

    [TestCase(0, 0, 90, 0f, 1f, 0f, Description = "roll turns right to up")]
    [TestCase(0, 90, 0, 0f, 0f, -1f, Description = "yaw turns the view to the right")]
    public void Turns_go_the_agreed_way(float pitch, float yaw, float roll, float x, float y, float z) =>
        Assert.That(Vector3.Distance(Vector3.Transform(Vector3.UnitX, Turn.Euler(pitch, yaw, roll)), new(x, y, z)), Is.LessThan(0.0001f));

    [TestCase(30, 200, 0)]
    [TestCase(330, 10, 45)]
    [TestCase(90, 40, 0)]
    [TestCase(270, 300, 0)]
    public void Angles_read_back_as_they_were_given(float pitch, float yaw, float roll) =>
        Assert.That(Vector3.Distance(Turn.Angles(Turn.Euler(pitch, yaw, roll)), new(pitch, yaw, roll)), Is.LessThan(0.1f));

    [Test]
    public void Looking_somewhere_keeps_the_head_up_and_ends_exactly()
    {
        Vector3 direction = Vector3.Normalize(new(1, -2, 3));
        var look = Turn.LookRotation(direction * 7);
        Assert.That(Vector3.Distance(Vector3.Transform(Vector3.UnitZ, look), direction), Is.LessThan(0.0001f));
        Assert.That(Vector3.Transform(Vector3.UnitX, look).Y, Is.Zero.Within(0.0001f));
        Assert.That(Turn.AngleBetween(look, Quaternion.Slerp(look, Quaternion.Identity, 0.0001f)), Is.Zero);
        Assert.That(Turn.AngleBetween(Turn.Euler(0, 10, 0), Turn.Euler(0, 350, 0)), Is.EqualTo(20).Within(0.01f));
    }
}
