namespace Mirelglow;

/// <summary>New limits of one level.</summary>
[MissingTextsAreNone]
public sealed class LevelConfigPatch : IRecord
{
    [Json] public string? levelId;
    [Json] public int moves, time;
}
