using System.Security.Cryptography;
using System.Text;

namespace ContentTool.Sound;

/// <summary>Turns the sound files of the content into clips. The same text always gives the same samples.</summary>
public static class SoundBuilder
{
    public const int SampleRate = 48000;

    /// <summary>Raise it when the same text is to give another clip: all are then rendered anew.</summary>
    const int Version = 5;

    /// <summary>Renders the text of a sound file to stereo samples, left and right in turn; none when it has faults.</summary>
    /// <param name="file">Where the text comes from: named in faults, and instruments are looked for beside it and one folder up.</param>
    public static float[] Render(string file, string text, Report report) =>
        new ScoreReader(report).Read(file, text) is { } score ? Render(score) : [];

    static float[] Render(Score score)
    {
        int length = (int)Math.Round(score.Length * SampleRate);
        // Grouped, because the same note of the same drum comes hundreds of times.
        var groups = score.Notes.GroupBy(n => n with { Start = 0, Volume = 1, Pan = 0 }).ToList();
        int frames = length + (int)(RingingTime(score) * SampleRate);
        float[] dry = new float[frames * 2], reverb = [], delay = [], chorus = [];
        foreach (var group in groups)
        {
            float[] sound = NoteRenderer.Render(group.Key);
            var instrument = group.Key.Instrument;
            foreach (var note in group)
            {
                Add(ref dry, 1);
                Add(ref reverb, instrument.Reverb);
                Add(ref delay, instrument.Delay);
                Add(ref chorus, instrument.Chorus);

                void Add(ref float[] bus, float part)
                {
                    if (part == 0) return;
                    if (bus.Length == 0) bus = new float[frames * 2];
                    float volume = part * note.Volume * note.Touch * instrument.Volume;
                    float pan = Math.Clamp(note.Pan + instrument.Pan, -1, 1);
                    float left = volume * Math.Min(1, 1 - pan), right = volume * Math.Min(1, 1 + pan);
                    int start = (int)(note.Start * SampleRate) * 2, end = Math.Min(sound.Length, bus.Length - start);
                    for (int i = 0; i < end; i += 2)
                    {
                        bus[start + i] += sound[i] * left;
                        bus[start + i + 1] += sound[i + 1] * right;
                    }
                }
            }
        }
        if (chorus.Length > 0) RoomEffects.Chorus(chorus, dry, score.Chorus);
        if (delay.Length > 0) RoomEffects.Delay(delay, dry, score.Delay);
        if (reverb.Length > 0) RoomEffects.Reverb(reverb, dry, score.Reverb);
        if (score.IsLoop)
        {
            for (int i = length * 2; i < dry.Length; i++) dry[i % (length * 2)] += dry[i];
            dry = dry[..(length * 2)];
        }
        return Mastering.Finish(dry, score);
    }

    // What sounds after the last beat: the longest note and the room.
    static double RingingTime(Score score)
    {
        double ringing = 0.1, delays = score.Delay.Time * (2 + 6 * score.Delay.Feedback / (1 - score.Delay.Feedback));
        foreach (var instrument in score.Instruments.Values)
        {
            double room = Math.Max(instrument.Reverb > 0 ? score.Reverb.Time : 0, instrument.Delay > 0 ? delays : 0);
            foreach (var layer in instrument.Layers)
                ringing = Math.Max(ringing, layer.Wait + layer.Attack + Math.Max(layer.Decay, layer.Release ?? Layer.UsualRelease) + room);
        }
        return ringing;
    }

    /// <summary>
    /// Renders every *.sound file in and below a folder to an Opus file of the same name in the output folder.
    /// Leaves alone what has not changed since the last run, and removes clips whose file is gone.
    /// </summary>
    public static void BuildFolder(string folder, string outputFolder, Report report)
    {
        Directory.CreateDirectory(outputFolder);
        // One line a clip: the hash of all that it was made from, and its name.
        string listFile = Path.Combine(outputFolder, "clips.built");
        var built = File.Exists(listFile)
            ? File.ReadAllLines(listFile).Select(l => l.Split(' ', 2)).Where(l => l.Length == 2).ToDictionary(l => l[1], l => l[0])
            : [];
        string[] files = SoundFiles(folder, report);
        string[] names = [.. files.Select(file => Path.GetFileNameWithoutExtension(file))], hashes = new string[files.Length];
        int rendered = 0;
        // While it is rendered, each piece of music takes a few hundred megabytes.
        var atOnce = new ParallelOptions { MaxDegreeOfParallelism = Path.GetFileName(folder) == "music" ? 6 : -1 };
        Parallel.For(0, files.Length, atOnce, i =>
        {
            string text = File.ReadAllText(files[i]), output = Path.Combine(outputFolder, names[i] + ".opus");
            string hash = HashOf(files[i], text);
            if (built.GetValueOrDefault(names[i]) != hash || !File.Exists(output))
            {
                if (new ScoreReader(report).Read(files[i], text) is not { } score) return;
                OpusWriter.Write(output, Render(score), score.IsLoop, score.Length);
                Interlocked.Increment(ref rendered);
            }
            hashes[i] = hash;
        });
        string[] kept = [listFile, .. names.Select(name => Path.Combine(outputFolder, name + ".opus"))];
        foreach (string gone in Directory.GetFiles(outputFolder).Except(kept)) File.Delete(gone);
        File.WriteAllLines(listFile,
            Enumerable.Range(0, files.Length).Where(i => hashes[i] != null).Select(i => $"{hashes[i]} {names[i]}"));
        if (rendered > 0) Console.WriteLine($"{Path.GetFileName(folder)}: {rendered} clips");
    }

    // Folders only keep order: a clip goes by its file's name.
    static string[] SoundFiles(string folder, Report report)
    {
        var byName = new Dictionary<string, string>();
        foreach (string file in Directory.GetFiles(folder, "*.sound", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            if (!byName.TryAdd(Path.GetFileName(file), file))
                report.Error(file, 1, $"{Path.GetRelativePath(folder, byName[Path.GetFileName(file)])} has the same name");
        return [.. byName.Values];
    }

    static string HashOf(string file, string text)
    {
        string all = string.Join('\n', ScoreReader.UsedFiles(file, text).Select(used => used.Text).Prepend(text));
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Version + all)), 0, 12);
    }
}
