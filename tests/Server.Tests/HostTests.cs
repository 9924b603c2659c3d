/*
 * Runs the server as a process of its own and checks what it keeps, serves, logs and refuses. Each
 * test builds a HostProcess on Folder and talks to it through Client devices, plain HTTP or a raw
 * socket. Folder outlives the process, so a later host finds what an earlier one stored. Kill ends
 * the process and returns its log.
 */
using System.Net;
using System.Net.Sockets;

namespace Mirelglow.Backend.Tests;

/// <summary>The standalone server, as a process on a port.</summary>
class HostTests : ServerTest
{
    const int Players = 4;

    [Test]
    public async Task Killed_at_any_moment_it_has_every_save_that_it_confirmed()
    {
        // Number of the last save that each player got an answer for; a lower number after a
        // restart is a lost save.
        int[] confirmed = new int[Players];
        string?[] tokens = new string?[Players];
        // So many answers before the kill: the long runs reach the moments at which the log is folded into the file.
        foreach (int answers in (int[])[1, 260, 17, 700, 0])
        {
            using var host = new HostProcess(Folder);
            var devices = new List<Client>();
            for (int i = 0; i < Players; i++)
            {
                var device = host.Device($"player-{i}");
                // Tokens from the first run are used again, so logins must outlive the kill too.
                if ((device.Token = tokens[i]) == null) await device.LogIn();
                tokens[i] = device.Token;
                int stored = await device.Post("save/load") is { Text: not "" } save ? (int)save["number"] : 0;
                // One more than confirmed is right, because the kill can fall between writing a
                // save and answering. With 7 confirmed, 7 or 8 may be stored, while 6 is a loss.
                Assert.That(stored, Is.InRange(confirmed[i], confirmed[i] + 1));
                confirmed[i] = stored;
                await device.AskForLastSave();
                devices.Add(device);
            }
            // Counts down the answers to all players together; the last run, with 0, just checks
            // what the kill before it left.
            int left = answers;
            if (left > 0) await Task.WhenAll(devices.Select(SaveUntilKilled));

            async Task SaveUntilKilled(Client device, int player)
            {
                try
                {
                    while (true)
                    {
                        var answer = await device.Save($$"""{"number":{{confirmed[player] + 1}},"rest":"{{new string('x', 100_000)}}"}""");
                        Assert.That(answer.Status, Is.EqualTo(HttpStatusCode.OK));
                        confirmed[player]++;
                        // Exactly one task sees zero, so one kills the host while the others may
                        // still be sending.
                        if (Interlocked.Decrement(ref left) == 0) host.Kill();
                    }
                }
                catch (Exception error) when (error is HttpRequestException or SocketException && left <= 0) { }
            }
        }
        Assert.That(Sql("PRAGMA integrity_check"), Is.EqualTo(new[] { "ok" }));
    }

    [Test]
    public async Task It_brings_the_pictures_of_its_games_unless_its_folder_has_others()
    {
        const string Picture = "ads/pictures/turbo-turnip.png";
        using var host = new HostProcess(Folder);
        Assert.That((await host.Http.GetByteArrayAsync(Picture))[1..4], Is.EqualTo("PNG"u8.ToArray()));
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, "adverts")).FullName, "turbo-turnip.png"), "ours");
        Assert.That(await host.Http.GetStringAsync(Picture), Is.EqualTo("ours"));
    }

    [Test]
    public async Task It_outlives_abuse_and_logs_no_secret()
    {
        using var host = new HostProcess(Folder);
        var ann = host.Device("secret-device");
        await ann.LogIn();
        await ann.Save("{}");

        // In turn: no HTTP at all, secrets in the address, a body announced as 104,857,600 bytes
        // but not sent, and a chunk size that is no number. The third must be refused by its
        // header alone.
        string[] abuse =
        [
            "\0\x16\x03 garbage\r\n\r\n",
            $"GET /{ann.Token}?device={ann.Uid} HTTP/1.1\r\nHost: a\r\n\r\n",
            $"POST /save HTTP/1.1\r\nHost: a\r\nloginToken: {ann.Token}\r\nContent-Length: {100 << 20}\r\n\r\n",
            "POST /save HTTP/1.1\r\nHost: a\r\nTransfer-Encoding: chunked\r\n\r\nzz\r\n",
        ];
        var statuses = new List<string?>();
        foreach (string request in abuse) statuses.Add((await FirstLineOfAnswer(host, request))?.Split(' ')[1]);
        Assert.That(statuses, Is.EqualTo(new[] { "400", "404", "413", "400" }));
        await ann.Post("account/googleadid", """{"uid":"a","password":"secret-password"}""");
        // The token stands in broken JSON, and below as a signature, so that an error quoting its
        // input would show it in the log.
        await ann.Post("save", $"{{\"data\":{ann.Token}");
        for (int i = 0; i < 20; i++) await ann.Send(ann.Write("ping") with { Signature = ann.Token! });

        Assert.That((await ann.Post("save/load")).Text, Is.EqualTo("{}"));
        string log = host.Kill();
        foreach (string secret in host.Keys.Settings.Values.Concat([ann.Uid, ann.Token!, "secret-password"]))
            Assert.That(log, Does.Not.Contain(secret));
        // Split gives one piece more than there are matches. Twenty refusals may leave one or two
        // lines, so repeats must be held back.
        Assert.That(log.Split("Refused ping: SignatureWrong").Length - 1, Is.InRange(1, 2));
    }

    static async Task<string?> FirstLineOfAnswer(HostProcess host, string request)
    {
        using var socket = new TcpClient();
        await socket.ConnectAsync(IPAddress.Loopback, host.Http.BaseAddress!.Port);
        await socket.GetStream().WriteAsync(System.Text.Encoding.ASCII.GetBytes(request));
        return await new StreamReader(socket.GetStream()).ReadLineAsync();
    }

    [TestCase("catalogue.xml", "<catalogue>\n<gifts hoursBetween='no' /></catalogue>", "catalogue.xml:2: <gifts>: hoursBetween is 'no'")]
    [TestCase("keys.txt", "requestKey=short", "keys.txt: \"requestKey\" is not")]
    [TestCase("server.db", "no database, however long one looks at it", "server.db: ")]
    public void A_faulty_file_stops_it_and_stays_as_it_is(string name, string text, string message)
    {
        string file = Path.Combine(Directory.CreateDirectory(Folder).FullName, name);
        File.WriteAllText(file, text);
        // The constructor is what should throw; Dispose is reached if the server starts after all.
        Assert.That(() => new HostProcess(Folder).Dispose(),
            Throws.InvalidOperationException.With.Message.StartsWith("The server can't start.").And.Message.Contains(message));
        Assert.That(File.ReadAllText(file), Is.EqualTo(text));
    }
}
