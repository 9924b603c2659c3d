/*
 * Holds the level that was current at creation until SetLevel replaces it; the jelly total is read
 * live and is 0 without game logic.
 */
namespace Mirelglow;

/// <summary>A score panel that remembers its level.</summary>
public sealed class ScorePanelCityBuilder : ScorePanel
{
    [NotStored] public LevelConfigAbstract? currentLevel;
    public LevelConfig? currentLevelMain => currentLevel as LevelConfig;

    protected override void OnCreated() => currentLevel = The.levelAbstract;

    public void SetLevel(LevelConfigAbstract? newCurrentLevel) => currentLevel = newCurrentLevel;
    public int GetTotalNoOfJellies() => The.gameLogic?.TotalNoOfJellies ?? 0;
}
