namespace Mirelglow;

public abstract partial class CitybuilderVocabulary
{
    /// <summary>Starts a quest that neither runs nor was ever done.</summary>
    public static GameEventHandler QuestStart(EQuestType questType) => new GameEventHandlerQuestStart(questType);

    /// <summary>Gives what a finished quest brings.</summary>
    public static GameEventHandler QuestResults(EQuestType questType) => new GameEventHandlerQuestResults(questType);

    public static GameEventHandler Task(Task task) => new GameEventHandlerTask(task);

    /// <summary>One after another.</summary>
    public static GameEventHandler Task(params Task[] tasks) => new GameEventHandlerTask(new TaskSequence(tasks));
}
