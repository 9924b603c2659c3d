namespace Mirelglow;

/// <summary>Something that the wallet holds for a time or for ever.</summary>
public sealed class WealthEnchant : IRecord, IExtraJson
{
    /// <summary>When it ends; none when it is permanent.</summary>
    [Json] public Timestamp? expirationTime;
    /// <summary>When its time began to run; none in old saves.</summary>
    [Json] public Timestamp? givenAt;

    public WealthEnchant() { }
    public WealthEnchant(TimeSpan expiresIn) => Begin(expiresIn);

    public bool CanExpire() => expirationTime != null;
    public bool Expired() => expirationTime is { Until.Ticks: 0 };

    void Begin(TimeSpan expiresIn) => (givenAt, expirationTime) = (Timestamp.Now, Timestamp.Now + expiresIn);

    /// <summary>Adds to what is left. A permanent one stays permanent: nobody loses what was paid for.</summary>
    public void Merge(TimeSpan expiresIn)
    {
        if (Expired()) Begin(expiresIn);
        else expirationTime += expiresIn;
    }

    /// <summary>One that was given while the clock ran ahead begins now, and lasts as long as it should. Whether it was one.</summary>
    public bool PutRight()
    {
        if (givenAt is not { Until.Ticks: > 0 } begun) return false;
        expirationTime -= begun.Until;
        givenAt = Timestamp.Now;
        return true;
    }

    void IExtraJson.WriteExtras(JsonObject json) { }

    // Only a date that is absent means for ever. One that can't be read has run out, and so has the very first day, which is never written.
    void IExtraJson.ReadExtras(JsonObject json)
    {
        if (json[nameof(expirationTime)] is { Kind: not JsonKind.Null } && expirationTime.GetValueOrDefault() == default)
            expirationTime = Timestamp.OfUnix(0);
    }
}
