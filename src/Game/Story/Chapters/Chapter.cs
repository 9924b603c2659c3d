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

    void InitDeserializedQuestsConditions() => OnWorldMapOpen(place, 0).Happens(Step(InitConditionsOnce));

    /// <summary>Whenever the map opens with this level next: also after a loss, and after a visit to another place.</summary>
    /// <param name="level">Its number within the place; one past the last when all are won.</param>
    protected void Before(int level, Action step) => OnWorldMapOpenLocal(place, level).Happens(Step(step));

    /// <summary>Nothing is told before these levels: the view only goes to them.</summary>
    protected void PlainLevels(int first, int last)
    {
        for (int level = first; level <= last; level++) Before(level, Scenery.FocusLevel);
    }

    /// <summary>Where Next leads after each win: back to the map, and from the last level on to the next place.</summary>
    /// <param name="leadsOn">False where the place has an ending of its own.</param>
    protected void AfterWins(int levelCount, bool leadsOn)
    {
        for (int level = 1; level <= levelCount; level++)
        {
            OnLevelWin(place, level).Happens(level == levelCount && leadsOn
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
