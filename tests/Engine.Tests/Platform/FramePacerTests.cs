namespace Glow.Tests;

public class FramePacerTests
{
    // Each picture comes after the display's period, a little early or late as real ones do.
    static List<int> Play(double hertz, double seconds, double trembling = 0)
    {
        var pacer = new FramePacer();
        var frames = new List<int>();
        pacer.Start(10);
        for (int i = 0; i < seconds * hertz; i++) frames.Add(pacer.FramesDue(10 + i / hertz + (i % 2 == 0 ? trembling : -trembling)));
        return frames;
    }

    [TestCase(60)] [TestCase(59.94)] [TestCase(144)] [TestCase(30)] [TestCase(50)] [TestCase(24)]
    public void Sixty_frames_a_second_on_every_display(double hertz) => Assert.That(Play(hertz, 20).Sum(), Is.EqualTo(1200).Within(2));

    [Test]
    public void An_ordinary_display_gets_one_frame_a_picture() =>
        Assert.That(Play(60, 20, trembling: 0.003), Is.All.EqualTo(1));

    [Test]
    public void A_slow_picture_costs_five_frames_at_most_and_the_real_clock_catches_up()
    {
        var pacer = new FramePacer();
        pacer.Start(0);
        pacer.FramesDue(0);
        Assert.That(pacer.FramesDue(0.5), Is.EqualTo(5));

        double real = 0;
        int slow = 0;
        for (; slow < 5 + 1000 && pacer.NextRealDelta() is > FramePacer.FrameSeconds + 1e-9 and var delta; slow++) real += delta;
        Assert.That(real - slow * FramePacer.FrameSeconds, Is.EqualTo(25 / 60.0).Within(0.001), "25 frames were dropped");
        Assert.That(slow, Is.EqualTo(500).Within(1), "5 % a frame");
    }
}
