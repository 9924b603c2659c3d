namespace Mirelglow.Tests;

/// <summary>Writes quests as the story does, and puts them into the running game's table.</summary>
sealed class QuestTable : QuestSetupAbstract
{
    public static QuestConfig Add(EQuestType type, QuestCondition[] conditions, GameEventHandler[]? onFinish = null,
        GameEventHandler[]? results = null,
        QuestCondition[]? preconditions = null, bool visible = true)
    {
        var quest = Quest(type, Campaign.None, preconditions, conditions, onFinish, results, visible);
        The.questSetup.AddQuests(quest);
        return quest;
    }

    public static QuestCondition Gather(CollectibleKind kind, int amount) => new QuestConditionResourceGather(kind, amount);
}
