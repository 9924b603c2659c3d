using System.Reflection;

namespace Mirelglow.Tests;

/// <summary>What goes to a server, and what the game makes of its answers.</summary>
public class RequestTests
{
    const string Login = "a-login-that-nobody-may-see";

    Host host;
    TestServer server;
    readonly List<string> log = [];

    [SetUp]
    public void Connect()
    {
        host = Host.Headless();
        server = new TestServer();
        server.Connect(Login);
        log.Clear();
        host.Log.Written += message => log.Add(message.ToString() + message.Stack);
    }

    [TearDown]
    public void End()
    {
        host.Dispose();
        Assert.That(log, Has.None.Contains(Login));
    }

    /// <summary>Sends, and waits until the answer has come.</summary>
    WWWRequest Send(AbstractRequest? request)
    {
        WWWRequest? answered = null;
        Server.SendPostRequest(request, answer => answered = answer);
        host.Until(() => answered != null);
        return answered!;
    }

    [Test]
    public void A_signed_request_brings_back_the_record_that_it_asked_for()
    {
        server.Answer("ping", """{"_t":"BonusResponse","rewardType":"RUBIES","amount":5,"name":"für dich"}""");
        var answer = Send(PingRequest.GetPingRequest());
        var bonus = WWWRequestEncoder.DecodeResponse(answer, BonusResponse.Deserialize)!;
        Assert.That((bonus.rewardType, bonus.amount, bonus.name), Is.EqualTo((RewardType.RUBIES, 5f, "für dich")));

        var request = server.Requests.Single();
        Assert.That((request.Path, request.Login, request.IsSigned, request.Body), Is.EqualTo(("ping", Login, true, "{}")));
        Assert.That(request.RandomData, Does.Match("^([0-9a-f]{2}){10,15}$"));
    }

    [Test]
    public void A_list_holds_records_of_several_classes()
    {
        server.Answer("ping", """[{"_t":"VideoAdEvent","id":7},{"_t":"SpecialEvent","id":8},null]""");
        var answer = Send(PingRequest.GetPingRequest());
        var events = WWWRequestEncoder.DecodeResponseArray<SpecialEvent>(answer)!;
        Assert.That(events.Select(found => (found?.GetType(), found?.id)),
            Is.EqualTo(new (Type?, long?)[] { (typeof(VideoAdEvent), 7), (typeof(SpecialEvent), 8), (null, null) }));
    }

    [TestCase(0, 1, false)] [TestCase(1, 2, false)] [TestCase(2, 2, true)]
    public void After_a_failure_the_same_request_goes_out_once_more(int failures, int sent, bool isFailed)
    {
        server.Failures = failures;
        var answer = Send(PingRequest.GetPingRequest());
        Assert.That((answer.exception != null, answer.ResponseText() == ""), Is.EqualTo((isFailed, isFailed)));
        Assert.That(server.Requests, Has.Count.EqualTo(sent));
        Assert.That(server.Requests.Select(request => (request.RandomData, request.IsSigned)).Distinct().Count(), Is.EqualTo(1));
    }

    [Test]
    public void A_list_goes_out_twice_and_bytes_once()
    {
        var ends = new List<string>();
        void SendList() =>
            Server.SendPostRequestArray(Server.WrapRequest(new ReportTransactionsRequest()), [],
                _ => ends.Add("sent"), _ => ends.Add("failed"));

        server.Failures = 3;
        SendList();
        host.Until(() => ends.Count == 1);
        SendList();
        host.Until(() => ends.Count == 2);
        server.Failures = 1;
        Server.SendPostRequestBytes(PingRequest.GetPingRequest(), _ => ends.Add("never"));
        host.Until(() => server.Failures == 0);
        Server.SendPostRequestBytes(PingRequest.GetPingRequest(), _ => ends.Add("bytes"));
        host.Until(() => ends.Count == 3);
        Assert.That(ends, Is.EqualTo(new[] { "failed", "sent", "bytes" }));
        Assert.That((server.Requests[0].Body, server.Requests.Count), Is.EqualTo(("[]", 6)));
    }

