namespace Mirelglow;

/// <summary>A script that registers rules of the story. All scripts of one story share one container.</summary>
public abstract class GameEventSetupAbstract(GameEventHandlerContainer gameEventHandlerContainer) : CitybuilderVocabulary
{
    public readonly GameEventHandlerContainer gameEventHandlerContainer = gameEventHandlerContainer;

    public GameEventConfig? GetEventConfig(GameEvent e) => gameEventHandlerContainer.GetEventConfig(e);

    /// <summary>Runs the steps that wait in this story's own container for the event's kind.</summary>
    public void Fire(GameEvent e) => gameEventHandlerContainer.Fire(e);

    /// <summary>The levels stand in their campaigns.</summary>
    public virtual void OnInitLevels() { }

    /// <param name="levelIndex">Counted from 1 within the campaign.</param>
    public static void SetActionAfterLevel(Campaign campaign, int levelIndex, ActionAfterLevelKind action)
    {
        if (GetLevelParameters(campaign, levelIndex) is { } level) level.actionAfterLevelKind = action;
    }

    /// <param name="which">The scene that follows the level.</param>
    public static void SetActionAfterLevel(Campaign campaign, int levelIndex, ActionAfterLevelKind action, string which)
    {
        if (GetLevelParameters(campaign, levelIndex) is not { } level) return;
        level.actionAfterLevelKind = action;
        level.AfterScene = which;
    }

    public static void GotoMapAfterLevel(Campaign campaign, int levelIndex) =>
        SetActionAfterLevel(campaign, levelIndex, ActionAfterLevelKind.WorldMap);

    public static void GotoMapAfterLevel(Campaign campaign, int levelIndex, string whichWorldmap) =>
        SetActionAfterLevel(campaign, levelIndex, ActionAfterLevelKind.WorldMap, whichWorldmap);

    static LevelParameters? GetLevelParameters(Campaign campaign, int levelIndex) =>
        The.campaigns.GetLevelByIndex(campaign, levelIndex)?.levelParameters;
}
