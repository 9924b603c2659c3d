/*
 * Picks the story event that fits a zone and the player's furthest unlocked level, and plays it as
 * a popup, spawned objects or both. CheckTriggers goes through GetEventsForZone and EventToExecute
 * to Execute, while StoryEventPresent takes the same path only to answer. An event fits when its
 * passedLevel is one below that level's total number: 9 fits at 10.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Shows a popup, and brings objects into the scene, when the player has come just so far. Nothing of it is saved.</summary>
public sealed class StoryManager : StoryManagerAbstract
{
    const string HeaderKey = "LocalizationKey";

    public List<StoryEvent> events = [];

    public List<StoryEvent> GetEventsForZone(StoryZone zone) => events.FindAll(story => story.actionPlace == zone);

    /// <summary>The last one for the player's furthest level.</summary>
    public StoryEvent? EventToExecute(List<StoryEvent> list) =>
        list.Count > 0 && ProgressLogic.GetMaxUnlockedLevelAndCampaign() is { } furthest
            ? list.FindLast(story => story.passedLevel + 1 == furthest.GetTotalIndex()) : null;

    public override bool StoryEventPresent(StoryZone zone) => EventToExecute(GetEventsForZone(zone)) != null;

    public override void CheckTriggers(StoryZone zone)
    {
        if (EventToExecute(GetEventsForZone(zone)) is { condition: StoryCondition.OnEnterScene } story) Execute(story);
    }

    public void Execute(StoryEvent story)
    {
        if (story.action == StoryAction.ShowPopup)
            UIUtils.SetTimeout(() => ConfirmPopup.ShowPopup(Localization.Get(HeaderKey), (int)story.popup, null), story.delayMS);
        // Delays add up, since the routines all start at once: 1000 for the event, then entries of
        // 500 and 250, spawn at 1.5 and 1.75 seconds.
        float milliseconds = story.delayMS;
        foreach (var entry in story.objectsToSpawn) StartRoutine(SpawnRoutine(entry, (milliseconds += entry.delayMS) / 1000));
    }

    static IEnumerator SpawnRoutine(StoryGameObjectsToSpawn entry, float seconds)
    {
        yield return Wait.For(seconds);
        Spawn(entry.template, null, entry.position, Quaternion.Identity);
    }
}
