/*
 * Listens for finished levels from creation to destruction. A won one starts a routine that waits
 * until the game logic reports its end, then takes the gathered changes and gives them to
 * DailyQuestProgressionPopup, which shows them one after another below this object.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>After a won level, shows the quests that have come on.</summary>
public sealed class DailyQuestProgressionManager : Component
{
    sealed class WinGameHandler(DailyQuestProgressionManager manager) : GameEventHandler
    {
        public override void Handle(GameEvent? e)
        {
            if (e is GameEventLevelFinished { IsWon: true }) manager.StartRoutine(manager.ShowRoutine());
        }
    }

    /// <summary>Its copies go below this object.</summary>
    public required DailyQuestProgressionPopup popup;

    WinGameHandler? winGameHandler;

    protected override void OnCreated() =>
        The.gameEventManager.InstallEventHandler(GameEventKind.LevelFinished, winGameHandler = new WinGameHandler(this));

    IEnumerator ShowRoutine()
    {
        while (The.gameLogic is { gameFinished: false }) yield return null;      // the show counts too
        // Popping empties the store, so this happens only after a win: changes from a lost level
        // stay and join the next.
        if (DailyQuestProgressionHandler.PopProgressions() is { Count: > 0 } changes)
            DailyQuestProgressionPopup.ShowNext(Owner, popup, changes);
    }

    protected override void OnDestroyed()
    {
        if (winGameHandler != null) The.gameEventManager.RemoveEventHandler(GameEventKind.LevelFinished, winGameHandler);
    }
}
