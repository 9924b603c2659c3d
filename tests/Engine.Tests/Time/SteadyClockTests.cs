namespace Glow.Tests;

public class SteadyClockTests
{
    const long Minute = TimeSpan.TicksPerMinute;

    /// <summary>
    /// A computer whose clock is wrong after some of its starts, and right again minutes later. Whenever it is right, the player has used
    /// up no more of anything than the time that has truly passed, and has waited for no less.
    /// </summary>
    /// <param name="hours">None: it begins in 2020, as with an empty battery.</param>
    [TestCase(null)] [TestCase(-400)] [TestCase(2)] [TestCase(3)] [TestCase(24)] [TestCase(5000)] [TestCase(99_000)]
    public void A_clock_that_is_right_again_has_cost_nothing(int? hours)
    {
        for (int seed = 0; seed < 200; seed++) Live(new Random(seed), $"history {seed}");

        void Live(Random luck, string name)
        {
            long truth = new DateTime(2031, 5, 4).Ticks;
            long error = hours * TimeSpan.TicksPerHour ?? new DateTime(2020, 1, 1).Ticks - truth;
            var (clock, begun) = (new SteadyClock(), new List<(long Stored, long Truth)>());
            Play(error: 0);
            for (int start = 0; start < 20; start++)
            {
                long away = luck.Next(3) == 0 ? luck.Next(30) * Minute : luck.Next(30, 4000) * Minute;
                // Who comes back just when the clock shows again what it had shown seems to have set it so.
                truth += Math.Abs(away - error) <= 11 * Minute ? 0 : away;
                if (luck.Next(3) == 0) Play(error);
                Play(error: 0);
                foreach (var (stored, moment) in begun)
                {
                    Assert.That(clock.Used(stored), Is.LessThanOrEqualTo(truth - moment), name);
                    Assert.That(clock.Waited(stored), Is.GreaterThanOrEqualTo(truth - moment - 11 * Minute), name);
                }
            }

            void Play(long error)
            {
                for (int minutes = luck.Next(1, 40); minutes > 0; minutes--, truth += Minute)
                {
                    long before = clock.Now, now = clock.Read(truth + error);
                    Assert.That(now, Is.GreaterThanOrEqualTo(before), name);
                    if (luck.Next(10) == 0) begun.Add((now, truth));
                    if (luck.Next(10) == 0) clock = SteadyClock.Parse(clock.ToString());
                }
            }
        }
    }
}
