namespace Mirelglow.Backend;

/// <summary>
/// Sales, challenges, quicker lives and rewarded videos. Games get all that have not ended, and apply the filters themselves.
/// </summary>
sealed class LiveEvents
{
    /// <summary>A year.</summary>
    const int MostHours = 366 * 24;

    sealed record Event(int Id, Period Period, JsonObject Json);

    readonly Ground ground;
    readonly List<Event> events = [];

    public LiveEvents(Ground ground)
    {
        this.ground = ground;
        var section = ground.Catalogue.Section("events");
        foreach (var entry in section.Children("sale")) Add(entry, "SALE_POPUP", Sale(entry));
        foreach (var entry in section.Children("challenge")) Add(entry, "ITEM_BONUS", Challenge(entry));
        foreach (var entry in section.Children("fastRefill")) Add(entry, "FAST_REFILL", new JsonObject { ["_t"] = "SpecialEvent" });
        foreach (var entry in section.Children("videoAd")) Add(entry, "VIDEO_AD", VideoAd(entry));
        ground.Routes.Open("specialEvents/getAll", List);
    }

    Reply List(Call call)
    {
        var list = new JsonArray();
        foreach (var item in events)
        {
            if (item.Period.TurnAt(ground.Date) is not { } turn) continue;
            var json = item.Json.DeepClone();
            (json["gameId"], json["startFrom"], json["startTo"]) = (call.Query.Text("gameId"), turn.From, turn.Until);
            list.Add(json);
        }
        return list;
    }

    void Add(Entry entry, string type, JsonObject json)
    {
        int id = entry.Number("id", least: 1);
        if (events.Exists(other => other.Id == id)) entry.Fault($"another event has the id {id}");
        string filter = entry.Text("filter", absent: "every");
        foreach (string term in filter.Split('&').Where(term => !GameNames.IsFilter(term))) entry.Fault($"unknown filter '{term}'");
        (json["id"], json["eventType"], json["filter"]) = (id, type, filter);
        events.Add(new Event(id, Period.Read(entry), json));
    }

    static JsonObject Sale(Entry entry)
    {
        var (triggers, offers) = (entry.Children("trigger"), entry.Children("offer"));
        if (triggers.Count == 0 || offers.Count == 0) entry.Fault("needs a <trigger> and an <offer>");
        return new JsonObject
        {
            ["_t"] = "SaleEvent",
            ["triggerData"] = triggers.Select(Trigger).ToJsonArray().ToJsonString(),
            ["offerData"] = offers.Select(Offer).ToJsonArray().ToJsonString(),
            ["cooldownHours"] = entry.Number("cooldownHours", least: 0, most: MostHours, absent: 0),
            ["durationHours"] = entry.Number("durationHours", least: 1, most: MostHours),
        };
    }

    static JsonObject Trigger(Entry entry) => new()
    {
        ["place"] = entry.OneOf("place", "WIN", "LOSE", "LIFE", "WORLDMAP"),
        ["chance"] = entry.Number("chance", least: 1, most: 100, absent: 100),
    };

    static JsonObject Offer(Entry entry)
    {
        var offer = new JsonObject
        {
            ["chance"] = entry.Number("chance", least: 1, absent: 100),
            ["originProductId"] = entry.OneOf("product", GameNames.Products),
            ["targetProductId"] = entry.OneOf("chargedAs", GameNames.Products),
            ["imageUrl"] = entry.Text("picture", absent: ""),
        };
        if (entry.Children("reward") is { Count: > 0 } rewards)
            offer["rewards"] = rewards.Select(reward => Bonus.Read(reward).ToGoods()).ToJsonArray();
        return offer;
    }

    static JsonObject Challenge(Entry entry) => new()
    {
        ["_t"] = "ChallengeEvent",
        ["levels"] = entry.Number("levels", least: 1),
        ["rewardType"] = entry.OneOf("type", "RUBIES", "GOLD", "LIFE", "STARS", "UNLIMITED_LIVES", "BOOSTER"),
        ["rewardAmount"] = entry.Number("amount", least: 1),
        ["durationHours"] = entry.Number("durationHours", least: 1, most: MostHours),
    };

    static JsonObject VideoAd(Entry entry)
    {
        var video = new JsonObject
        {
            ["_t"] = "VideoAdEvent",
            ["place"] = entry.OneOf("place", GameNames.VideoPlaces), ["adType"] = entry.OneOf("adType", GameNames.VideoSources),
        };
        foreach (string limit in (string[])["cooldownSeconds", "limitPerDay", "limitAtOnce", "showPeriod"])
            video[limit] = entry.Number(limit, least: 0, absent: 0);
        if (entry.Child("reward") is { } child && Bonus.Read(child) is var reward)
            (video["rewardType"], video["rewardAmount"], video["rewardName"]) = (reward.Type, reward.Amount, reward.Name);
        return video;
    }
}
