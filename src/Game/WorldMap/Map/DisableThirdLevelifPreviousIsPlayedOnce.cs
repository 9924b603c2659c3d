namespace Mirelglow;

public enum GuidancePlace
{
    WorldmapForce2ndLevelForDifficulty = 0,
    DisableNextButtonInWinPopup = 1,
    Village = 2,
    OnFirstLevelForCollider = 3,
    VideoadsRewardDisplayOnSaloon = 4,
    WorldmapForceAnyLevelAfter18 = 5,
}

/// <summary>
/// Leads a new player to replay the first levels, by hiding other ways and marking this one. Its place says what it does.
/// </summary>
[HookOrder(100)]
public sealed class DisableThirdLevelifPreviousIsPlayedOnce : Component
{
    const int SaloonSlot = 17, LastEarlyLevel = 18, WinsOfAllDifficulties = 3;

    public GuidancePlace guidancePlace;

    /// <summary>On the map: the real third level, a mark on the second, and a picture of the third that takes no press.</summary>
    public SceneObject? watDisable, hightlightToEnable, dummyLevelToEnable;

    /// <summary>In the popup of a won level.</summary>
    public SceneObject? nextButtonToDisable, restartButtonToDisable;

    /// <summary>The total number of the level that is played.</summary>
    public int activeLevel = 2;

    static int Wins(int level) => ProgressLogic.FindLevelProgress(Campaign.FirstCampaign, level)?.TimesCompleted ?? 0;

    /// <summary>The second level is the one to play, for the first time or again.</summary>
    static bool IsSecondDue => Wins(2) == 1 || Wins(2) == 0 && Wins(1) > 0;

    protected override void OnSceneStart()
    {
        activeLevel = The.levelAbstract?.levelParameters?.indexTotal ?? activeLevel;
        switch (guidancePlace)
        {
            case GuidancePlace.WorldmapForce2ndLevelForDifficulty: First(); break;
            case GuidancePlace.DisableNextButtonInWinPopup: Second(); break;
            case GuidancePlace.OnFirstLevelForCollider: Third(); break;
            case GuidancePlace.VideoadsRewardDisplayOnSaloon: Fourth(); break;
            case GuidancePlace.WorldmapForceAnyLevelAfter18: Fift(); break;
        }
    }

    public void First()
    {
        hightlightToEnable?.Active = IsSecondDue;
        if (Wins(2) > 1) return;
        watDisable?.Active = false;
        dummyLevelToEnable?.Active = true;
    }

    public void Second()
    {
        int furthest = ProgressLogic.GetMaxUnlockedLevelIndexInCampaign(Campaign.FirstCampaign);
        if (Wins(2) == 1 && furthest == 3)
        {
            if (activeLevel == 2) nextButtonToDisable?.Active = false;
        }
        else if (Wins(1) == 1 && furthest == 2) restartButtonToDisable?.Active = false;
    }

    public void Third()
    {
        if (IsSecondDue) Get<CircleCollider>()?.Enabled = false;
    }

    public void Fourth() => Owner.Active = The.buildingManager.GetBuildingProgress(SaloonSlot) != null;

    public void Fift()
    {
        foreach (var loader in CampaignMapEngine.instance?.AllInLevels<LevelButtonLoaderEngineAbstract>() ?? [])
        {
            if (loader.levelButton is not { levelIndex: <= LastEarlyLevel and var level }) continue;
            Log.Info($"Level {level} Completed {Wins(level)}");
            if (Wins(level) < WinsOfAllDifficulties) highlightLevel(loader.Owner);
        }
    }

    public void highlightLevel(SceneObject level) => Highlighter.instance?.ShowAny(level);
}