    [TestCase("""{"_t":"Error","code":5,"error":"NewerSaveExists"}""", null, 5, "NewerSaveExists")]
    [TestCase("""{"loginToken":"a-login-that-nobody-may-see"}""", "", 0, "Signature is wrong", TestName = "An answer without a signature")]
    [TestCase("""{"loginToken":"a-login-that-nobody-may-see"}""", "another", 0, "Signature is wrong",
        TestName = "The answer to another request")]
    public void A_refusal_and_an_answer_that_is_not_the_servers_raise_the_error(string reply, string? signedFor, int code, string error)
    {
        server.Answer("ping", reply);
        server.SignsFor = signedFor;
        var answer = Send(PingRequest.GetPingRequest());
        var single = Assert.Throws<ErrorException>(() => WWWRequestEncoder.DecodeResponse(answer, BonusResponse.Deserialize))!;
        var list = Assert.Throws<ErrorException>(() => WWWRequestEncoder.DecodeResponseArray<SpecialEvent>(answer))!;
        Assert.That((single.code, single.error, list.error), Is.EqualTo((code, error, error)));
    }

    [TestCase("{a login page, deciphered}", false)] [TestCase("{\"SaveVersion\":4}", true)]
    public void A_save_without_a_signature_must_at_least_read_as_one(string reply, bool isTaken)
    {
        server.Answer("save/load", reply);
        server.SignsFor = "";
        var answer = Send(LoadSaveRequest.CreateLoadSaveRequest());
        host.Log.AllowError("");
        if (isTaken) Assert.That(WWWRequestEncoder.DecodeSave(answer), Is.EqualTo(reply));
        else Assert.Throws<ErrorException>(() => WWWRequestEncoder.DecodeSave(answer));
    }

    [Test]
    public void An_unreadable_answer_never_reaches_the_log()
    {
        server.Answer("ping", """{"loginToken":"a-login-that-nobody-may-see" """);
        var answer = Send(PingRequest.GetPingRequest());
        host.Log.AllowError("");
        Assert.That(WWWRequestEncoder.DecodeResponse(answer, BonusResponse.Deserialize), Is.Null);
        Assert.Throws<FormatException>(() => WWWRequestEncoder.DecodeResponseArray<SpecialEvent>(answer));
    }

    [Test]
    public void Without_a_login_or_the_shared_secrets_nothing_goes_out()
    {
        bool isFailed = false;
        Auth.currentAuth = null;
        Server.SendPostRequest(PingRequest.GetPingRequest(), _ => Assert.Fail());
        server.Connect(Login);
        LocalSettings.Json.Remove("answerSalt2");
        Server.SendPostRequest(PingRequest.GetPingRequest(), _ => Assert.Fail());
        Server.SendPostRequestArray(Server.WrapRequest(new ReportTransactionsRequest()), [], _ => Assert.Fail(), _ => isFailed = true);
        host.Run(50);
        Assert.That((isFailed, server.Requests.Count), Is.EqualTo((true, 0)));
    }

    [Test]
    public void The_link_that_brought_the_player_is_reported_once_after_the_login()
    {
        Auth.currentAuth = null;
        new SceneObject("Start").Add<StaticCoroutine>();
        host.Run();
        StaticCoroutine.Coroutine(Server.ReportCampaignAttribution("utm_source=friend"));
        host.Run(60);
        server.Connect(Login);
        for (int i = 0; i < 70; i++) host.Run(60);
        host.Until(() => server.Requests.Count > 0);
        Assert.That(server.Requests.Single().Json.AsObject!.GetString("campaignAttribution"), Is.EqualTo("utm_source=friend"));
    }

    [Test]
    public void Every_record_of_the_protocol_can_be_rebuilt_by_its_name()
    {
        var decoder = RecordDecoder.Of<AutoJsonDecoder>();
        host.Log.AllowError("Unknown type hint");
        var missing = typeof(Server).Assembly.GetTypes()
            .Where(type =>
                !type.IsAbstract && (type.IsSubclassOf(typeof(AbstractRequest)) || IsAnswer(type)) && type.GetFields().Any(IsStored))
            .Where(type => decoder.DeserializeJson([], type.Name)?.GetType() != type);
        Assert.That(missing, Is.Empty, "AutoJsonDecoder lacks them");

        static bool IsAnswer(Type type) =>
            type.BaseType is { } parent
                && (parent.IsGenericType && parent.GetGenericTypeDefinition() == typeof(RequestDecoder<>) || IsAnswer(parent));
        static bool IsStored(FieldInfo field) => field.IsDefined(typeof(JsonAttribute), inherit: true);
    }
}
