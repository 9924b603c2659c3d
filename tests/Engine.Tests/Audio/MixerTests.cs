/*
 * Checks the mixer by the numbers it puts out, with no device attached. A test starts clips on a
 * Mixer of its own, lets Mix draw a number of frames and looks at the samples or at the handles
 * that Play returned. Most clips are the constant one from Flat, because its output equals the
 * volume. Frames are pairs of samples, left and right, so lengths in samples are twice those in
 * frames. A smaller Priority number means a more important clip.
 */
namespace Glow.Tests;

public class MixerTests
{
    const float Height = 0.1f;

    // A clip that always has the same height shows every jump of the volume.
    static readonly AudioClip flat = Flat(Height);

    /// <summary>
    /// Lasts one second, as a frame has two samples. The cast cuts 3276.8 to 3276, which is 0.09998
    /// instead of 0.1 and lies within the tolerance of 1e-4.
    /// </summary>
    static AudioClip Flat(float height) =>
        AudioClip.FromSamples("flat", [.. Enumerable.Repeat((short)(height * 32768), 2 * Mixer.SampleRate)]);

    /// <summary>As loud as the clips are written.</summary>
    static float[] Mix(Mixer mixer, int frames)
    {
        float[] samples = new float[2 * frames];
        mixer.Mix(samples);
        // Dividing by the limiter's gain gives back the written height only as long as the sum is
        // soft; louder sums are also pressed together.
        return [.. samples.Select(sample => sample / Limiter.Gain)];
    }

    /// <summary>
    /// After is the settled volume as a multiple of Height: 1.4 is the first clip at 1 plus the
    /// second at 0.4. The test picks entries by index, so a new entry also needs its number in the
    /// Values list there.
    /// </summary>
    static readonly (string Name, Action<Mixer, PlayingClip> Do, float After)[] changes =
    [
        ("stop", (_, clip) => clip.Stop(), 0),
        ("mute", (mixer, _) => mixer.ListenerVolume = 0, 0),
        ("pause", (mixer, _) => mixer.IsPaused = true, 0),
        ("softer", (_, clip) => clip.Change(new VoiceSettings(0.2f)), 0.2f),
        ("another clip in the middle", (mixer, _) => mixer.Play(flat, new VoiceSettings(0.4f), 0.5), 1.4f),
        ("too many clips", (mixer, _) => { for (int i = 0; i < Mixer.MostVoices; i++) mixer.Play(flat, new VoiceSettings(0), 0.5); }, 0),
    ];

    [Test]
    public void A_clip_can_be_heard_through_the_pause()
    {
        var mixer = new Mixer { IsPaused = true };
        // This clip would add a whole Height if the pause did not hold it, so an end at 0.4 of
        // Height proves both halves of the rule.
        mixer.Play(flat, new VoiceSettings());
        mixer.Play(flat, new VoiceSettings(0.4f, IgnoresPause: true));
        Assert.That(Mix(mixer, 1000)[^1], Is.EqualTo(0.4f * Height).Within(1e-4));
    }

    [Test]
    public void No_change_of_volume_clicks([Values(0, 1, 2, 3, 4, 5)] int change)
    {
        var mixer = new Mixer();
        // Priority 200 makes this the clip that gives way when the entry "too many clips" fills
        // the mixer with more important, mute ones.
        var clip = mixer.Play(flat, new VoiceSettings(Priority: 200));
        Assert.That(Mix(mixer, 1000)[^1], Is.EqualTo(Height).Within(1e-4));
        changes[change].Do(mixer, clip);
        float[] after = Mix(mixer, 1000);
        // The first sample is compared with the level before the change, since a click would sit
        // just at the seam between the two calls of Mix.
        float jump = Math.Abs(after[0] - Height);
        // Steps of two compare a sample with the one before it in the same channel.
        for (int i = 2; i < after.Length; i++) jump = Math.Max(jump, Math.Abs(after[i] - after[i - 2]));
        // A sudden stop would jump by a whole Height. The limit of a fiftieth forces a fade over
        // at least 50 frames, and the next check wants it finished within 1000.
        Assert.That(jump, Is.LessThan(0.02f * Height), changes[change].Name);
        Assert.That(after[^1], Is.EqualTo(changes[change].After * Height).Within(0.002f * Height), changes[change].Name);
    }

