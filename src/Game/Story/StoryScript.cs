/*
 * Gives derived story scripts quick tests of a quest's state, a guarded way to build steps, and a
 * one-time waking of quest conditions, all read from the shared quest manager.
 */
namespace Mirelglow;

/// <summary>What the scripts of all stories share.</summary>
public abstract class StoryScript(GameEventHandlerContainer container) : GameEventSetupCitybuilder(container)
{
    bool _isQuestConditionsInitialized;

    protected static QuestManager Quests => The.questManager;

    public override void OnInitLevels() => ProgressLogic.startCampaignOnMap = true;

    protected static bool IsNew(EQuestType quest) => Quests.IsNotStartedQuest(quest);
    protected static bool IsActive(EQuestType quest) => Quests.IsActiveQuest(quest);
    protected static bool IsDone(EQuestType quest) => Quests.IsFinishedQuest(quest);

    /// <summary>
    /// The test runs each time the handler fires, not when it is built, so a step skipped while
    /// StoryOrder.IsTold is false runs if the handler fires again later.
    /// </summary>
    protected static GameEventHandler Step(Action step) => Action(_ =>
    {
        if (StoryOrder.IsTold) step();
    });

    /// <summary>Conditions that come from a save must be woken before they count anything.</summary>
    protected void InitConditionsOnce()
    {
        if (_isQuestConditionsInitialized) return;
        foreach (var condition in Quests.GetAllQuestProgresses()?.Values.SelectMany(quest => quest.conditions) ?? []) condition?.Init();
        _isQuestConditionsInitialized = true;
    }
}
