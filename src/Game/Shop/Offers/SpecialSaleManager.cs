using System.Collections;

namespace Mirelglow;

/// <summary>Turns the server's sales into offers that stand for a while, one at a time.</summary>
public sealed partial class SpecialSaleManager : Component
{
    /// <summary>Tells in the log why a sale came up or did not.</summary>
    public bool debug;

    /// <summary>From 0 to 1, by the sale's id.</summary>
    readonly Dictionary<SpecialSaleZone, Dictionary<long, float>> zoneChances = [];
    readonly OrderedDictionary<SpecialSaleZone, List<SaleEvent>> configs = [];
    readonly Dictionary<long, WeightedChance<OfferData>> offers = [];
    SaleEvent? activeConfig;
    OfferData? activeOffer;

    /// <summary>It is made when it is first needed, and outlives every scene.</summary>
    public static SpecialSaleManager Instance => Current<SpecialSaleManager>.Value ??= Create();

    static SpecialSaleManager Create()
    {
        var holder = new SceneObject(nameof(SpecialSaleManager));
        KeepAcrossScenes(holder);
        return holder.Add<SpecialSaleManager>();
    }

    public static void SetConfig(SaleEvent sale) => Instance.Register(sale);

    /// <summary>An offer that stands goes on.</summary>
    public static void ClearSpecialEvents()
    {
        var manager = Instance;
        manager.configs.Clear();
        manager.zoneChances.Clear();
        manager.offers.Clear();
    }

    void Register(SaleEvent sale)
    {
        Trace("-----------------------");
        Trace("New SpecialSale Config: " + sale.id);
        if (ReadList<TriggerData>(sale.triggerData, $"The triggerData of sale {sale.id}") is not { } triggers
            || ReadOffers(sale) is not { } choices)
            return;
        if (choices.Find(offer => !IsSold(offer.originProductId) || !IsSold(offer.targetProductId)) is { } unsold)
        {
            Log.Warning(
                $"SpecialSaleManager: sale {sale.id} is skipped: "
                + $"the store does not sell {unsold.originProductId} as {unsold.targetProductId}.");
            return;
        }
        foreach (var trigger in triggers) AddTrigger(sale, trigger);
        AddOffers(sale, choices);
        UpdateSalesButton();
    }

    static List<OfferData>? ReadOffers(SaleEvent sale) => ReadList<OfferData>(sale.offerData, $"The offerData of sale {sale.id}");

    static bool IsSold(PurchaseKind product) => The.partnerSetup.currentPartnerConfig.prices.ContainsKey(product);

    /// <summary>None, and one line in the log, unless all of it can be read: half an offer must not be sold.</summary>
    static List<T>? ReadList<T>(string? text, string source) where T : class, IRecord
    {
        if (JsonValue.Parse(text ?? "", source) is not { } json) return null;
        if (json is JsonArray list && list.All(item => item is JsonObject record && RecordOperations.CanReadAllOf<T>(record)))
            return [.. list.Select(item => RecordOperations.DeserializeJson<T>(item.AsObject)!)];
        Log.Error(source + " is no list that this version can read.");
        return null;
    }

    void AddTrigger(SaleEvent sale, TriggerData trigger)
    {
        zoneChances.TryAdd(trigger.place, []);
        if (zoneChances[trigger.place].TryAdd(sale.id, trigger.chance / 100f))
            Trace($"Adding zone internal chance: {trigger.place} -> {trigger.chance}%");
        else Log.Warning($"SpecialSaleManager: Special event with id: {sale.id} already added !");
        configs.TryAdd(trigger.place, []);
        configs[trigger.place].Add(sale);
        Trace($"Adding specialEvent to zone: {trigger.place} -> {sale.id}");
    }

