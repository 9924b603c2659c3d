/*
 * Decides once, at scene start, whether the button is there at all, and then shows the state of
 * the quests by a routine. Refresh starts that routine: first at the start, later whenever a
 * DailyQuestRewardCollected event arrives through the handler, or when the quests panel asks for
 * it. A click opens DailyQuestPopup if the GUI allows input for this button.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>The map's way to the daily quests. It tells how many there are, and sparkles while a reward waits.</summary>
public sealed class DailyQuestPopupButton : Component
{
    const float SecondsBeforeCounter = 2;
    const int MostCounted = 3;

    public sealed class DailyQuestCompletedHandler(Action? callback) : GameEventHandler
    {
        public override void Handle(GameEvent? e) => callback?.Invoke();
    }

    public ParticleEffect? CompletedQuestParticles;
    public SceneObject? CompletedQuestGo, counterBackground;
    public LabelWidget? counterLabel;
    /// <summary>It stays away until so many levels are won: the server deals no quests before.</summary>
    public int fromLevelsWon;

    DailyQuestCompletedHandler? handler;

    public static void ShowPopup()
    {
        if (GuiBase.IsUIInputAllowedForElement(nameof(DailyQuestPopupButton))) DailyQuestPopup.ShowPopupInternal(null);
    }

    protected override void OnSceneStart()
    {
        Owner.Active = The.config.HasFlag(Flag.DailyQuestsEnabled) && DailyQuestHandler.IsOnline
            && ProgressLogic.GetTotalCompletedLevelsCount(The.progress) >= fromLevelsWon;
        // A hidden button installs no handler, so handler stays null and OnDestroyed has nothing
        // to remove.
        if (!Owner.Active) return;
        Get<Button>()?.OnClick.Set(ShowPopup);
        Refresh();
        The.gameEventManager.InstallEventHandler(GameEventKind.DailyQuestRewardCollected,
            handler = new DailyQuestCompletedHandler(Refresh));
    }

    protected override void OnDestroyed()
    {
        if (handler != null) The.gameEventManager.RemoveEventHandler(GameEventKind.DailyQuestRewardCollected, handler);
    }

    public void Refresh()
    {
        // An event can arrive while the button is inactive; no routine is started then.
        if (ActiveAndEnabled) StartRoutine(CheckForCompletedQuestsAndShowCounter());
    }

    public IEnumerator CheckForCompletedQuestsAndShowCounter()
    {
        CompletedQuestParticles?.Stop();
        CompletedQuestGo?.Active = false;
        yield return Wait.For(SecondsBeforeCounter);
        // The list is read only after the sync, or the counter would show quests from before it.
        yield return Wait.Until(static () => WorldMapLogic.instance != null && DailyQuestHandler.syncedDailyQuests);
        var quests = DailyQuestHandler.currentDailyQuests;
        // With 1 to 3 quests the background shows; with 0 or 4 it is hidden, though the text is
        // still written.
        counterBackground?.Active = quests.Count is > 0 and <= MostCounted;
        counterLabel?.Text = $"{quests.Count}";
        if (!quests.Exists(static quest => quest.isCompleted)) yield break;
        CompletedQuestParticles?.Play();
        CompletedQuestGo?.Active = true;
    }
}
