namespace Mirelglow;

/// <summary>A table of quests. It is filled once, before any save is read.</summary>
public abstract class QuestSetupAbstract : CitybuilderVocabulary
{
    // Ordered, so that daily quests are drawn alike on every machine.
    readonly OrderedDictionary<EQuestType, QuestConfig> quests = [];
    SpellKind[]? boosters;

    /// <summary>Before this level of the first campaign no daily quest starts.</summary>
    public virtual int GetMinLevelForDailyQuests() => 1;

    protected static QuestConfig Quest(EQuestType questType, Campaign location,
        QuestCondition[]? preconditions, QuestCondition[] conditions,
        GameEventHandler[]? onFinish, GameEventHandler[]? results, bool visible)
    {
        for (int i = 0; i < conditions.Length; i++)
        {
            conditions[i].SetQuestType(questType);
            conditions[i].SetIndex(i);
        }
        return new QuestConfig(questType, preconditions, conditions, onFinish, results, location, visible);
    }

    protected static QuestConfig Quest(EQuestType questType, QuestCondition[]? preconditions, QuestCondition[] conditions,
        GameEventHandler[]? onFinish, GameEventHandler[]? results) =>
        Quest(questType, Campaign.None, preconditions, conditions, onFinish, results, visible: true);

    // These only say in a table what is what.
    protected static QuestCondition[] Preconditions(params QuestCondition[] conditions) => conditions;
    protected static QuestCondition[] Conditions(params QuestCondition[] conditions) => conditions;
    protected static GameEventHandler[] OnFinish(params GameEventHandler[] handlers) => handlers;
    protected static GameEventHandler[] Results(params GameEventHandler[] handlers) => handlers;

    /// <summary>A quest that stands there already is replaced.</summary>
    public void AddQuests(params ReadOnlySpan<QuestConfig> newQuests)
    {
        foreach (var quest in newQuests) quests[quest.GetQuestType()] = quest;
    }

    public QuestConfig? GetQuestConfig(EQuestType questType) => quests.GetValueOrDefault(questType);

    public List<QuestConfig> GetDailyQuests() => [.. quests.Values.Where(quest => quest.tag == QuestTag.Daily)];

    /// <summary>Boosters that a random one is drawn from.</summary>
    public void SetBoosters(params SpellKind[] boosters) => this.boosters = boosters;
    public SpellKind[]? GetBoosters() => boosters;
}
