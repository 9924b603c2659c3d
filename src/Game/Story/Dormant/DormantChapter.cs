namespace Mirelglow;

/// <summary>
/// A chapter beyond the nine places. The game makes none of these: each would need its map and its levels, and a line in
/// <see cref="GameEventSetup"/>. Their quests stand in the table already.
/// </summary>
public abstract class DormantChapter(GameEventHandlerContainer container, Campaign place, int levelCount) : Chapter(container, place)
{
    /// <summary>As many as the chapter was written for.</summary>
    protected override int LevelCount => levelCount;

    /// <summary>The lines are heard once, when the quest starts.</summary>
    protected static void Begin(EQuestType quest, params CharacterQuoteRecord[] lines)
    {
        if (!IsNew(quest)) return;
        Start(quest);
        Lines.Say(lines);
    }

    protected static void WaitUntil(bool mayPlay)
    {
        if (mayPlay) Scenery.FocusLevel();
        else Scenery.LockLevel();
    }

    protected static void LeaveByGate(EQuestType lastQuest)
    {
        if (IsDone(lastQuest)) Scenery.TurnToGate();
        else CloseGate();
    }

    protected static void LeaveByHat(EQuestType lastQuest, [TextKey] string farewell)
    {
        if (IsDone(lastQuest)) Lines.Say(then: Scenery.TurnToHat, Lines.Rodivav(farewell));
        else CloseGate();
    }

    static void CloseGate() => CampaignButton.instance?.SetState(CampaignButton.Closed);
}
