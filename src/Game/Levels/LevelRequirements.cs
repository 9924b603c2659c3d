namespace Mirelglow;

/// <summary>What opens a level or a campaign.</summary>
public sealed class LevelRequirements : IRecord
{
    [Json] public int ruby, hours, keys, stars, gold;
    [Json] public bool prevLevelCompleted, playableOnce;
}
