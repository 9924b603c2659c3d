namespace Mirelglow;

// From the building site to production. Times are the wall clock's, so all goes on while the game is closed.
public sealed partial class BuildingProgress
{
    const int RubiesPerMinute = 2;

    /// <summary>None for a kind that this version doesn't know.</summary>
    public BuildingConfig? GetConfig() => The.buildingSetup.GetBuildingConfig(buildingKind);
    public BuildingSlot? GetSlot() => The.buildingManager.GetSlot(slotId);

    /// <summary>Seconds, for the present level.</summary>
    public int constructionTime => GetConfig()?.GetConstructionTime(level) ?? 0;
    int NoticeId => Notifications.FirstConstructionId + slotId;

    /// <summary>The one way to another state. What happens on arrival may lead on to the next before this returns.</summary>
    public void GotoState(BuildingStateKind newState)
    {
        var oldState = state;
        state = newState;
        GetSlot()?.OnStateChange(newState, oldState);
        Host.Current.State<Events>().BuildingStateChange?.Invoke(slotId, buildingKind, newState, oldState);
        OnStateChange(newState);
        if (newState == BuildingStateKind.Construction) The.gameEventManager.Fire(new GameEventSlotUsed(slotId));
        Saves.SaveProgress();
    }

    void OnStateChange(BuildingStateKind newState)
    {
        if (GetConfig() is not { } config) return;
        switch (newState)
        {
            // Unless a listener has finished it already.
            case BuildingStateKind.Construction when state == newState:
                constructionTask = new TaskBuildingGotoState(constructionTime, slotId, BuildingStateKind.ConstructionDone);
                if (constructionTime != 0)
                    Notifications.ScheduleLocalNotification(Clock.UtcNow.AddSeconds(constructionTime),
                        Localization.Get("construction_Finished"), Localization.Get("BackToGame"), NoticeId);
                break;
            case BuildingStateKind.ConstructionDone:
                if (constructionTime != 0) Notifications.CancelSpecificNotification(NoticeId);
                if (config.automaticConstruction) OnStateConstructionDone();
                else Logger.d(LogPrefixKind.CityBuilder, this + " is ready to finish construction, need to tap");
                break;
            case BuildingStateKind.RegularProductionDone or BuildingStateKind.ProductionDone when !config.automaticProduction:
                Logger.d(LogPrefixKind.CityBuilder, this + " is ready to finish production, need to tap");
                break;
            case BuildingStateKind.RegularProductionDone:
                OnStateRegularProductionDone();
                break;
            case BuildingStateKind.ProductionDone:
                OnStateProductionDone();
                break;
        }
    }

    public void OnStateConstructionDone()
    {
        if (GetConfig() is not { } config) return;
        GetSlot()?.OnConstructionDone();
        if (config.scenario == BuildingScenarioKind.Remove) GotoState(BuildingStateKind.Removed);
        else if (config.GetProductions(level) == null) GotoState(BuildingStateKind.Ready);
        else
        {
            GotoState(BuildingStateKind.RegularProduction);
            InitRegularProductionProgress();
        }
    }

    /// <summary>Collects what is ready, in whole or in part. False when nothing was.</summary>
    public bool OnStateRegularProductionDone()
    {
        if (!ApplyProductions()) return false;
        GotoState(BuildingStateKind.RegularProduction);
        return true;
    }

    public void OnStateProductionDone()
    {
        ApplyProductions();
        GotoState(BuildingStateKind.Ready);
    }

    // Backwards, here and in Update: a quest's run leaves the list when it is applied.
    bool ApplyProductions()
    {
        bool hasApplied = false;
        for (int i = (productions?.Count ?? 0) - 1; i >= 0; i--)
            if (i < productions!.Count) hasApplied |= productions[i].ApplyProduction(this);
        return hasApplied;
    }

    public void Update()
    {
        if (IsStranded) GotoState(BuildingStateKind.ConstructionDone);
        // The story may answer the end with an upgrade, whose timer must stay.
        if (constructionTask is { } timer && timer.Run() == TaskResult.DONE && constructionTask == timer) constructionTask = null;
        if (state == BuildingStateKind.Ready && GetConfig() is { upgradesByItself: true } config && level < config.levels.Length)
            The.buildingManager.UpgradeBuilding(slotId);
        for (int i = (productions?.Count ?? 0) - 1; i >= 0; i--)
            if (i < productions!.Count) productions[i].Update(this);
        if (productions is [var first, ..]) first.ShowProgress(slotId);
    }

    /// <summary>Nothing would ever move it on: the save's state, timer or run was one that this version doesn't know.</summary>
    bool IsStranded => GetConfig() is { } config && state switch
    {
        BuildingStateKind.None => true,
        BuildingStateKind.Construction => constructionTask == null,
        BuildingStateKind.RegularProduction or BuildingStateKind.RegularProductionDone =>
            productions is null or [] && config.GetProductions(level) is [_, ..],
        _ => false,
    };

    public void OnClick()
    {
        if (GetConfig() is { } config) config.buildingProcessor?.OnClick(config, this);
    }

    public void InitRegularProductionProgress() => productions =
        [.. (GetConfig()?.GetProductions(level) ?? []).Where(id => The.buildingSetup.GetRecipe(id) != null)
            .Select(id => new RecipeProgressRegular(id))];

    /// <summary>Begins to make something for a quest.</summary>
    /// <param name="index">The condition's place in its quest.</param>
    public RecipeProgressForQuest? AddQuestProductionProgress(Recipe? recipe, EQuestType questType, int index)
    {
        if (recipe == null) return null;
        var run = new RecipeProgressForQuest(recipe.GetId(), questType, index);
        (productions ??= []).Add(run);
        return run;
    }

    /// <summary>Each begun minute that is left counts.</summary>
    public int GetRubiesForInstantConstruction() =>
        constructionTask is TaskBuildingGotoState timer ? RubiesPerMinute * ((Math.Max(0, timer.GetSecondsLeft()) + 59) / 60) : 0;

    public override string ToString() =>
        level < 2 ? $"Building[#{slotId}. {buildingKind}]" : $"Building[#{slotId}. {buildingKind} lvl {level}]";
}
