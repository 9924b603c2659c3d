namespace Mirelglow;

/// <summary>Each time the player has completed the level it takes the next modifier, and at the end the last.</summary>
public sealed class LevelModifierStrategyLevelDefault : LevelModifierStrategyAbstract
{
    /// <summary>The level's own list comes before <see cref="DefaultModifiers"/>.</summary>
    public bool AllowLevelModifiers = true;
    public List<LevelModifier?>? DefaultModifiers;

    public override LevelModifier? GetLevelModifier(Campaign campaign, int levelIndex, LevelConfigAbstract level) => throw new NotImplementedException();
}
