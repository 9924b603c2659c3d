/*
 * Puts a server process under load and prints its rate, delays, processor time and memory. Run
 * logs all players in, warms the server up, measures at a fixed rate, and last lets every player
 * send without a pause to find the highest rate. Each player has a task of its own that sends one
 * request after another and goes round a cycle of five steps.
 */
using System.Diagnostics;
using System.Net;
using System.Text;
using Mirelglow.Backend.Tests;

namespace Benchmarks;

/// <summary>
/// Players who ping, report levels and save, each on a connection of their own, against the standalone server on this machine.
/// </summary>
sealed class ServerLoad(Client[] players)
{
    const int Players = 200, AnswersPerSecond = 1000, SaveLength = 40_000;
    const int StepsOfALevel = 5;

    static readonly TimeSpan warmUp = TimeSpan.FromSeconds(5), measured = TimeSpan.FromSeconds(10);
    static readonly string levels = Levels();

    /// <summary>
    /// Each player starts at another step, so that the kinds of request are mixed from the
    /// beginning. The count goes on from one Play to the next. Only a player's own task touches its
    /// entry, so no lock is needed.
    /// </summary>
    readonly int[] steps = [.. Enumerable.Range(0, players.Length)];

    public static async Task Run(Action<string, double> print)
    {
        var folder = Directory.CreateTempSubdirectory("mirelglow-load-");
        try
        {
            // Disposed at the end of the try block, before the folder that it works in is deleted.
            using var host = new HostProcess(folder.FullName);
            Client[] players = [.. Enumerable.Range(0, Players).Select(number => host.Device($"player-{number}"))];
            await Task.WhenAll(players.Select(player => player.LogIn()));
            var load = new ServerLoad(players);
            // 200 players who each send every 0.2 seconds make 1,000 requests a second.
            var pause = TimeSpan.FromSeconds((double)Players / AnswersPerSecond);
            await load.Play(warmUp, pause);

            var processorBefore = host.Process.TotalProcessorTime;
            var (times, seconds) = await load.Play(measured, pause);
            // A Process keeps figures that it has read, so they are dropped before the new ones
            // are taken.
            host.Process.Refresh();
            print("answers_per_second", times.Length / seconds);
            print("answer_ms_median", times[times.Length / 2]);
            // Of 10,000 sorted times this is entry 9,900.
            print("answer_ms_p99", times[times.Length * 99 / 100]);
            print("processor_ms_per_answer", (host.Process.TotalProcessorTime - processorBefore).TotalMilliseconds / times.Length);
            print("memory_mb", host.Process.WorkingSet64 / 1e6);

            (times, seconds) = await load.Play(warmUp, pause: TimeSpan.Zero);
            print("most_answers_per_second", times.Length / seconds);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>The sorted milliseconds of all answers, and how long all took.</summary>
    async Task<(double[] Times, double Seconds)> Play(TimeSpan length, TimeSpan pause)
    {
        var clock = Stopwatch.StartNew();
        var times = await Task.WhenAll(players.Select((_, number) => Task.Run(() => Play(number, clock, length, pause))));
        // The last requests are due before the length is over, so the full length counts even when
        // all answers came sooner.
        return ([.. times.SelectMany(own => own).Order()], Math.Max(clock.Elapsed.TotalSeconds, length.TotalSeconds));
    }

    async Task<List<double>> Play(int number, Stopwatch clock, TimeSpan length, TimeSpan pause)
    {
        var times = new List<double>();
        // First requests are spread over one pause: player 100 of 200 begins after 0.1 seconds.
        // Without a pause, the next one is due as soon as the last is answered.
        for (var due = pause * number / players.Length; due < length; due = pause > TimeSpan.Zero ? due + pause : clock.Elapsed)
        {
            if (due - clock.Elapsed is { Ticks: > 0 } early) await Task.Delay(early);
            // A late start counts: a server that holds one answer up has kept the next request waiting too.
            var start = clock.Elapsed < due ? clock.Elapsed : due;
            var answer = await Step(players[number], steps[number]++);
            if (answer.Status != HttpStatusCode.OK) throw new InvalidOperationException($"The server answered {answer}.");
            times.Add((clock.Elapsed - start).TotalMilliseconds);
        }
        return times;
    }

    static Task<Answer> Step(Client player, int step)
    {
        // Five steps share a level: step 7 is the win of level 2.
        int level = step / StepsOfALevel + 1;
        return (step % StepsOfALevel) switch
        {
            0 => player.Post("ping"),
            1 => player.Post("game/lvlStarted", $$"""{"_t":"LevelStartedRequest","campaign":"FirstCampaign","level":{{level}}}"""),
            2 => player.Win(level, score: 12_000),
            3 => player.Post("save/info"),
            _ => player.Save($$"""{"level":{{level}},"levels":[{{levels}}]}""", level),
        };
    }

    static string Levels()
    {
        // The first entry is an empty object, so that each later one can begin with a comma. Whole
        // entries are added until the length is reached, so the text ends a little above it.
        var text = new StringBuilder("{}");
        for (int i = 1; text.Length < SaveLength; i++)
            text.Append($",\n\t{{\n\t\t\"index\":{i},\n\t\t\"maxScore\":{i * 7919},\n\t\t\"timesCompleted\":1\n\t}}");
        return text.ToString();
    }
}