    void AddOffers(SaleEvent sale, List<OfferData> choices)
    {
        var picker = new WeightedChance<OfferData>();
        foreach (var offer in choices)
        {
            Trace($"Adding offer chance: {offer.originProductId} -> {offer.targetProductId} | {offer.imageUrl} | {offer.chance}%");
            StartRoutine(DownloadImage(offer));
            picker.Add(offer, offer.chance);
        }
        if (offers.TryAdd(sale.id, picker)) Trace($"Adding offersChance: {sale.eventType} -> {sale.id}");
        else Log.Warning($"Offer already exists: {sale.eventType} -> {sale.id} -> {picker}");
    }

    public IEnumerator DownloadImage(OfferData offer)
    {
        if (offer.Image != null || string.IsNullOrEmpty(offer.imageUrl)) yield break;
        if (!UIUtils.CorrectUrl(offer.imageUrl))
        {
            Log.Warning("Wrong texture for photo, source url is: " + offer.imageUrl);
            yield break;
        }
        var download = new GetWWW(offer.imageUrl);
        yield return download;
        if (download.error is { } error) Log.Info(error);
        else offer.Image = download.texture;
    }

    /// <summary>Gives the sales of this moment their chance. At a bad moment nothing begins: the next one will come.</summary>
    public static void Trigger(SpecialSaleZone zone) => Instance.TryZone(zone);

    void TryZone(SpecialSaleZone zone)
    {
        Trace("Trigger " + zone);
        if (!configs.ContainsKey(zone)) Trace("No configs found for zone: " + zone);
        else if (ExistsAlreadyActivatedOffer()) Trace("ExistsAlreadyActivatedOffer for any zone: " + zone);
        else if (!OfferPacing.Allows(zone)) Trace("No moment for an offer in zone: " + zone);
        else if (GetBestConfigForZone(zone) is not { } sale) Trace("Picked empty config  for zone: " + zone);
        else
        {
            Trace($"Picked config  for zone: {zone} : {sale.id}");
            if (ShouldReactivateOffer(sale)) ReActivateEvent(zone, sale);
            else if (Rng.Rules.Range(0f, 1f) <= GetProbability(zone, sale.id)) Begin(zone, sale);
        }
    }

    /// <summary>The first that is neither cooling down nor outside its days.</summary>
    public SaleEvent? GetBestConfigForZone(SpecialSaleZone zone) =>
        configs.GetValueOrDefault(zone)?.Find(sale => !IsCooldownActive(sale.id) && (sale.Active || IsActiveByEventType(sale.id)));

    public float GetProbability(SpecialSaleZone zone, long id)
    {
        if (!zoneChances.TryGetValue(zone, out var chances)) Trace($"No zone chance ZONE found for zone/id {zone}/{id}");
        else if (chances.TryGetValue(id, out float chance)) return chance;
        else Trace($"No zone chance ID found for zone/id {zone}/{id}");
        return 0;
    }

    /// <summary>Its window is open from an earlier run.</summary>
    public bool ShouldReactivateOffer(SaleEvent sale) => IsActiveByEventType(sale.id) && !IsCurrentActive();

    public void ReActivateEvent(SpecialSaleZone zone, SaleEvent sale)
    {
        Log.Info("Trigger reactivation successful for " + zone);
        if (!ActivateOffer(sale)) return;
        ReSetDurationCooldown(sale);
        Announce(zone);
    }

    void Begin(SpecialSaleZone zone, SaleEvent sale)
    {
        Log.Info("Trigger successful for " + zone);
        if (!ActivateOffer(sale)) return;
        SetDurationCooldown(sale);
        Announce(zone);
    }

    // Who has just lost is left in peace: the map's button tells of the offer.
    static void Announce(SpecialSaleZone zone)
    {
        UpdateSalesButton();
        if (zone != SpecialSaleZone.LOSE) ShowOfferPopup();
    }

    /// <summary>False when the sale has nothing to offer.</summary>
    public bool ActivateOffer(SaleEvent sale)
    {
        if (offers.GetValueOrDefault(sale.id)?.GetValue() is not { } offer) return false;
        (activeConfig, activeOffer) = (sale, offer);
        Store.Set(PREFS_OFFER, offer.Serialize());
        return true;
    }

