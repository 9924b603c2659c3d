namespace Mirelglow;

/// <summary>Each time the player has completed the level it takes the next modifier, and at the end the last.</summary>
public sealed class LevelModifierStrategyLevelDefault : LevelModifierStrategyAbstract
{
    /// <summary>The level's own list comes before <see cref="DefaultModifiers"/>.</summary>
    public bool AllowLevelModifiers = true;
    public List<LevelModifier?>? DefaultModifiers;

    public override LevelModifier? GetLevelModifier(Campaign campaign, int levelIndex, LevelConfigAbstract level)
    {
        int completions = ProgressLogic.GetLevelProgress(campaign, levelIndex)?.TimesCompleted ?? 0;
        var modifiers = AllowLevelModifiers && level.levelModifiers is { Count: > 0 } own ? own : DefaultModifiers;
        // A gap in the list is a play without a modifier; only past its end the last one stays.
        return completions < modifiers?.Count
            ? GetLevelModifierForDifficulty(modifiers, completions)
            : GetLevelModifierForDifficultyMax(modifiers);
    }
}
