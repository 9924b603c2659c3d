/*
 * Runs one ParticleEffect on a headless host, frame by frame, and checks how many particles live
 * and when the effect ends. Start puts the effect on an inactive object, so a test can choose the
 * settings before it switches the object on. A frame counts as a sixtieth of a second.
 */
using System.Numerics;

namespace Glow.Tests;

public class ParticleTests
{
    Host host;
    ParticleEffect effect;

    [SetUp]
    public void Start()
    {
        host = Host.Headless();
        effect = new SceneObject("effect") { Active = false }.Add<ParticleEffect>();
    }

    [TearDown] public void End() => host.Dispose();

    // Half a second of emission, lives of one second.
    [TestCase(0, 12, 0f, 12, 61)]
    [TestCase(20, 0, 0f, 10, 90)]
    [TestCase(20, 5, 0.25f, 15, 105)]
    public void Counts_and_ends_follow_from_the_settings(int rate, int burst, float delay, int most, int endFrame)
    {
        (effect.Rate, effect.Burst, effect.StartDelay, effect.Duration) = (rate, burst, delay, 0.5f);
        // With a rate the last particle is born at delay + 0.5 s and lives one second: 20 × 0.5 +
        // 5 = 15 particles, and 0.25 + 0.5 + 1 s = 105 frames.
        effect.Owner.Active = true;
        int highest = 0, frames = 0;
        while (effect.IsAlive && frames < 200)
        {
            host.Run();
            frames++;
            highest = Math.Max(highest, effect.Count);
        }
        Assert.That(highest, Is.EqualTo(most));
        Assert.That(frames, Is.EqualTo(endFrame).Within(2));
    }

    [Test]
    public void Chance_never_changes_when_an_effect_ends()
    {
        int Frames(int seed)
        {
            Rng.Effects.Seed(seed);
            (effect.Burst, effect.Duration, effect.Life) = (30, 0.1f, new Vector2(0.2f, 0.9f));
            effect.Owner.Active = true;
            // The second call of Frames finds the owner active already, so Play has to start the
            // burst again.
            effect.Play();
            int frames = 0;
            for (; effect.IsAlive; frames++) host.Run();
            return frames;
        }
        Assert.That(Frames(1), Is.EqualTo(Frames(2)));
    }

    [Test]
    public void Paused_effects_move_only_by_hand_and_stopped_ones_fly_on()
    {
        (effect.Rate, effect.Loop) = (60, true);
        effect.Owner.Active = true;
        host.Run(30);
        effect.Pause();
        host.Run(30);
        Assert.That(effect.Count, Is.EqualTo(30).Within(1));
        effect.Advance(0.25f);
        // A quarter of a second at 60 a second adds 15 to the 30 that the pause held.
        Assert.That(effect.Count, Is.EqualTo(45).Within(1));
        effect.Play();
        effect.Stop();
        host.Run();
        Assert.That((effect.IsPlaying, effect.IsAlive), Is.EqualTo((false, true)));
        host.Run(61);
        Assert.That(effect.IsAlive, Is.False);
    }
}
