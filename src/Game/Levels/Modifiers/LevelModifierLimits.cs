namespace Mirelglow;

public sealed class LevelModifierMoveLimit : LevelModifier
{
    [Json] public int MoveLimit = 1000;

    public override void OnLevelLoad(Campaign campaign, int levelIndex, LevelConfigAbstract level) => level.MoveLimit = MoveLimit;
}

public sealed class LevelModifierTimeLimit : LevelModifier
{
    /// <summary>Seconds.</summary>
    [Json] public int TimeLimit = 1000;

    public override void OnLevelLoad(Campaign campaign, int levelIndex, LevelConfigAbstract level) => level.TimeLimit = TimeLimit;
}

/// <summary>A share of the level's own moves, rounded up.</summary>
public sealed class LevelModifierMoveLimitRatio : LevelModifier
{
    [Json] public float MoveLimitRatio = 0.6f;

    public override void OnLevelLoad(Campaign campaign, int levelIndex, LevelConfigAbstract level) =>
        level.MoveLimit = (int)MathF.Ceiling(MoveLimitRatio * level.MoveLimit);
}

/// <summary>A share of the level's own time, rounded up to a second.</summary>
public sealed class LevelModifierTimeLimitRatio : LevelModifier
{
    [Json] public float TimeLimitRatio = 0.6f;

    public override void OnLevelLoad(Campaign campaign, int levelIndex, LevelConfigAbstract level) =>
        level.TimeLimit = (int)MathF.Ceiling(TimeLimitRatio * level.TimeLimit);
}
