namespace Mirelglow;

// What the server switches on for a time: sales, faster lives, challenges, videos, other prices.
public sealed partial class Integration
{
    /// <summary>Those that the server has sent, whether or not they fit the player.</summary>
    readonly List<SpecialEvent> allSpecialEvents = [];
    /// <summary>They were asked for, and no answer came.</summary>
    bool areEventsMissing, arePricesMissing;
    /// <summary>When they were last asked for.</summary>
    DateTime dayOfEvents;

    /// <summary>The last event under which lives come back faster.</summary>
    public static SpecialEvent? fastRefill { get => State.FastRefill; set => State.FastRefill = value; }
    public static bool FastRefillActive => fastRefill is { Active: true };

    /// <summary>Products that are charged as others for a time; the shop asks each whether it is active.</summary>
    public static List<CustomPrice> customPrices => State.CustomPrices;

    /// <summary>Without a login the game's own offers of videos stand in.</summary>
    public void ProcessSpecialEventsFromServer()
    {
        areEventsMissing = false;
        dayOfEvents = Clock.UtcNow.Date;
        if (Auth.IsAuthorized()) Server.SendPostRequest(SpecialEventRequest.CreateRequest(The.config.gameId), TakeEvents);
        else if (The.config.HasFlag(Flag.ApplyBuildInAdsConfig))
        {
            ClearSpecialEvents();
            foreach (var offer in BuiltInVideoOffers())
            {
                Log.Info("Event:" + offer.Serialize());
                ApplySpecialEvent(offer);
            }
        }
    }

    static VideoAdEvent[] BuiltInVideoOffers()
    {
        const long From = 1444309477000, To = 1651051885000;

        static VideoAdEvent Offer(int id, VideoAdsPlace place, RewardType reward = RewardType.RUBIES, string? name = null, int amount = 0,
            int cooldownSeconds = 0, int perDay = 0, int atOnce = 0, int period = 0) => new()
        {
            id = id, gameId = "corvelune", eventType = SpecialEventType.VIDEO_AD, startFrom = From,
            startTo = To, filter = SpecialEventFilter.Every,
            adType = AdType.IronSource, place = EnumText.Name(place), rewardType = reward, rewardName = name, rewardAmount = amount,
            cooldownSeconds = cooldownSeconds, limitPerDay = perDay, limitAtOnce = atOnce, showPeriod = period,
        };

        return
        [
            Offer(0, VideoAdsPlace.BeforeLose, RewardType.BOOSTER, nameof(SpellKind.AddMoves), cooldownSeconds: 10, perDay: 300, atOnce: 1),
            Offer(3, VideoAdsPlace.WorldMapAndShop, amount: 5, cooldownSeconds: 600, perDay: 15),
            Offer(146, VideoAdsPlace.WinLevelAuto, period: 4),
            Offer(147, VideoAdsPlace.LoseLevelAuto, period: 4),
        ];
    }

    void TakeEvents(WWWRequest answer)
    {
        areEventsMissing = !WWWRequestEncoder.TryDecodeResponseArray<SpecialEvent>(answer, null, out var events);
        if (events == null) return;
        // Only now: meanwhile the player may have earned what the old ones offer.
        ClearSpecialEvents();
        events.RemoveAll(received => received.Expired);
        allSpecialEvents.Clear();
        allSpecialEvents.AddRange(events);
        if (!events.Exists(static listed => listed.id == fastRefill?.id)) fastRefill = null;
        ApplyFitting(events);
        SpecialSaleManager.EndWithdrawnOffer(events.OfType<SaleEvent>());
    }

    /// <summary>Looks anew which events fit: the player has bought something, or has another progress.</summary>
    public void ProcessStoredSpecialEvents()
    {
        if (allSpecialEvents.Count == 0) return;
        Log.Info("Integration: ProcessStoredSpecialEvents");
        ClearSpecialEvents();
        allSpecialEvents.RemoveAll(kept => kept.Expired);
        ApplyFitting(allSpecialEvents);
    }

    static void ApplyFitting(List<SpecialEvent> events)
    {
        ProgressLogic.InvalidateChallenges();
        foreach (var specialEvent in events)
            if (SpecialEventFilter.DoesFilterStringAplly(specialEvent.filter)) ApplySpecialEvent(specialEvent);
        ProgressLogic.CleanupChallenges();
    }

    public static void ApplySpecialEvent(SpecialEvent specialEvent)
    {
        if (The.config.events.TryGetValue(EnumText.Name(specialEvent.eventType), out string? changes))
            specialEvent.DeserializeAppend(changes);
        switch (specialEvent.eventType)
        {
            case SpecialEventType.SALE_POPUP when specialEvent is SaleEvent sale:
                SpecialSaleManager.SetConfig(sale);
                break;
            case SpecialEventType.FAST_REFILL:
                fastRefill = specialEvent;
                Wealth.CheckAndGiveLives();
                break;
            case SpecialEventType.ITEM_BONUS when specialEvent is ChallengeEvent challenge:
                ProgressLogic.AddChallenge(challenge);
                break;
            case SpecialEventType.VIDEO_AD when specialEvent is VideoAdEvent video:
                EngineAdManager.SetConfig(video.place ?? "", video);
                break;
            default:
                Log.Warning("Unknown event type: " + specialEvent.eventType);
                break;
        }
    }

    /// <summary>Sales and videos; a faster refill and the challenges run on.</summary>
    public static void ClearSpecialEvents()
    {
        SpecialSaleManager.ClearSpecialEvents();
        EngineAdManager.ClearConfigs();
    }

    public void ProcessCustomPrices()
    {
        arePricesMissing = false;
        Server.SendPostRequest(CustomPricesRequest.CreateRequest(The.config.gameId), answer =>
        {
            arePricesMissing = !WWWRequestEncoder.TryDecodeResponseArray(answer, CustomPrice.DeserializeJson, out var prices);
            if (prices == null) Log.Info("Prices are NULL on ProcessCustomPrices");
            else customPrices.Clear();
            foreach (var price in prices ?? [])
            {
                if (price.Expired) continue;
                customPrices.Add(price);
                Log.Info($"Custom price added: {price.originProductId} -> {price.targetProductId}");
            }
        });
    }
}
