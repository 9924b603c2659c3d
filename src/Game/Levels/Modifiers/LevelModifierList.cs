/*
 * Lets a list of modifiers act as one: on loading they change the same level in list order, so a
 * later one overwrites an earlier, while GetScores returns the first score that is not
 * ScoreNotModified.
 */
namespace Mirelglow;

/// <summary>Several modifiers at once.</summary>
public sealed class LevelModifierList : LevelModifier
{
    [Json] public List<LevelModifier?>? Modifiers;

    public override void OnLevelLoad(Campaign campaign, int levelIndex, LevelConfigAbstract level)
    {
        foreach (var modifier in Modifiers ?? [])
            modifier.Alive()?.OnLevelLoad(campaign, levelIndex, level);
    }

    public override int GetScores(LevelConfigAbstract level)
    {
        foreach (var modifier in Modifiers ?? [])
            if (modifier != null && modifier.GetScores(level) is var scores and not ScoreNotModified)
                return scores;
        return ScoreNotModified;
    }
}
