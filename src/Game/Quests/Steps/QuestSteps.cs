/*
 * Starts a quest or processes its results, asking The.questManager first when the step runs, so a
 * start that is repeated while the quest runs changes nothing.
 */
namespace Mirelglow;

public sealed class GameEventHandlerQuestStart(EQuestType questType) : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        if (!The.questManager.IsCurrentQuest(questType) && !The.questManager.IsResultedQuest(questType))
            The.questManager.StartQuest(questType);
    }

    public override string ToString() => $"Handler[QuestStart,{EnumText.Name(questType)}]";
}

public sealed class GameEventHandlerQuestResults(EQuestType questType) : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        // A quest without progress is skipped; no other condition is tested here.
        if (The.questManager.GetQuestProgress(questType) != null) The.questManager.ProcessQuestResults(questType);
    }

    public override string ToString() => $"Handler[QuestResults,{EnumText.Name(questType)}]";
}
