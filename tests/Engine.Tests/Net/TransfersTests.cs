using System.IO.Compression;
using System.Text;

namespace Glow.Tests;

public class TransfersTests
{
    DirectoryInfo folder;
    Transfers transfers;

    [SetUp]
    public void Start()
    {
        folder = Directory.CreateTempSubdirectory("glow-net-");
        transfers = new Transfers(() => folder.FullName);
    }

    [TearDown]
    public void End()
    {
        transfers.Dispose();
        folder.Delete(recursive: true);
    }

    NetReply Finish(Transfer transfer)
    {
        transfers.AllAnswered.Wait();
        transfers.Deliver();
        return transfer.Reply;
    }

    [Test]
    public void Stand_ins_answer_after_their_frames_in_order_and_once()
    {
        var order = new List<string>();
        transfers.IsIsolated = true;
        transfers.Answer("slow", _ => NetReply.OfText("s"), afterFrames: 3);
        transfers.Answer("fast", request => NetReply.OfText(request.Method));
        transfers.Send(new("https://a/slow"), reply => order.Add(reply.Text));
        transfers.Send(new("https://a/none"), reply => { order.Add(reply.Failure!); throw new InvalidOperationException("a bad caller"); });
        transfers.Send(new("https://a/fast") { Method = "PUT" }, reply => order.Add(reply.Text));
        Assert.That(order, Is.Empty, "never inside the call");
        for (int frame = 0; frame < 5; frame++) transfers.Deliver();
        Assert.That(order, Is.EqualTo(new[] { "no server stands in for this address", "PUT", "s" }));
    }

    [Test]
    public void A_real_server_gets_what_was_sent_and_its_answers_are_judged_by_the_kind_of_request()
    {
        using var server = new LocalServer(context =>
        {
            using var body = new StreamReader(context.Request.InputStream);
            string path = context.Request.Url!.AbsolutePath;
            context.Response.AddHeader("Sig", "abc");
            context.Response.StatusCode = path switch { "/empty" => 503, "/broken" => 500, "/moved" => 302, "/away" => 302, _ => 200 };
            if (path == "/moved") context.Response.RedirectLocation = "/echo";
            if (path == "/away") context.Response.RedirectLocation = "http://example.invalid/";
            return path == "/empty"
                ? []
                : Encoding.UTF8.GetBytes($"{context.Request.HttpMethod} {context.Request.Headers["loginToken"]} {body.ReadToEnd()}");
        });
        NetReply Ask(string path, string method = "POST", bool isDownload = false) => Finish(transfers.Send(new(server.Address + path)
        {
            Method = method,
            Body = method == "POST" ? Encoding.UTF8.GetBytes("{}") : null,
            Headers = { ("loginToken", "t") },
            FailsOnErrorStatus = isDownload,
            Transport = NetTransport.Own,
        }));

        var reply = Ask("echo");
        Assert.That((reply.Failure, reply.Text, reply.Headers["sig"]), Is.EqualTo(((string?)null, "POST t {}", "abc")));
        Assert.That((Ask("broken").Failure, Ask("broken", isDownload: true).Failure, Ask("broken", isDownload: true).Text),
            Is.EqualTo(((string?)null, "status 500", "POST t {}")));
        Assert.That(Ask("empty").Failure, Is.EqualTo("status 503"));
        Assert.That(Ask("moved", "GET").Text, Is.EqualTo("GET t "));
        Assert.That(Ask("away", "GET").Failure, Does.Contain("not allowed"));
    }

    [TestCase(true)] [TestCase(false)]
    public void An_answer_past_the_limit_is_a_failure_also_when_it_came_packed(bool isPacked)
    {
        const int Length = 17 << 20;
        using var server = new LocalServer(context =>
        {
            if (!isPacked) return new byte[Length];
            context.Response.AddHeader("Content-Encoding", "gzip");
            using var packed = new MemoryStream();
            using (var packer = new GZipStream(packed, CompressionLevel.Fastest)) packer.Write(new byte[Length]);
            return packed.ToArray();
        });
        var tooLong = Finish(transfers.Send(new(server.Address)));
        Assert.That((tooLong.Failure, tooLong.Bytes.Length), Is.EqualTo(("the answer is too long", 0)));
        Assert.That(Finish(transfers.Send(new(server.Address) { MostBytes = Length })).Bytes, Has.Length.EqualTo(Length));
    }

    [Test]
    public void A_request_that_outlives_the_run_ends_with_it()
    {
        using var server = new LocalServer(_ => [1]);
        Finish(transfers.Send(new(server.Address)));
        transfers.Dispose();
        Assert.That(Finish(transfers.Send(new(server.Address))).Failure, Is.EqualTo("the game ends"));
    }

    [Test]
    public void Only_safe_addresses_are_asked()
    {
        File.WriteAllText(Path.Combine(folder.FullName, "logo.txt"), "hello");
        string data = new Uri(folder.FullName).AbsoluteUri;
        Assert.That(Finish(transfers.Send(new(data + "/logo.txt"))).Text, Is.EqualTo("hello"));
        string[] refused =
        [
            data + "/../../etc/passwd", "file:///etc/passwd", "http://example.invalid/", "ftp://localhost/", "logo.txt",
        ];
        foreach (string address in refused)
            Assert.That(Finish(transfers.Send(new(address))).Failure, Does.Contain("not").Or.Contain("outside"), address);
    }

    [Test]
    public void The_log_never_shows_the_login()
    {
        var request = new NetRequest("https://a/login?email=SECRET&deviceid=SECRET&x=1")
        {
            Headers = { ("loginToken", "SECRET") },
            Body = Encoding.UTF8.GetBytes("""{"game":"g","uid":"SECRET","password" : "SECRET SECRET\"SECRET","email":"SECRET"}"""),
        };
        Assert.That(request.ToString(), Does.Not.Contain("SECRET").And.Contain("x=1").And.Contain("\"game\":\"g\""));
    }
}
