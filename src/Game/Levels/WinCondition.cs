namespace Mirelglow;

/// <summary>What wins a level. Levels and texts name the members, and <see cref="GoalSetup"/> has a row for each.</summary>
public enum WinCondition
{
    None = 0,
    Scores = 1,
    DestroyTargetItems = 2,
    DestroyAllJelly = 3,
    DestroyAllChocolate = 4,
    CollectTargetItems = 5,
    ShowTargetItems = 6,
    DestroyAllMovingJelly = 7,
    DestroyAllCakeCandy = 8,
    DestroyAllCreme = 9,
    DestroyAllChangeling = 10,
    WaterReachFinish = 11,
}

public static class WinConditions
{
    /// <summary>The goal lists pieces and how many of them.</summary>
    public static bool HasTargetItems(this WinCondition goal) => GoalSetup.Of(goal) is { ListsPieces: true };
}
