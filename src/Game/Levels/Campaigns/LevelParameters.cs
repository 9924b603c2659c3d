namespace Mirelglow;

/// <summary>A level's place in the level list, and what surrounds it there.</summary>
[Data]
public sealed class LevelParameters
{
    public LevelConfigAbstract? levelConfig;
    /// <summary>Counted over all campaigns, from 1.</summary>
    public int indexTotal;
    public Campaign campaign;
    /// <summary>From 1 within the campaign; a level with 0 is in none.</summary>
    public int index;
    public LevelType levelType;
    public ActionAfterLevelKind actionAfterLevelKind;
    /// <summary>A scene that plays before the level.</summary>
    public string IntroScene = "";
    /// <summary>A scene that the won level leads to.</summary>
    public string AfterScene = "";
    public LevelRequirements? requirements;
    /// <summary>The level opens by itself when these are met.</summary>
    public LevelRequirements? requirementsAutomatic;
    /// <summary>For the first win.</summary>
    public List<Reward> rewards = [];
    /// <summary>The limits grow by this share...</summary>
    public float dynamicDifficultyBonus;
    /// <summary>...each time the level was lost so often.</summary>
    public float dynamicDifficultyFailInterval;
    /// <summary>For the first win, the second and so on.</summary>
    public List<GameAction?>? OnCompleteByDifficulty;
}
