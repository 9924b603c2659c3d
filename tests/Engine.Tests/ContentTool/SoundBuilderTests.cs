/*
 * Renders short sound texts with SoundBuilder and checks their faults, pitch, peaks, loop seam and
 * repeated builds. A temporary folder is made before each test and removed after it. Render hands
 * a text over in memory, while the build test writes real files and reads the output folder. In
 * the texts "; " stands for a line break, so the line number of a fault is found by counting
 * separators. Samples come in pairs, one value per channel, which is why the code steps by two.
 */
using ContentTool;
using ContentTool.Sound;

namespace Glow.Tests;

public class SoundBuilderTests
{
    string folder;

    [SetUp] public void MakeFolder() => folder = Directory.CreateTempSubdirectory("glow-sounds-").FullName;
    [TearDown] public void RemoveFolder() => Directory.Delete(folder, recursive: true);

    (float[] Samples, string Faults) Render(string text)
    {
        var report = new Report(folder);
        // No file test.sound is written; the path gives the faults their file name.
        float[] samples = SoundBuilder.Render(Path.Combine(folder, "test.sound"), text.Replace("; ", "\n"), report);
        var faults = new StringWriter();
        report.Print(faults);
        return (samples, faults.ToString().TrimEnd());
    }

    const string Bell = "instrument bell; layer sine; ";

    [TestCase("hit bell C4", "test.sound:1: unknown instrument 'bell', known are")]
    [TestCase(Bell + "hit bell H4", "test.sound:3: 'H4' is no note; write C5, F#4, Bb3 or a glide C5>G5")]
    [TestCase(Bell + "hit bell C4 art 2", "test.sound:3: unknown option 'art', known are at, for, volume, touch, pan")]
    [TestCase(Bell + "hit bell C4 at 1e9", "test.sound:3: the clip is longer than 600 seconds")]
    [TestCase(Bell + "section a; play bell; | C4 - - | C4 . . . . . . . |", "test.sound:5: a bar has 3 steps, not 8")]
    [TestCase(Bell + "section a; play bell step 4; | . - C4 . |", "test.sound:5: '-' holds a note, but none sounds here")]
    [TestCase("use nothing; " + Bell + "tempo fast; hit bell C4",
        "test.sound:1: no file 'nothing.instruments'\ntest.sound:4: 'tempo' takes one number from 20 to 400")]
    [TestCase(Bell, "test.sound:1: nothing is played")]
    public void Faults_name_their_line(string text, string faults)
    {
        var (samples, found) = Render(text);
        // A text with faults must also give no samples at all, hence the 0 beside the message.
        Assert.That((found.ReplaceLineEndings("\n"), samples.Length), Is.EqualTo((faults, 0)));
    }

    [TestCase("sine"), TestCase("triangle"), TestCase("saw"), TestCase("pulse"), TestCase("pluck brightness 3"), TestCase("fm modulator 2")]
    public void Every_wave_is_in_tune(string wave)
    {
        float[] samples = Render($"instrument one; layer {wave} decay 2; hit one A4").Samples;
        double[] powers = [.. new[] { 436, 440, 444.0 }.Select(hertz => PowerAt(samples, hertz))];
        // A4 is 440 Hz. A wave that is off by 4 Hz would have its peak at 436 or 444 and fail the
        // factor of two.
        Assert.That(powers[1], Is.GreaterThan(2 * Math.Max(powers[0], powers[2])));
    }

    /// <summary>
    /// Correlates one channel with a sine and a cosine, so the phase of the tone doesn't matter.
    /// The sum covers half a second, in which a tone 4 Hz away drifts by two whole turns and nearly
    /// cancels out. The clip must last at least that long, or the index runs past its end.
    /// </summary>
    static double PowerAt(float[] samples, double hertz)
    {
        double sine = 0, cosine = 0;
        for (int i = 0; i < SoundBuilder.SampleRate / 2; i++)
        {
            double turn = Math.Tau * hertz * i / SoundBuilder.SampleRate;
            sine += samples[2 * i] * Math.Sin(turn);
            cosine += samples[2 * i] * Math.Cos(turn);
        }
        return sine * sine + cosine * cosine;
    }

    [Test]
    public void A_clip_begins_and_ends_softly_and_never_peaks_and_a_loop_closes()
    {
        const string Drum =
            "loudness -8; instrument drum reverb 0.3 delay 0.2; layer noise decay 0.3; layer sine; hit drum C3; hit drum C5 at 0.3";
        float[] once = Render(Drum).Samples, again = Render(Drum).Samples;
        Assert.That(again, Is.EqualTo(once), "the same text gives the same clip");
        // The lower bound is needed because silence would pass a mere ceiling.
        Assert.That(once.Max(Math.Abs), Is.InRange(0.5f, 0.7001f));
        Assert.That(Math.Abs(once[0]) + Math.Abs(once[^1]), Is.LessThan(0.001f));

        float[] loop = Render("loop; instrument tone; layer sine sustain 1 release 0.4 attack 0.4; hit tone A4 for 1").Samples;
        // Two values for each of SampleRate steps: the release of 0.4 doesn't lengthen a loop.
        Assert.That(loop, Has.Length.EqualTo(2 * SoundBuilder.SampleRate));
        // The widest step between neighbours in one channel is the measure for the seam, where the
        // last pair meets the first. A click there would be a wider jump than the tone itself
        // makes.
        float widest = Enumerable.Range(1, loop.Length / 2 - 1).Max(i => Math.Abs(loop[2 * i] - loop[2 * i - 2]));
        Assert.That(Math.Abs(loop[0] - loop[^2]), Is.LessThanOrEqualTo(widest * 1.01f), "no step from the end to the start");
    }

    [Test]
    public void Only_what_has_changed_is_rendered_again()
    {
        string output = Path.Combine(folder, "out");
        void Write(string name, string text) => File.WriteAllText(Path.Combine(folder, name), text.Replace("; ", "\n"));
        string Build()
        {
            // Earlier results are dated back to the epoch, so a later time proves that this build
            // wrote the file. Build marks those with "!": "a! b" means that a was rendered and b
            // left alone.
            foreach (string old in Directory.Exists(output) ? Directory.GetFiles(output, "*.opus") : [])
                File.SetLastWriteTimeUtc(old, DateTime.UnixEpoch);
            var report = new Report(folder);
            SoundBuilder.BuildFolder(folder, output, report);
            Assert.That(report.Count, Is.Zero);
            // GetFiles promises no order, so the names are sorted before they are joined.
            return string.Join(' ', Directory.GetFiles(output, "*.opus").Order(StringComparer.Ordinal)
                .Select(file => Path.GetFileNameWithoutExtension(file) + (File.GetLastWriteTimeUtc(file) > DateTime.UnixEpoch ? "!" : "")));
        }

        Write("band.instruments", Bell);
        Write("a.sound", "use band; hit bell C4");
        // Has its own copy of the bell, so a change of band.instruments concerns only a.sound,
        // which gets the bell through "use".
        Write("b.sound", Bell + "hit bell C4");
        Assert.That(Build(), Is.EqualTo("a! b!"));
        Assert.That(Build(), Is.EqualTo("a b"));
        Write("band.instruments", Bell + "layer noise");
        Assert.That(Build(), Is.EqualTo("a! b"));
        File.Delete(Path.Combine(folder, "b.sound"));
        // The clip of a deleted text goes too, without a new rendering of the other.
        Assert.That(Build(), Is.EqualTo("a"));
        Assert.That(AudioClip.Load(Path.Combine(output, "a.opus")).Length, Is.InRange(0.3f, 2f));
    }
}
