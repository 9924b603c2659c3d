/*
 * Runs audio sources in a headless host and checks when they sound and when they fall silent.
 * SetUp makes a new host before a test and TearDown disposes of it. Time moves on only with
 * host.Run, and its numbers are chosen for sixty frames a second. The static clips hold one second
 * of silence, since only the state of a source is looked at.
 */
namespace Glow.Tests;

public class AudioSourceTests
{
    static readonly AudioClip second = Silence("second", 1), another = Silence("another", 1);

    Host host;

    [SetUp] public void Start() => host = Host.Headless();
    [TearDown] public void End() => host.Dispose();

    static AudioClip Silence(string name, int seconds) => AudioClip.FromSamples(name, new short[2 * Mixer.SampleRate * seconds]);

    [Test]
    public void A_source_plays_for_its_clips_length_from_where_it_was_told_to()
    {
        var original = new SceneObject("Radio").Add<AudioSource>();
        original.Clip = second;
        var source = Entity.Spawn(original);
        source.Position = 0.5;
        source.Play();
        // Half of the clip is left, 30 frames: the source still plays after 28 and has ended after
        // 32.
        host.Run(28);
        Assert.That((source.Playing, original.Playing), Is.EqualTo((true, false)));
        host.Run(4);
        Assert.That((source.Playing, source.Position), Is.EqualTo((false, 0.0)));

        source.Loop = true;
        source.Play();
        // 150 frames are two and a half rounds, so 30 frames are left of the third.
        host.Run(150);
        Assert.That(source.Position, Is.EqualTo(0.5).Within(0.02));
        source.Loop = false;                                           // the running round is the last
        host.Run(28);
        Assert.That(source.Playing, Is.True);
        host.Run(4);
        Assert.That(source.Playing, Is.False);

        source.Play();
        source.Owner.Active = false;
        Assert.That(source.Playing, Is.False, "a sleeping object is silent");
    }

    [Test]
    public void A_sound_is_played_once_unless_it_is_missing_too_soft_or_has_just_begun()
    {
        Assert.That(Audio.PlayOnce(null) == null && Audio.PlayOnce(second, 0.01f) == null);
        var source = Audio.PlayOnce(second);
        Assert.That(source != null && source.Priority == 50);
        host.Run(3);
        Assert.That(Audio.PlayOnce(second) == null, "the same clip within 0.1 s");
        Assert.That(Audio.PlayOnce(another) == source, "another clip at once");
        // Only 0.05 s have passed since this clip began, yet it plays, as another clip has come
        // between.
        Assert.That(Audio.PlayOnce(second) == source, "the clip before the last");
        // Seven frames are 0.117 s, just more than the 0.1 s for which a clip is refused.
        host.Run(7);
        Assert.That(Audio.PlayOnce(second) == source, "later");
        Store.Set("Sound", 0f);
        Assert.That(Audio.PlayOnce(another) == null, "switched off");
    }
}
