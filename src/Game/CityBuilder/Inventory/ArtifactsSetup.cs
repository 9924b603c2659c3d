/*
 * Maps an ArtifactKind to the name of its icon; the indexer throws for a kind without an entry, so
 * use TryGetValue where that can happen.
 */
namespace Mirelglow;

public sealed record ArtifactsConfig(string Icon);

/// <summary>The artifacts that the game shows.</summary>
public static class ArtifactsSetup
{
    public static readonly IReadOnlyDictionary<ArtifactKind, ArtifactsConfig> Artifacts = new Dictionary<ArtifactKind, ArtifactsConfig>
    {
        [ArtifactKind.UnlockerRuby] = new("UnlockerRuby"),
        [ArtifactKind.RubyMultiplier] = new("RubyMultiplier"),
    };
}
