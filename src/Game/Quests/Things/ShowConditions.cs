namespace Mirelglow;

/// <summary>One rule by which a thing of the map shows.</summary>
[Data]
public sealed class ShowConditions
{
    public EQuestType forQuest;
    public QuestConditionState showIf;

    /// <summary>The thing shows, but takes no tap.</summary>
    public bool disableCollider;

    /// <summary>`None` is a quest that has not started, `Finished` one that is done; the last state always holds.</summary>
    public static bool Holds(EQuestType quest, QuestConditionState state) => state switch
    {
        QuestConditionState.None => The.questManager.IsNotStartedQuest(quest),
        QuestConditionState.Active => The.questManager.IsActiveQuest(quest),
        QuestConditionState.Finished => The.questManager.IsResultedQuest(quest),
        _ => true,
    };
}
