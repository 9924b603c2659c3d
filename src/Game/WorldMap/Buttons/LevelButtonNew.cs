namespace Mirelglow;

/// <summary>The picture of one level on a map, or of a waypoint on the road between two.</summary>
public partial class LevelButtonNew : Component
{
    const int LastWaypoint = 5;

    public Campaign campaign;

    /// <summary>Within its campaign, from 1.</summary>
    public int levelIndex;

    /// <summary>0 for the level itself, from 1 for the waypoints that follow it.</summary>
    public int subLevelIndex;

    /// <summary>Shown, and hidden, once the level can be reached and is not the current one.</summary>
    public SceneObject? textureOnCompleted, disableTextureOnCompleted;

    /// <summary>Hidden, and shown, once the level is won.</summary>
    public SceneObject? disableTextureOnFinish, enableGameObjectOnFinish;
    public SceneObject? disableGameObjectOnUnlock;

    /// <summary>Shown while the level is the current one: a thing of the map, and the button's own marker.</summary>
    public SceneObject? textureOnActive, currentGameObject;

    [NotStored] public LevelConfigAbstract? currentLevel;

    /// <summary>Takes the look that the player's progress gives this level.</summary>
    public virtual void SetLevelIndex(int index) => Log.Info("Setting level index for button" + index);

    public void ResetLevelIndex() => SetLevelIndex(levelIndex);

    public void SetCampaignAndLevelIndex(Campaign campaign, int levelIndex, int subLevelIndex)
    {
        this.campaign = campaign;
        this.levelIndex = levelIndex;
        this.subLevelIndex = subLevelIndex;
        SetLevelIndex(levelIndex);
    }

    public bool StandsFor(CampaignLevelIndex index) => campaign == index.campaign && levelIndex == index.levelIndex;

    /// <summary>The button or waypoint before this one on the road.</summary>
    public LevelButtonNew? GetPrevLevelButtonIndex() => subLevelIndex == 0
        ? GetLevelButtonIndex(CampaignLevelIndex.GetPrevLevelIndex(campaign, levelIndex), LastWaypoint)
        : GetLevelButtonIndex(CampaignLevelIndex.ConstructCorrectLevelIndex(campaign, levelIndex), subLevelIndex - 1);

    public static LevelButtonNew? GetLevelButtonIndex(CampaignLevelIndex? index, int subIndex) => WorldMapLogic.instance is { } logic
        ? logic.GetLevelButton(index, subIndex)
        : FindButtonByClosestIndex(index, subIndex, Stage.FindAll<LevelButtonNew>());

    /// <summary>The level's waypoint of that number, else its last one before it.</summary>
    public static LevelButtonNew? FindButtonByClosestIndex(CampaignLevelIndex? index, int subIndex, IEnumerable<LevelButtonNew?>? buttons)
    {
        if (index is not { levelIndex: >= 0 } || buttons == null) return null;
        LevelButtonNew? closest = null;
        foreach (var button in buttons)
        {
            if (button == null) Log.Error("Null levelbutton in list!");
            else if (button.StandsFor(index) && button.subLevelIndex <= subIndex && button.subLevelIndex > (closest?.subLevelIndex ?? -1))
                closest = button;
        }
        return closest;
    }

    /// <summary>The map beside the level as it is before the player comes.</summary>
    protected void ResetDecorations()
    {
        Switch(textureOnActive, false);
        Switch(disableTextureOnCompleted, true);
        Switch(disableTextureOnFinish, true);
        Switch(enableGameObjectOnFinish, false);
        Switch(disableGameObjectOnUnlock, true);
    }

    public void DisableOnFinishTexture()
    {
        Switch(disableTextureOnFinish, false);
        Switch(enableGameObjectOnFinish, true);
    }

    protected static void Switch(SceneObject? part, bool on)
    {
        if (part != null) part.Active = on;
    }
}
