namespace Mirelglow.Tests;

public class EffectTests
{
    [Test]
    public void An_explosion_follows_its_curve_in_the_game_s_time_and_ends_although_it_has_not_shrunk()
    {
        using var host = Host.Headless();
        host.Run(90);
        var blast = new SceneObject("Blast").Add(new ExplosionEffect { duration = 1, curve = AnimationCurve.Linear(0, 1, 1, 3) }).Owner;
        host.Run(30);
        Utils.SetTimeScale(0);
        host.Run(60);
        Assert.That(blast.LocalScale.X, Is.EqualTo(2).Within(0.1));
        Utils.SetTimeScale(1);
        host.Until(() => !blast.Active, frames: 35);
        Assert.That(blast.LocalScale.X, Is.EqualTo(3).Within(0.1));
    }
}
