namespace Mirelglow;

/// <summary>
/// The words in which stories, quests and buildings are written: each makes a step or an amount of something, and runs nothing.
/// </summary>
public abstract partial class CitybuilderVocabulary
{
    public static GameEventHandler Action(Action<GameEvent?>? action) => new GameEventHandlerAction(action);

    /// <summary>Runs the steps now, in their order. Popups that they open do not hold up the next ones.</summary>
    public static void Handle(params ReadOnlySpan<GameEventHandler> handlers) => The.gameEventManager.Handle(handlers);
}