    /// <summary>
    /// The clip lasts a second, so pitch times seconds tells how far it got: 2 * 0.6 = 1.2 is past
    /// the end, 0.5 * 1.8 = 0.9 is not. The loop of 5.25 s stands at 0.25.
    /// </summary>
    [TestCase(1, false, 0.9, true), TestCase(1, false, 1.1, false), TestCase(2, false, 0.6, false), TestCase(0.5f, false, 1.8, true)]
    [TestCase(1, true, 5.25, true)]
    public void A_clip_ends_when_its_time_has_passed_with_and_without_a_device(float pitch, bool loops, double seconds, bool isPlaying)
    {
        Mixer heard = new(), silent = new() { IsSilent = true };
        var settings = new VoiceSettings(1, pitch, loops);
        PlayingClip heardClip = heard.Play(flat, settings), silentClip = silent.Play(flat, settings);
        Mix(heard, (int)(seconds * Mixer.SampleRate));
        // The tested times are whole numbers of sixtieths, such as 66 for 1.1 s. Rounding keeps a
        // product that comes out a hair too large from adding a step.
        for (int frame = 0; frame < Math.Round(seconds * 60); frame++) silent.Advance(1 / 60.0);
        Assert.That((heardClip.IsPlaying, silentClip.IsPlaying), Is.EqualTo((isPlaying, isPlaying)));
        // The product is taken before the remainder. A clip that has ended reports position 0.
        Assert.That(heardClip.Position, Is.EqualTo(isPlaying ? seconds * pitch % 1 : 0).Within(0.001));
        Assert.That(silentClip.Position, Is.EqualTo(heardClip.Position).Within(0.001));
    }

    [Test]
    public void The_least_important_clip_makes_room_and_an_old_handle_leaves_its_successor_alone()
    {
        var mixer = new Mixer();
        var music = mixer.Play(flat, new VoiceSettings(0.01f, Loops: true, Priority: 0));
        var least = mixer.Play(flat, new VoiceSettings(0.01f, Priority: 200));
        // Starts at 2 because music and least already hold two voices; after the loop the mixer is
        // full.
        for (int i = 2; i < Mixer.MostVoices; i++) mixer.Play(flat, new VoiceSettings(0.01f));
        Assert.That(mixer.Play(flat, new VoiceSettings(1, Priority: 201)).IsPlaying, Is.False, "less important than all");
        var last = mixer.Play(flat, new VoiceSettings(0.01f));
        Assert.That((music.IsPlaying, least.IsPlaying, last.IsPlaying), Is.EqualTo((true, false, true)));

        // Two seconds outlast the clips of one second, so only the looping music still holds a
        // voice and the successors take the others.
        Mix(mixer, 2 * Mixer.SampleRate);
        var successors = Enumerable.Range(1, Mixer.MostVoices - 1).Select(_ => mixer.Play(flat, new VoiceSettings())).ToList();
        // Both handles are out of date by now. If a handle stopped whatever sounds in its old
        // voice, one of the successors would fall silent.
        least.Stop();
        last.Stop();
        Assert.That(successors, Has.All.Property("IsPlaying").True);
    }

    [Test]
    public void When_there_are_too_many_the_one_that_has_all_but_died_away_goes_first()
    {
        short[] blow = new short[2 * Mixer.SampleRate];
        // 2000 samples are 1000 frames of sound; the rest of the second is silence. After the 4000
        // frames mixed below, the clip is still running but has nothing to be heard.
        Array.Fill(blow, (short)3000, 0, 2000);
        var mixer = new Mixer();
        var clips = Enumerable.Range(1, Mixer.MostVoices - 1).Select(_ => mixer.Play(flat, new VoiceSettings(0.1f))).ToList();
        var faded = mixer.Play(AudioClip.FromSamples("blow", blow), new VoiceSettings());
        Mix(mixer, 4000);
        // The mixer is full and the priorities are equal, so loudness has to decide who goes.
        clips.Add(mixer.Play(flat, new VoiceSettings(0.1f)));
        Assert.That(faded.IsPlaying, Is.False);
        Assert.That(clips, Has.All.Property("IsPlaying").True);
    }

