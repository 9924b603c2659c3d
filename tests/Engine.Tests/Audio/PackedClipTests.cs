/*
 * Takes generated samples through the whole way of a sound: Pack writes them with OpusWriter and
 * loads the file as a clip, and Listen plays that clip through a single Voice, block by block. The
 * tests then compare what was heard with what was written, sample by sample. Short clips are
 * fetched whole, while long ones come from a ClipStream filled by a worker, so Listen has to wait
 * for it. The file always has the same name, in a folder made anew for a test.
 */
using ContentTool.Sound;

namespace Glow.Tests;

/// <summary>From the content build's file to what the mixer adds up.</summary>
public class PackedClipTests
{
    const int Rate = Mixer.SampleRate;

    DataFolder folder;

    [SetUp] public void MakeFolder() => folder = DataFolder.Temporary();
    [TearDown] public void RemoveFolder() => folder.Dispose();

    [TestCase(2.01, 0, false, TestName = "A short clip sounds as it was written, also round its end")]
    [TestCase(11.01, 0, true, TestName = "Music sounds as it was written, also round its end")]
    [TestCase(11.01, 10.5, true, TestName = "Music begins in its middle")]
    public void A_loop_sounds_as_written(double seconds, double from, bool isStreamed)
    {
        float[] written = Chord(seconds);
        var clip = Pack(written);
        Assert.That((clip.Frames, clip.IsStreamed, clip.RingsFrom), Is.EqualTo((written.Length / 2, isStreamed, 1.5)));

        // A second more than is left of the clip, so that the seam between end and start is heard
        // too.
        float[] heard = Listen(clip, from, seconds - from + 1);
        int start = 2 * (int)(from * Rate);
        // Wraps round the end as the loop does. Because start and length are even, left stays
        // left.
        float Wanted(int i) => written[(start + i) % written.Length];
        // Past the mixer's own fading in. One frame too many or too few at the end would be off by more than this.
        var steady = Enumerable.Range(Rate / 10, heard.Length - Rate / 10);
        Assert.That(steady.Max(i => Math.Abs(heard[i] - Wanted(i))), Is.LessThan(0.02));
        // The second difference within one channel is zero on a straight line and small on a
        // smooth wave, whereas a jump shows in it at full size.
        Assert.That(steady.Max(i => Math.Abs(heard[i] - 2 * heard[i - 2] + heard[i - 4])), Is.LessThan(0.01), "no click");
    }

    [Test]
    public void A_blow_dies_away_as_written()
    {
        var whim = new Random(1);
        float[] written = new float[2 * Rate];
        // The exponent counts samples, so the sound falls by e^-12 in its one second. In the
        // stretch checked below it is under 0.00001, and a trace of the loud beginning there would
        // break the limit of 0.0001.
        for (int i = 0; i < written.Length; i++) written[i] = (float)(0.5 * Math.Exp(-6.0 * i / Rate) * (2 * whim.NextDouble() - 1));
        float[] heard = Listen(Pack(written, isLoop: false), 0, 1.5);
        Assert.That(Enumerable.Range(written.Length - Rate / 10, Rate / 10).Max(i => Math.Abs(heard[i] - written[i])), Is.LessThan(1e-4));
    }

    [Test]
    public void A_file_that_is_cut_off_falls_silent_and_says_so()
    {
        using var host = Host.Headless();
        var clip = Pack(Chord(11));
        // The clip is loaded before the cut, so it still expects eleven seconds. A twentieth of
        // the file holds roughly half a second, and the last half of the two seconds heard must be
        // silent.
        using (var file = File.OpenWrite(folder.PathOf("chord.opus"))) file.SetLength(file.Length / 20);
        Assert.That(Listen(clip, 0, 2)[^Rate..], Has.All.Zero);
        // Has to come before the errors are read, as the log hands on its messages only here.
        host.Log.Deliver();
        Assert.That(host.Log.UnexpectedErrors.Single().Text, Does.Contain("chord.opus"));
    }

    // Whole numbers of waves, so that the end leads into the start.
    static float[] Chord(double seconds)
    {
        int frames = (int)(seconds * Rate);
        // Rounding fits whole waves into the length: 440 Hz over 2.01 s would be 884.4 waves and
        // becomes 884.
        double Wave(int frame, double hertz) => 0.12 * Math.Sin(Math.Tau * Math.Round(hertz * seconds) * frame / frames + 0.5);
        return [.. Enumerable.Range(0, 2 * frames).Select(i => (float)Wave(i / 2, i % 2 == 0 ? 440 : 2000))];
    }

    AudioClip Pack(float[] samples, bool isLoop = true)
    {
        OpusWriter.Write(folder.PathOf("chord.opus"), samples, isLoop, ringsFrom: 1.5);
        return AudioClip.Load(folder.PathOf("chord.opus"));
    }

    static float[] Listen(AudioClip clip, double from, double seconds)
    {
        const int Block = 2 * Voice.BlockFrames;
        var voice = new Voice();
        var stream = clip.IsStreamed ? new ClipStream(clip, clip.FrameAt(from), loops: true) : null;
        if (stream == null) clip.Fetch();
        voice.Start(clip, stream, new VoiceSettings(Loops: true), from, startGain: 1);
        float[] window = new float[2 * Block];
        // The integer division cuts the length down to whole blocks, as a voice is asked for one
        // block at a time.
        float[] heard = new float[(int)(2 * seconds * Rate) / Block * Block];
        for (int at = 0, waits = 0; at < heard.Length;)
        {
            double before = voice.Seconds;
            voice.Mix(heard.AsSpan(at, Block), window, listener: 1, isPaused: false);
            // A voice whose time stands still had no data yet, so the same block is asked for
            // again. The waits are counted over the whole call, and 60,000 of at least a
            // millisecond end the test instead of hanging it.
            if (voice.Seconds != before) at += Block;
            else if (waits++ < 60_000) Thread.Sleep(1);                // a test mixes faster than a worker unpacks
            else Assert.Fail("The file is never read.");
        }
        stream?.Close();
        return heard;
    }
}
