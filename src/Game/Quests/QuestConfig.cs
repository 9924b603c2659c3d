namespace Mirelglow;

public enum QuestTag { Normal = 1, Daily = 2 }

/// <summary>What a quest asks for and brings. All its runs share it; how far a run is stands in <see cref="QuestProgress"/>.</summary>
public sealed class QuestConfig(EQuestType questType, QuestCondition[]? preconditions, QuestCondition[] conditions,
    GameEventHandler[]? onFinish, GameEventHandler[]? results, Campaign location, bool visible)
{
    public readonly EQuestType questType = questType;
    /// <summary>Must be met before the quest may start.</summary>
    public QuestCondition[]? preconditions { get; private set; } = preconditions;
    public readonly QuestCondition[] conditions = conditions;
    public GameEventHandler[]? onFinish { get; private set; } = onFinish;
    /// <summary>Run when the player takes the results.</summary>
    public GameEventHandler[]? results { get; private set; } = results;
    /// <summary>On whose map the quest belongs; none: on every one.</summary>
    public readonly Campaign location = location;
    /// <summary>Whether lists of quests show it.</summary>
    public readonly bool visible = visible;
    public QuestTag tag { get; private set; } = QuestTag.Normal;
    public Action? onStart { get; private set; }

    public EQuestType GetQuestType() => questType;

    /// <summary>Whether the quest belongs to the map that is shown.</summary>
    public bool GetLocation() => location == Campaign.None || location == The.scenesLogic.GetLevelsCampaign();

    public QuestConfig SetTag(QuestTag tag)
    {
        this.tag = tag;
        return this;
    }

    public QuestConfig OnStart(Action action)
    {
        onStart = action;
        return this;
    }

    /// <summary>Writes to the log what is wrong with the definition.</summary>
    public void Validate()
    {
        preconditions = Check("precondition", preconditions, static condition => condition.Validate());
        Check("condition", conditions, static condition => condition.Validate());
        onFinish = Check("onFinish", onFinish, static handler => handler.Validate());
        results = Check("result", results, static handler => handler.Validate());
    }

    T[]? Check<T>(string part, T[]? entries, Func<T, string?> validate) where T : class
    {
        for (int i = 0; i < (entries?.Length ?? 0); i++)
        {
            string place = $"QuestConfig {EnumText.Name(questType)} {part} №{i}";
            if ((T?)entries![i] is not { } entry) Logger.e(place + " is null");
            else if (validate(entry) is { } fault) Logger.e($"{place}: {fault}");
        }
        return entries is { Length: 0 } ? null : entries;
    }

    public override string ToString() =>
        $"Quest[{EnumText.Name(questType)}, ({List(preconditions)}) ? ({List(conditions)}) => ({List(results)})]";

    static string List(object[]? entries) => entries == null ? "null" : string.Join(", ", entries);
}
