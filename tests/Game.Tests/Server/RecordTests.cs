namespace Mirelglow.Tests;

/// <summary>What servers of other makers rely on: names, their order, and what is left out.</summary>
public class RecordTests
{
    Host host;

    [SetUp] public void Start() => host = Host.Headless();
    [TearDown] public void End() => host.Dispose();

    static IEnumerable<TestCaseData> Bodies()
    {
        const string Rest = "\"email\":\"\",\"password\":\"\",\"game\":\"mirelglow\",\"version\":\"V\"}";
        static TestCaseData Case(string path, Func<AbstractRequest?> make, string body) =>
            new TestCaseData(make, path, body).SetName("The body of " + path);
        return
        [
            Case("account/googleadid", () => new AuthRequest("u", "googleadid"), """{"_t":"AuthRequest","uid":"u",""" + Rest),
            Case("account/deviceauth", () => new DeviceAuthRequest("", "AMAZON", ""),
                """{"_t":"DeviceAuthRequest","partner":"AMAZON","data":"","uid":"",""" + Rest),
            Case("account/fb", () => new FbAuthRequest("u", "fb", "d", "mirelglow", "old"),
                """{"_t":"FbAuthRequest","data":"d","previousLoginUid":"old","uid":"u",""" + Rest),
            Case("gcm/registerv3", () => RegisterFCMRequest.CreateRequest("tok"),
                """{"_t":"RegisterFCMRequest","clientId":"tok","platform":"UNKNOWN","type":"FCM"}"""),
            Case("save", () => OnlineSaves.SaveProgressRequest("d", "x", "h", null, 1),
                """{"_t":"SaveProgressRequest","data":"d","desc":"x","currentSaveHash":"h","format":1}"""),
            Case("save/load", LoadSaveRequest.CreateLoadSaveRequest, "{}"),
            Case("game/lvlFailed",
                () => LevelFailedRequest.CreateRequest(Campaign.FirstCampaign, 2, 1, 0, 0, 0, 9, -1, [], LostCondition.MovesOut),
                """{"_t":"LevelFailedRequest","condition":"MovesOut","campaign":"FirstCampaign","level":2,"version":1,"moves":9,"time":-1,"boosters":{}}"""),
            Case("game/levelConfigPatchNew", () => LevelConfigPatchRequest.CreateRequest("g", new() { [1] = [1, 2] }, 0),
                """{"_t":"LevelConfigPatchRequest","game":"g","versions":{"1":[1,2]}}"""),
            Case("dailyquests/updateQuestProgress", () => DailyQuestDeleteRequest.CreateRequest(4, "g", 0),
                """{"_t":"DailyQuestUpdateRequest","dailyQuestId":4,"gameId":"g"}"""),
        ];
    }

    [TestCaseSource(nameof(Bodies))]
    public void A_request_is_written_as_the_protocol_has_it(Func<AbstractRequest?> make, string path, string body)
    {
        The.config.Version = "V";
        Auth.currentAuth = new AuthData("token");
        var request = make()!;
        Assert.That((request.url, JsonValue.Parse(request.Serialize())!.ToString()), Is.EqualTo((path, JsonValue.Parse(body)!.ToString())));
    }

    [Test]
    public void What_an_answer_lacks_or_holds_in_vain_breaks_nothing()
    {
        var ping = P.Deserialize("""{"gifts":[null,{"id":"1"},7],"bonuses":[null]}""")!;
        Assert.That((ping.gifts!.Count, ping.bonuses!.Count, ping.analytics), Is.EqualTo((1, 0, (string?)null)));
        var refusal = RecordDecoder.Of<AutoJsonDecoder>().DeserializeJson(JsonObject.Parse("""{"_t":"Error","code":5,"error":"X"}"""));
        Assert.That(refusal?.ToString(), Is.EqualTo("Code: 5, Error: X"));
    }

    [Test]
    public void A_stored_record_that_is_unreadable_gives_a_fresh_one_and_is_kept_aside()
    {
        host.Log.AllowError("");
        Store.Set("saveInfo", """{"localSaveHash":"common"}""");
        Store.Set("saveInfoAnn", "{broken");
        Assert.That(IntegrationUtils.ReadPrefs<SaveProgressState>("saveInfo", "Bo")!.localSaveHash, Is.EqualTo("common"));
        Assert.That(IntegrationUtils.ReadPrefs<SaveProgressState>("saveInfo", "Ann")!.localSaveHash, Is.Null);
        Assert.That(Store.Get("saveInfoAnn.unreadable-1", ""), Is.EqualTo("{broken"));
    }

    [Test]
    public void A_form_and_its_json_see_each_others_changes()
    {
        var json = JsonObject.Parse("""{"tint":[1,0.5,0],"list":[1,null]}""")!;
        var form = new FormObject(json) { { "name", "Mirel" } };
        form.GetArray("list")!.Add(new FormValue(true));
        Assert.That((json.GetString("name"), json.GetArray("list")!.Count), Is.EqualTo(("Mirel", 3)));
        Assert.That((form.GetColor("tint"), form.GetObject("absent")), Is.EqualTo((new Color(1, 0.5f, 0), (FormObject?)null)));
        Assert.That(form.GetArray("list")!.Select(value => value?.Type),
            Is.EqualTo(new FormValueType?[] { FormValueType.Long, null, FormValueType.Boolean }));
    }
}
