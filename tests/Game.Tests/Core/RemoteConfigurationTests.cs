using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Mirelglow.Tests;

/// <summary>The game asks a small server on this machine, over HTTP as players' games do.</summary>
public class RemoteConfigurationTests
{
    static readonly byte[] key = RandomNumberGenerator.GetBytes(16), start = RandomNumberGenerator.GetBytes(16);

    HttpListener server = null!;
    string address = "", answer = "";
    string? request;

    [SetUp]
    public void StartServer()
    {
        request = null;
        for (int port = 18080; ; port++)
        {
            server = new HttpListener();
            server.Prefixes.Add(address = $"http://127.0.0.1:{port}/");
            try
            {
                server.Start();
                break;
            }
            catch (HttpListenerException) when (port < 18180) { }
        }
        _ = System.Threading.Tasks.Task.Run(async () =>
        {
            while (server.IsListening)
            {
                var context = await server.GetContextAsync();
                request = context.Request.RawUrl;
                if (answer == "") context.Response.StatusCode = 500;
                context.Response.Close(Encoding.UTF8.GetBytes(answer), willBlock: false);
            }
        });
    }

    [TearDown] public void StopServer() => server.Close();

    static string Enciphered(string text) => Convert.ToBase64String(Digest.Encrypt(Encoding.UTF8.GetBytes(text), key, start, PaddingMode.Zeros));

    /// <summary>A new start of the game with the stored values of the last one.</summary>
    Host NewStart(string? stored = null)
    {
        var host = Host.Headless();
        host.Transfers.IsIsolated = false;
        File.WriteAllText(Path.Combine(Device.DataFolder, "settings.json"), new JsonObject
        {
            { "levelsUpdateUrl", address.TrimEnd('/') }, { "requestKey", Convert.ToBase64String(key) }, { "requestStart", Convert.ToBase64String(start) },
        }.ToString());
        if (stored != null) Prefs.SetString(PrefsKind.Config, stored, protect: true);
        return host;
    }

    void Ask(Host host)
    {
        The.config.UpdateProjectSettings();
        for (int tries = 0; tries < 400 && request == null; tries++)
        {
            Thread.Sleep(5);
            host.Run();
        }
        for (int tries = 0; tries < 20; tries++)
        {
            Thread.Sleep(5);
            host.Run();
        }
    }

    static string? Stored => Prefs.GetString(PrefsKind.Config, "", protect: true);

    [Test]
    public void An_answer_changes_the_configuration_now_and_at_the_next_start()
    {
        answer = Enciphered("""{"flags":["Coins"],"supportEmail":"help"}""");
        string? stored;
        using (var host = NewStart())
        {
            Ask(host);
            Assert.That(request, Does.StartWith("/config.php?game=com.mirelglow.game&gameversion=1.0&platform=Memory&language=English&deviceid="));
            Assert.That((The.config.HasFlag(Flag.Coins), The.config.supportEmail, The.config.skin), Is.EqualTo((true, "help", "Mirelglow")));
            stored = Stored;
        }
        (answer, request) = ("", null);
        using (var host = NewStart(stored))
        {
            Ask(host);
            Assert.That((The.config.HasFlag(Flag.Coins), Stored), Is.EqualTo((true, stored)), "a failing server changes nothing");
        }
        (answer, request) = (Enciphered("default"), null);
        using (var host = NewStart(stored))
        {
            Ask(host);
            Assert.That((The.config.HasFlag(Flag.Coins), The.config.HasFlag(Flag.Mirelglow), The.config.supportEmail, Stored), Is.EqualTo((false, true, "", "")));
        }
    }

    [TestCase("not Base64!")]
    [TestCase("AAAA", TestName = "A cipher of the wrong length")]
    public void An_unreadable_answer_changes_nothing(string body)
    {
        answer = body;
        using var host = NewStart();
        string before = The.config.Serialize();
        Ask(host);
        Assert.That((The.config.Serialize(), Stored), Is.EqualTo((before, "")));
    }
}
