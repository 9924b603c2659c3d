/*
 * Sets a fixed target score on the loaded level and reports the same number as the score to show.
 */
namespace Mirelglow;

public sealed class LevelModifierTargetScore : LevelModifier
{
    [Json] public int TargetScore = 100000;

    public override void OnLevelLoad(Campaign campaign, int levelIndex, LevelConfigAbstract level) => level.TargetScore = TargetScore;
    public override int GetScores(LevelConfigAbstract level) => TargetScore;
}
