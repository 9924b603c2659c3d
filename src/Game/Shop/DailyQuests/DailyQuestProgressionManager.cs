namespace Mirelglow;

/// <summary>After a won level, shows the quests that have come on.</summary>
public sealed class DailyQuestProgressionManager : Component
{
    sealed class WinGameHandler(SceneObject parent, DailyQuestProgressionPopup popup) : GameEventHandler
    {
        public override void Handle(GameEvent? e)
        {
            if (e is GameEventLevelFinished level && DailyQuestProgressionHandler.PopProgressions() is { Count: > 0 } changes
                && level.IsWon)
                DailyQuestProgressionPopup.ShowNext(parent, popup, changes);
        }
    }

    /// <summary>Its copies go below this object.</summary>
    public required DailyQuestProgressionPopup popup;

    WinGameHandler? winGameHandler;

    protected override void OnCreated() =>
        The.gameEventManager.InstallEventHandler(GameEventKind.LevelFinished, winGameHandler = new WinGameHandler(Owner, popup));

    protected override void OnDestroyed()
    {
        if (winGameHandler != null) The.gameEventManager.RemoveEventHandler(GameEventKind.LevelFinished, winGameHandler);
    }
}
