namespace Mirelglow;

/// <summary>Something that the wallet holds for a time or for ever.</summary>
public sealed class WealthEnchant : IRecord, IExtraJson
{
    /// <summary>Local time; none when it is permanent.</summary>
    [Json] public DateTime? expirationTime;

    public WealthEnchant() { }
    public WealthEnchant(TimeSpan expiresIn) => expirationTime = Clock.LocalNow + expiresIn;

    public bool CanExpire() => expirationTime != null;
    public bool Expired() => expirationTime < Clock.LocalNow;

    /// <summary>Adds to what is left. A permanent one stays permanent: nobody loses what was paid for.</summary>
    public void Merge(TimeSpan expiresIn)
    {
        if (expirationTime is { } end)
            expirationTime = (end > Clock.LocalNow ? end : Clock.LocalNow) + expiresIn;
    }

    void IExtraJson.WriteExtras(JsonObject json) { }

    // Only a date that is absent means for ever. One that can't be read has run out, and so has the very first day, which is never written.
    void IExtraJson.ReadExtras(JsonObject json)
    {
        if (json[nameof(expirationTime)] is { Kind: not JsonKind.Null } && expirationTime.GetValueOrDefault() == default)
            expirationTime = DateTime.UnixEpoch;
    }
}
