namespace Mirelglow.Tests;

public class TimerTests
{
    [Test]
    public void Each_timer_follows_its_own_clock()
    {
        using var host = Host.Headless();
        var scaled = new Mirelglow.Timer(10, 0.25f);
        var real = new RealTimer(10);
        var wall = new DateTimeTimer(10);
        Assert.That((scaled.Left, scaled.GetCompletePercent()), Is.EqualTo((7.5f, 0.25f)));
        Utils.SetTimeScale(0);
        host.Run(60);
        Assert.That((scaled.Left, real.Left, wall.Left), Is.EqualTo((7.5f, 9f, 9f)).Using<float>((a, b) => Math.Abs(a - b) < 0.001f));
        host.SetUtc(Clock.UtcNow.AddSeconds(100));
        Assert.That((scaled.IsEnded, real.IsEnded, wall.IsEnded), Is.EqualTo((false, false, true)));
        Assert.That(wall.LeftString, Is.EqualTo("0:00"));
    }

    [Test]
    public void The_wall_clock_must_pass_the_end_the_others_reach_it()
    {
        using var host = Host.Headless();
        Assert.That((new Mirelglow.Timer().IsEnded, new RealTimer(0).IsEnded, new DateTimeTimer(0).IsEnded),
            Is.EqualTo((true, true, false)));
        Assert.That(new Mirelglow.Timer(-1).GetCompletePercent(), Is.EqualTo(1));
    }

    [Test]
    public void Speeding_up_shortens_the_rest_and_jumps_forward()
    {
        using var host = Host.Headless();
        var timer = new RealTimer(60, 1 / 3f);
        timer.Speedup(2);
        Assert.That((timer.Left, timer.duration, timer.GetCompletePercent()),
            Is.EqualTo((20f, 40f, 0.5f)).Using<float>((a, b) => Math.Abs(a - b) < 0.001f));
        Assert.That(new RealTimer(3725).LeftString, Is.EqualTo("62:05"));
    }
}
