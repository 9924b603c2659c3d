namespace Mirelglow;

/// <summary>Something that the wallet holds for a time or for ever.</summary>
public sealed class WealthEnchant : IRecord, IExtraJson
{
    /// <summary>When it should end; none when it is permanent. <see cref="Left"/> knows whether a wrong clock has only made it look so.</summary>
    [Json] public Timestamp? expirationTime;
    /// <summary>When its time began to run; none in old saves.</summary>
    [Json] public Timestamp? givenAt;
    /// <summary>The one before it, which had run out, or looked so while the clock ran ahead.</summary>
    [Json] public WealthEnchant? earlier;

    public WealthEnchant() { }
    public WealthEnchant(TimeSpan expiresIn) => Begin(expiresIn);

    public bool CanExpire() => expirationTime != null;
    public bool Expired() => CanExpire() && Left == TimeSpan.Zero;

    TimeSpan Length => expirationTime - givenAt ?? TimeSpan.Zero;
    TimeSpan OwnLeft => givenAt?.LeftToKeep(Length) ?? expirationTime!.Value.Until;

    /// <summary>Of one that can expire.</summary>
    public TimeSpan Left
    {
        get
        {
            var own = OwnLeft;
            var both = earlier?.givenAt?.LeftToKeep(earlier.Length + Length) ?? TimeSpan.Zero;
            return both > own ? both : own;
        }
    }

    public Timestamp? End => CanExpire() ? Timestamp.Now + Left : null;

    void Begin(TimeSpan expiresIn) => (givenAt, expirationTime) = (Timestamp.Now, Timestamp.Now + expiresIn);

    /// <summary>Adds to what is left. A permanent one stays permanent: nobody loses what was paid for.</summary>
    public void Merge(TimeSpan expiresIn)
    {
        if (!CanExpire()) return;
        var left = Left;
        if (left == TimeSpan.Zero) earlier = new WealthEnchant { givenAt = givenAt, expirationTime = expirationTime };
        else if (left > OwnLeft) earlier = null;
        Begin(left + expiresIn);
    }

    void IExtraJson.WriteExtras(JsonObject json) { }

    // Only a date that is absent means for ever. One that can't be read has run out, and so has the very first day, which is never written.
    void IExtraJson.ReadExtras(JsonObject json)
    {
        if (json[nameof(expirationTime)] is { Kind: not JsonKind.Null } && expirationTime.GetValueOrDefault() == default)
            expirationTime = Timestamp.OfUnix(0);
    }
}
