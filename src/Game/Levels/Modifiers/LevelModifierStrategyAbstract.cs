/*
 * Applies to a loading level whatever modifier the subclass picks in GetLevelModifier, and leaves
 * the level alone if there is none.
 */
namespace Mirelglow;

/// <summary>Picks the modifier for a play of a level.</summary>
public abstract class LevelModifierStrategyAbstract : Component
{
    public abstract LevelModifier? GetLevelModifier(Campaign campaign, int levelIndex, LevelConfigAbstract level);

    public void OnLevelLoad(Campaign campaign, int levelIndex, LevelConfigAbstract level) =>
        GetLevelModifier(campaign, levelIndex, level).Alive()?.OnLevelLoad(campaign, levelIndex, level);

    /// <summary>
    /// Past the end of the list this gives null, not the last entry. The difficulty must not be
    /// negative.
    /// </summary>
    public static LevelModifier? GetLevelModifierForDifficulty(List<LevelModifier?>? list, int difficulty) =>
        list != null && difficulty < list.Count ? list[difficulty] : null;

    public static LevelModifier? GetLevelModifierForDifficultyMax(List<LevelModifier?>? list) => list is [.., var last] ? last : null;
}
