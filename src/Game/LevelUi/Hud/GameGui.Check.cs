/*
 * Returns the first problem found in the scene's set-up as text, or null when there is none. It
 * compares the two progress bars before it loads the level list and walks through it.
 */
namespace Mirelglow;

// What is wrong with the scene's set-up.
public sealed partial class GameGui
{
    public string? GetIntegrityCheckError()
    {
        if (goals.Alive()?.Single(WinCondition.Scores) is ScoresPanel { progress: { } goalBar }
            && MyScorePanel.Alive()?.progressBarReal is { } scoreBar && goalBar.Owner == scoreBar.Owner)
            return "GameGUI ScoresPanel and Engine ScorePanel can not be SAME";
        AllLevels.InitializeLevels();
        if (AllLevels.instance is not { Count: > 0 } list) return "Zero levels found in AllLevelPrefab";
        foreach (var level in list.GetLevels())
        {
            if (level == null) return "Found empty level in AllLevelPrefab";
            // Either the level type or the campaign is enough to match; a level without
            // levelParameters passes.
            if (level.levelParameters is { levelType: LevelType.BonusLevel } or { campaign: Campaign.BonusCampaign })
                return "Contains Bonus Campaign or Levels, check if needed & configured correctly!";
        }
        return null;
    }
}
