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
public sealed class LevelModifierMoveLimitRatio : LevelModifier, IAfterReading
{
    const float Usual = 0.6f;

    [Json] public float MoveLimitRatio = Usual;

    public override void OnLevelLoad(Campaign campaign, int levelIndex, LevelConfigAbstract level) =>
        level.MoveLimit = (int)MathF.Ceiling(MoveLimitRatio * level.MoveLimit);

    // What is no number reads as 0, and would take the limit away.
    public void OnDeserialized() => MoveLimitRatio = MoveLimitRatio == 0 ? Usual : MoveLimitRatio;
}

/// <summary>A share of the level's own time, rounded up to a second.</summary>
public sealed class LevelModifierTimeLimitRatio : LevelModifier, IAfterReading
{
    const float Usual = 0.6f;

    [Json] public float TimeLimitRatio = Usual;

    public override void OnLevelLoad(Campaign campaign, int levelIndex, LevelConfigAbstract level) =>
        level.TimeLimit = (int)MathF.Ceiling(TimeLimitRatio * level.TimeLimit);

    // What is no number reads as 0, and would take the limit away.
    public void OnDeserialized() => TimeLimitRatio = TimeLimitRatio == 0 ? Usual : TimeLimitRatio;
}
