namespace Mirelglow.Tests;

/// <summary>What the content service changes from afar, and what of it lasts.</summary>
public class RemoteConfigurationTests
{
    static readonly Backend.ProtocolKeys keys = Backend.ProtocolKeys.Create();

    /// <summary>What the service says; an empty answer is a failure.</summary>
    string answer = "";
    string request = "";

    static string Enciphered(string text) => Convert.ToBase64String(keys.Encrypt(text));

    /// <summary>A new start of the game with the stored values of the last one.</summary>
    Host NewStart(string? stored = null)
    {
        var host = Host.Headless();
        host.Answer("/config.php", asked =>
        {
            request = new Uri(asked.Address).PathAndQuery;
            return answer == "" ? new NetReply { Status = 500 } : NetReply.OfText(answer);
        });
        var settings = new JsonObject { { "levelsUpdateUrl", "https://content.test" } };
        foreach (var (name, value) in keys.Settings) settings[name] = value;
        File.WriteAllText(Path.Combine(Device.DataFolder, "settings.json"), settings.ToString());
        if (stored != null) Prefs.SetString(PrefsKind.Config, stored, protect: true);
        return host;
    }

    void Ask(Host host)
    {
        request = "";
        The.config.UpdateProjectSettings();
        host.Run(10);
        Assert.That(request, Is.Not.Empty);
    }

    static string? Stored => Prefs.GetString(PrefsKind.Config, "", protect: true);

    [Test]
    public void An_answer_changes_the_configuration_now_and_at_the_next_start()
    {
        answer = Enciphered("""{"flags":["Coins"],"supportEmail":"help","lobbyServerAddress":"https://moved/"}""");
        string? stored;
        using (var host = NewStart())
        {
            Ask(host);
            Assert.That(request,
                Does.StartWith("/config.php?game=com.mirelglow.game&gameversion=1.0&platform=Memory&language=English&deviceid=")
                    .And.Not.Contains(DeviceUniqueIdentifier.Get()));
            Assert.That((The.config.HasFlag(Flag.Coins), The.config.supportEmail, The.config.skin, The.config.lobbyServerAddress),
                Is.EqualTo((true, "help", "Mirelglow", "https://moved/")));
            stored = Stored;
        }
        answer = "";
        using (var host = NewStart(stored))
        {
            Ask(host);
            Assert.That((The.config.HasFlag(Flag.Coins), Stored), Is.EqualTo((true, stored)), "a failing server changes nothing");
        }
        answer = Enciphered("default");
        using (var host = NewStart(stored))
        {
            string? lobby = The.config.lobbyServerAddress;
            Ask(host);
            Assert.That((The.config.HasFlag(Flag.Coins), The.config.HasFlag(Flag.Mirelglow), The.config.supportEmail, Stored),
                Is.EqualTo((false, true, "", "")));
            Assert.That(The.config.lobbyServerAddress ?? "", Is.EqualTo(lobby ?? ""));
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
