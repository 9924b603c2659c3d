namespace Mirelglow;

/// <summary>The goal to reach a score.</summary>
public class ScoresPanel : TargetItem
{
    public LabelWidget? score;
    public ProgressBar? progress;
    /// <summary>Shows the goal alone instead of the way to it.</summary>
    public bool onlyTarget;
    /// <summary>Its child item is ticked off like any other goal once the score is reached.</summary>
    public bool ticksOff;

    [NotStored] public LevelModifierStrategyAbstract? strategy;

    /// <summary>What a level asks for, changed by whoever modifies levels at the moment.</summary>
    public int GetTargetScore(LevelConfigAbstract? level)
    {
        if (level == null) return 0;
        strategy = The.gameLogicAbstract?.LevelModifierStrategy.Alive()
            ?? WorldMapLogic.instance?.LevelModifierStrategy.Alive() ?? strategy;
        if (strategy != null && level.levelParameters is { } place
            && strategy.GetLevelModifier(place.campaign, place.index, level)?.GetScores(level) is { } target
            && target != LevelModifier.ScoreNotModified) return target;
        return level.TargetScore;
    }

    public virtual int GetCurrentScore() => The.gameLogicAbstract?.score ?? 0;

    public override void SetNewCount()
    {
        newCount = GetCurrentScore();
        int target = GetTargetScore(currentLevel);
        GetVirtualItemCount()?.Count = ticksOff && newCount >= target ? 0 : target;
    }

    public override ItemCount? GetVirtualItemCount()
    {
        if (virtualItemCount != null) return virtualItemCount;
        SetSprite("Score");
        return virtualItemCount = new ItemCount { ItemKind = ItemKind.Score, Count = 0 };
    }

    /// <summary>The star on a level that was won so often.</summary>
    public static string StarByCompletions(LevelConfigAbstract? level)
    {
        int times = ProgressLogic.GetTimesCompleted(level?.levelParameters);
        return times switch { 0 => "star", 1 => "star1", _ => "star2" };
    }

    public override void SyncLabels()
    {
        int target = GetTargetScore(currentLevel), reached = GetCurrentScore();
        progress?.Value = target > 0 ? reached / (float)target : 1;
        var color = ColorOf(currentCount >= target);
        if (score != null)
        {
            ScorePanel.SetScore(score, reached, "{0}/" + Numbers.Write(target));
            score.Color = color;
        }
        if (count == null) return;
        if (onlyTarget) count.Text = Numbers.Write(target);
        else ScorePanel.SetScore(count, reached, "{0} /" + Numbers.Write(target));
        count.Color = color;
    }
}

/// <summary>Counts the score that is still missing.</summary>
public sealed class ScoresPanelCountdown : ScoresPanel
{
    public override void SyncLabels()
    {
        int target = GetTargetScore(currentLevel), reached = GetCurrentScore(), missing = Math.Max(target - reached, 0);
        progress?.Value = target > 0 ? reached / (float)target : 1;
        var color = ColorOf(currentCount >= target);
        foreach (var label in new[] { score, count })
        {
            if (label == null) continue;
            ScorePanel.SetScore(label, missing, "{0}");
            label.Color = color;
        }
    }
}
