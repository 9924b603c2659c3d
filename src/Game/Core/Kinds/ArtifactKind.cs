namespace Mirelglow;

/// <summary>Special things of the player. The names are also their sprites.</summary>
public enum ArtifactKind
{
    None = 0,
    Crown = 1,
    DeadlyRuby = 2,
    Ring = 3,
    Ruby = 4,
    RubyRing = 5,
    UltimateRuby = 6,
    UnlockerRuby = 7,
    RubyMultiplier = 8,
}
