namespace Mirelglow;

/// <summary>One step of the story, as a rule or a quest holds it.</summary>
public abstract class GameEventHandler : IGameHander
{
    /// <param name="e">None when a script or a quest runs the step by itself.</param>
    public abstract void Handle(GameEvent? e);

    /// <summary>How the step shows among a quest's rewards, if it does.</summary>
    public virtual SceneObject? GetView() => null;

    /// <summary>What is wrong with it, if anything.</summary>
    public string? Validate() => null;

    /// <summary>For the log: the step's name, and what it works on.</summary>
    public override string ToString() => $"Handler[{GetType().Name.Replace(nameof(GameEventHandler), "", StringComparison.Ordinal)}]";
}

/// <summary>Can describe itself as a reward.</summary>
public abstract class GameEventHandlerVisual : GameEventHandler
{
    public virtual string? GetDescription() => null;

    public override SceneObject? GetView() =>
        GetDescription() is { } text
            ? GamePrefabsCitybuilder.instance?.CreateQuestInfoLine(text, QuestInfoKind.QuestRewardList, completed: false)
            : null;
}
