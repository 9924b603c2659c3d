namespace Mirelglow;

/// <summary>
/// The story of one place. It keeps no state: each time that the map opens it reads from the quests where the player is, so the game
/// may be left at any line.
/// </summary>
public abstract class Chapter : StoryScript
{
    protected readonly Campaign place;

    protected Chapter(GameEventHandlerContainer container, Campaign place) : base(container)
    {
        this.place = place;
        InitDeserializedQuestsConditions();
    }

    void InitDeserializedQuestsConditions() => OnWorldMapOpen(place, 0).Happens(Step(InitConditionsOnce), Step(ShowPlainLevel));

    protected virtual int LevelCount => The.config.GetLevelCount(place);

    /// <summary>Before most levels nothing is told: the view only goes to them.</summary>
    void ShowPlainLevel()
    {
        if (ProgressLogic.IsGameCompleted() || WorldMapLogic.NextLevel is not { } next || next.campaign != place) return;
        if (gameEventHandlerContainer.GetEventConfig(new GameEventWorldMapOpenLocal(place, next.levelIndex)) == null) Scenery.FocusLevel();
    }

    /// <summary>Whenever the map opens with this level next: also after a loss, and after a visit to another place.</summary>
    /// <param name="level">Its number within the place.</param>
    protected void Before(int level, Action step) => OnWorldMapOpenLocal(place, level).Happens(Step(step));

    /// <summary>Whenever the map opens with all of the place's levels won and none of the next place's.</summary>
    protected void AfterLast(Action step) => Before(LevelCount + 1, step);

    /// <summary>Where Next leads after each win: back to the map, and from the last level on to the next place.</summary>
    /// <param name="leadsOn">False where the place has an ending of its own.</param>
    protected void AfterWins(bool leadsOn)
    {
        for (int level = 1; level <= LevelCount; level++)
        {
            OnLevelWin(place, level).Happens(level == LevelCount && leadsOn
                ? Step(() => The.scenesLogic.LoadWorldMapScene(place + 1))
                : Step(static () => The.scenesLogic.LoadWorldMapSceneOrMenu()));
        }
    }

    /// <summary>Nothing for one that runs or is done.</summary>
    protected static void Start(EQuestType quest) => Handle(QuestStart(quest));

    /// <summary>Nothing for one that does not run.</summary>
    protected static void Finish(EQuestType quest) => Quests.FinishQuest(quest);

    protected static void StartAfter(EQuestType done, EQuestType quest)
    {
        if (IsDone(done)) Start(quest);
    }

    /// <summary>The next level is locked until the quest is done, and in view from then on.</summary>
    protected static void WaitFor(EQuestType quest)
    {
        if (IsDone(quest)) Scenery.FocusLevel();
        else Scenery.LockLevel();
    }
}
