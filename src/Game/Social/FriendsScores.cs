namespace Mirelglow;

/// <summary>What friends have scored on a level. Without friends nothing of it is shown.</summary>
public sealed class FriendsScores : Component
{
    [NotStored] public LevelConfigAbstract? level;

    public void SetLevelConfig(LevelConfigAbstract? newLevel) => level = newLevel;
}