    /// <summary>None while no offer stands. Asking finds one that an earlier run has begun.</summary>
    public static OfferData? ActiveOffer() => Instance.FindOffer();

    OfferData? FindOffer()
    {
        if (activeConfig == null) TrySetFirstActiveConfig();
        if (!IsCurrentActive()) return null;
        if (activeOffer != null || Store.Get(PREFS_OFFER, "") is not { Length: > 0 } stored) return activeOffer;
        activeOffer = OfferData.Deserialize(stored);
        if (activeOffer != null) StartRoutine(DownloadImage(activeOffer));
        return activeOffer;
    }

    public void TrySetFirstActiveConfig() =>
        activeConfig = configs.Values.SelectMany(sales => sales).FirstOrDefault(sale => IsActiveByEventType(sale.id));

    public static void ShowOfferPopup()
    {
        if (ActiveOffer() is not { } offer) Log.Error("Cannot show Special Offer Popup: no active offer");
        else if (SyncSpecialOfferDuration() <= 0) Log.Error("Cannot show Special Offer Popup: no time");
        else
        {
            Report(offer, "Display");
            if (offer.Image != null) SpecialOfferTexturePopup.ShowPopup(offer, SyncSpecialOfferDuration, null);
            else SpecialOfferPopup.ShowPopup(offer, SyncSpecialOfferDuration, null);
        }
    }

    internal static void Report(OfferData offer, string happening) =>
        StatisticCollector.SendEventHit("SpecialSale", EnumText.Name(offer.targetProductId), happening, -1);

    public static void UpdateSalesButton() => SpecialSalesButton.TellAll();

    /// <summary>An offer ends with its purchase.</summary>
    public static void OnPurchaseMade(OfferData bought)
    {
        if (ActiveOffer()?.IsSameAs(bought) == true) Instance.DisableActiveOffer();
    }

    /// <summary>An offer outlives the days of its sale, but not that the server takes it back or changes it.</summary>
    /// <param name="listed">All that the server has now.</param>
    public static void EndWithdrawnOffer(IEnumerable<SaleEvent> listed)
    {
        if (ActiveOffer() is not { } offer || Instance.activeConfig is not { Expired: false } sale
            || listed.FirstOrDefault(other => other.id == sale.id) is { } present
                && ReadOffers(present)?.Exists(offer.IsSameAs) != false)
            return;
        Log.Info("The server has taken back the offer of sale " + sale.id);
        Instance.DisableActiveOffer();
        // Whatever takes its place need not wait.
        Instance.SetCooldownTill(sale.id, Now);
    }

    /// <summary>Whether the standing offer had rewards for this product: they then take the place of its rubies.</summary>
    public static bool OnPurchaseGiveRewards(PurchaseKind product) =>
        ActiveOffer() is { } offer && offer.targetProductId == product && GiveRewards(offer);

    /// <summary>The same for an offer that was paid for, even if it has ended since.</summary>
    public static bool GiveRewards(OfferData offer)
    {
        if (offer.rewards is not { Count: > 0 } rewards) return false;
        foreach (var reward in rewards.OfType<Reward>())
        {
            Log.Info("BUYING @ SPECIAL OFFER: give reward " + reward);
            RewardHelper.Process(reward, TransactionType.PurchaseRubies);
        }
        if (offer.targetProductId == PurchaseKind.limited_offer_starterpack
            && !Wealth.HasEnchant(WealthType.VIP_SUBSCRIPTION_WEEKLY) && !Wealth.HasEnchant(WealthType.VIP_SUBSCRIPTION_MONTHLY))
            SubscriptionPopup.ShowPopup(null);
        return true;
    }

    void Trace(string line)
    {
        if (debug) Log.Info(line);
    }
}
