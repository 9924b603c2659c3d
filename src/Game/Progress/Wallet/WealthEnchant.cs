namespace Mirelglow;

/// <summary>Something that the wallet holds for a time or for ever.</summary>
public sealed class WealthEnchant : IRecord, IExtraJson
{
    const int MostParts = 50;

    /// <summary>When it ends, by the clock at the last addition; none when it is permanent. Other versions go by it.</summary>
    [Json] public Timestamp? expirationTime;
    /// <summary>When time was last added; none in old saves.</summary>
    [Json] public Timestamp? givenAt;
    /// <summary>All that was ever added, oldest first. What has run out may only look so, while the clock runs ahead.</summary>
    [Json] public List<EnchantPart> parts = [];

    public WealthEnchant() { }

    public WealthEnchant(TimeSpan expiresIn)
    {
        expirationTime = Timestamp.Now;
        Merge(expiresIn);
    }

    public bool CanExpire() => expirationTime != null;
    public bool Expired() => CanExpire() && Left == TimeSpan.Zero;
    public Timestamp? End => CanExpire() ? Timestamp.Now + Left : null;

    /// <summary>Each part began when it was given, or when those before it had run out.</summary>
    TimeSpan Left
    {
        get
        {
            TimeSpan left = default, length = default;
            for (int i = parts.Count - 1; i >= 0; i--)
            {
                length += parts[i].Length;
                var leftSinceThen = parts[i].givenAt.LeftToKeep(length);
                if (leftSinceThen > left) left = leftSinceThen;
            }
            return left;
        }
    }

    /// <summary>Adds to what is left. A permanent one stays permanent: nobody loses what was paid for.</summary>
    public void Merge(TimeSpan expiresIn)
    {
        if (!CanExpire()) return;
        parts.Add(new EnchantPart(Timestamp.Now, expiresIn));
        if (parts.Count > MostParts)
        {
            parts[0].seconds += parts[1].seconds;
            parts.RemoveAt(1);
        }
        (givenAt, expirationTime) = (Timestamp.Now, End);
    }

    void IExtraJson.WriteExtras(JsonObject json) { }

    // Only a date that is absent means for ever. One that can't be read has run out, and so has the very first day, which is never written.
    void IExtraJson.ReadExtras(JsonObject json)
    {
        if (json[nameof(expirationTime)] is { Kind: not JsonKind.Null } && expirationTime.GetValueOrDefault() == default)
            expirationTime = Timestamp.OfUnix(0);
        parts.RemoveAll(static part => part == null);
        // Other versions write none.
        var begun = givenAt ?? Timestamp.OfUnix(0);
        if (parts.Count == 0 && expirationTime is { } end) parts.Add(new EnchantPart(begun, end - begun));
    }
}

/// <summary>Time that was given at once.</summary>
public sealed class EnchantPart : IRecord
{
    [Json] public Timestamp givenAt;
    [Json] public long seconds;

    public EnchantPart() { }
    public EnchantPart(Timestamp givenAt, TimeSpan length) => (this.givenAt, seconds) = (givenAt, (long)Math.Round(length.TotalSeconds));

    public TimeSpan Length => TimeSpan.FromSeconds(Math.Clamp(seconds, 0, uint.MaxValue));
}
