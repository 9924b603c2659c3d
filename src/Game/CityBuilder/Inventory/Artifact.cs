namespace Mirelglow;

/// <summary>An artifact that the player owns, for some time or for ever.</summary>
public sealed class Artifact : IRecord
{
    /// <summary>UTC; none for one that stays.</summary>
    [Json] public DateTime? expireDate;
    [Json] public Timestamp receivedAt;
    [Json] public ArtifactKind ArtifactKind { get; set; }
    /// <summary>For the ruby multiplier, the factor.</summary>
    [Json(AlwaysWritten = true)] public int Level { get; set; }

    public Artifact() { }

    /// <param name="duration">Seconds; below 1 it stays.</param>
    public Artifact(ArtifactKind artifactKind, int level, int duration)
    {
        ArtifactKind = artifactKind;
        Level = level;
        if (duration < 1) return;
        receivedAt = Timestamp.Now;
        expireDate = receivedAt.Utc.AddSeconds(duration);
    }

    public bool IsExpired => expireDate is { } end && receivedAt.LeftToKeep(Timestamp.OfUtc(end) - receivedAt) == TimeSpan.Zero;

    public string GetDescription() => Localization.Get(EnumText.Name(ArtifactKind) + "Descr");

    public override string ToString() => $"ArtifactKind: {ArtifactKind}, Level: {Level}, ExpireDate: {expireDate}";
}