    [Test]
    public void Only_a_tail_that_nobody_hears_makes_room_for_what_matters_less()
    {
        // After a silent moment it is heard for a fifth of a second, and rings on for two.
        short[] samples = new short[4 * Mixer.SampleRate];
        Array.Fill(samples, (short)2, 1000, samples.Length - 1000);
        // Must come after the quiet fill, as it writes over its beginning. The value 2 that
        // remains is about 84 dB below full scale.
        Array.Fill(samples, (short)3000, 1000, 2 * Mixer.SampleRate / 5);
        var chime = AudioClip.FromSamples("chime", samples);
        var mixer = new Mixer();
        // Silent by its volume and not by its samples: it must keep its voice, since its volume
        // may be raised again.
        var muted = mixer.Play(flat, new VoiceSettings(0, Loops: true, Priority: 50));
        var chimes = new List<PlayingClip>();
        // Forty starts, a twentieth of a second apart, last as long as a chime, so about 41 voices
        // are wanted with the muted one. The test means something only while Mixer.MostVoices is
        // not larger than that.
        for (int i = 0; i < 40; i++)
        {
            chimes.Add(mixer.Play(chime, new VoiceSettings(Priority: 50)));
            Mix(mixer, Mixer.SampleRate / 20);
        }
        chimes.Add(mixer.Play(chime, new VoiceSettings(Priority: 50)));
        Mix(mixer, Voice.BlockFrames);
        Assert.That(mixer.Play(flat, new VoiceSettings(Priority: 128)).IsPlaying);
        // The last five chimes began at most 0.2 s before the final block and are still in their
        // loud part or about to reach it.
        Assert.That(chimes[^5..].Append(muted), Has.All.Property("IsPlaying").True);
    }

    [Test]
    public void A_clip_that_is_stopped_before_the_next_block_is_not_heard()
    {
        var mixer = new Mixer();
        // A clip that has been heard fades out when stopped; one that was never mixed has nothing
        // to fade from and must add nothing.
        for (int i = 0; i < 5; i++) mixer.Play(flat, new VoiceSettings()).Stop();
        Assert.That(Mix(mixer, 100), Has.All.Zero);
    }

    [Test]
    public void What_adds_up_grows_half_as_fast_as_its_sum()
    {
        float[] heard = [.. ((float[])[0.1f, 0.3f, 0.6f]).Select(height =>
        {
            var mixer = new Mixer();
            mixer.Play(Flat(height), new VoiceSettings(Loops: true));
            // The clip has to loop, as without it the last sample of this second would fall on its
            // very end.
            return Mix(mixer, Mixer.SampleRate)[^1];
        })];
        Assert.That(heard[0], Is.EqualTo(0.1f).Within(1e-4));
        // Twice the height gives 1.41 times the output, 3 dB instead of 6, while the soft 0.1
        // above passes unchanged.
        Assert.That(heard[2] / heard[1], Is.EqualTo(Math.Sqrt(2)).Within(0.01));
    }

    [Test]
    public void Many_loud_clips_stay_within_the_device_and_make_no_garbage()
    {
        var mixer = new Mixer();
        float[] samples = new float[2 * 512];
        // This call and the one after the voices have started do the work of first use, so that
        // its allocations are not counted below.
        mixer.Mix(samples);
        var loud = Flat(0.5f);
        for (int i = 0; i < Mixer.MostVoices; i++) mixer.Play(loud, new VoiceSettings(1, 1 + i * 0.01f, Loops: true));
        mixer.Mix(samples);
        float loudest = 0;
        int untidyCalls = 0;
        for (int i = 0; i < 100; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            mixer.Mix(samples);
            if (GC.GetAllocatedBytesForCurrentThread() != before) untidyCalls++;
            foreach (float sample in samples) loudest = Math.Max(loudest, Math.Abs(sample));
        }
        Assert.That(untidyCalls, Is.AtMost(1), "once, the runtime may enlarge a table of its own");
        // These are raw samples, not divided by the gain, because the device's limit of 1 applies
        // to them. The lower bound shows that the limiter does not press the sound down more than
        // needed.
        Assert.That(loudest, Is.InRange(0.8f, 1f));
    }
}
