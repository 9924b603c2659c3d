namespace Mirelglow;

/// <summary>The wallet's record.</summary>
public sealed class ServerSynchronizedWealth : RequestDecoder<ServerSynchronizedWealth>
{
    [Json(IsCount = true)] public Dictionary<WealthType, int> Resources = new()
    {
        [WealthType.RUBIES] = The.rubySetup.StartingRubies,
        [WealthType.LIVES] = The.rubySetup.MaxLives,
    };
    /// <summary>How old versions kept permanent enchants; empty once the record is read.</summary>
    [Json] public HashSet<WealthType> enchants = [];
    /// <summary>One that has run out stays here and counts as absent.</summary>
    [Json] public Dictionary<WealthType, WealthEnchant> enchantsDict = [];
    /// <summary>The players, by alias, whose rubies it has taken over from the server; none in records of earlier versions.</summary>
    [Json] public List<string>? joined;
    [Json] public DateTime lastHeartIncrease = Timestamp.Now.Utc;

    /// <summary>UTC of a <see cref="Timestamp"/>: when the next life's period began. Other versions look for it under this name.</summary>
    [Json] public DateTime LastHeartIncrease { get => lastHeartIncrease; set => lastHeartIncrease = value; }

    public override void OnDeserialized()
    {
        foreach (var kind in enchants) enchantsDict.TryAdd(kind, new WealthEnchant());
        enchants.Clear();
    }

    public int Get(WealthType kind) => Resources.GetValueOrDefault(kind);
    public void Set(WealthType kind, int amount) => Resources[kind] = Limit(kind, amount);
    public bool Fits(WealthType kind, int value) => Resources.TryGetValue(kind, out int count) && count >= value;

    public bool Consume(WealthType kind, int value)
    {
        if (!Fits(kind, value)) return false;
        Resources[kind] -= value;
        return true;
    }

    public void AddLocally(WealthType kind, int amount) => Resources[kind] = Limit(kind, Math.Max(0, Get(kind) + amount));

    static int Limit(WealthType kind, int amount) => kind == WealthType.LIVES ? Math.Min(amount, The.rubySetup.MaxLives) : amount;

    public bool HasEnchant(WealthType kind) => enchantsDict.TryGetValue(kind, out var enchant) && !enchant.Expired();
    public Timestamp? GetEnchantExpiration(WealthType kind) => enchantsDict.GetValueOrDefault(kind)?.End;

    /// <summary>For ever, whatever was there.</summary>
    public void GiveEnchant(WealthType kind) => enchantsDict[kind] = new WealthEnchant();

    public void GiveEnchant(WealthType kind, TimeSpan expiresIn)
    {
        if (enchantsDict.TryGetValue(kind, out var enchant)) enchant.Merge(expiresIn);
        else enchantsDict[kind] = new WealthEnchant(expiresIn);
    }

    public void RemoveEnchant(WealthType kind) => enchantsDict.Remove(kind);
}
