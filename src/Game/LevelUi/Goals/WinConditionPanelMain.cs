/*
 * Fills a popup with one panel for each kind of goal in a level, and later sends their pictures to
 * the HUD. SetCurrentLevel gathers the goals in winTargets, which EnableDisable, Sync and Animate
 * then walk through. Animate is started by the base class's timer and hands Close to each flight.
 */
namespace Mirelglow;

/// <summary>The goals of a match-3 level.</summary>
public sealed class WinConditionPanelMain : WinConditionPanel
{
    public TargetItem? targetItemPrefab;
    public GoalPanels? goals;
    public GoalRow? row;
    public SceneObject? additionalBackground;

    [NotStored] public List<WinTarget> winTargets = [];

    public override void SetCurrentLevel(LevelConfigAbstract? newCurrentLevel)
    {
        // Without a LevelConfig there are no goals and the panels stay hidden. Two goals of one
        // kind with pieces [A] and [B, C] become one with [A, B, C].
        currentLevel = newCurrentLevel;
        // Goals of one kind share their panel.
        winTargets = newCurrentLevel is not LevelConfig level ? [] : [.. level.allWinTargets.GroupBy(static goal => goal.WinCondition,
            static (kind, same) =>
                new WinTarget { WinCondition = kind, TargetPieces = [.. same.SelectMany(static goal => goal.TargetPieces)] })];
        EnableDisable();
        Sync();
    }

    public override void EnableDisable()
    {
        goals?.HideAll();
        additionalBackground?.Active = false;
        foreach (var target in winTargets)
        {
            goals?.Show(target.WinCondition);
            if (additionalBackground != null && target.WinCondition is not (WinCondition.None or WinCondition.WaterReachFinish))
                additionalBackground.Active = true;
        }
    }

    public override void Sync()
    {
        foreach (var target in winTargets)
        {
            // The water goal gets only its picture, no level or count. For the others, OfType
            // drops null entries from the pieces.
            if (target.WinCondition == WinCondition.WaterReachFinish) goals?.Single(target.WinCondition)?.SetSprite("WaterReach");
            else goals?.Sync(target.WinCondition, [.. target.TargetPieces.OfType<ItemCount>()], currentLevel, targetItemPrefab);
        }
        // Comes last, since the spacing depends on which panels are active and how many pieces
        // their lists hold.
        row?.Arrange();
    }

    /// <summary>The pictures fly to the same goals of the HUD.</summary>
    public override void Animate()
    {
        if (GameGui.instance?.goals is not { } hud || goals == null)
        {
            Log.Error("No instance wound for animating@!");
            return;
        }
        foreach (var target in winTargets)
        {
            // A kind that lacks a panel on either side is skipped, so it never calls Close.
            if (goals.Single(target.WinCondition) is { } item && hud.Single(target.WinCondition) is { } goal)
                item.Animate(goal.GetGameObject(), Close);
            else if (goals.List(target.WinCondition) is { } list && hud.List(target.WinCondition) is { } others)
                list.Animate(others, Close);
        }
    }
}
