/*
 * Feeds the score panel from the seconds left: SyncTime refreshes labels, stars, bar and star
 * marks in one pass. The bar and the marks are measured against the level's time limit instead of
 * the third star's score.
 */
namespace Mirelglow;

// The same panel for levels whose score is the time that is left: stars are lost instead of won.
public partial class ScorePanel
{
    public void SyncTime(float time)
    {
        Log.Info("Sync time");
        if (The.levelAbstract is not { } level) return;
        SyncScoreLabels((int)time, isTime: true);
        SetTimeScore(score, time);
        // Rounded up, so 29.2 seconds left still keep a star that needs 30.
        SetStarsActiveReverse(level, (int)MathF.Ceiling(time));
        // Without a positive limit there is nothing to divide by, so bar and marks stay where they
        // are.
        if (progressBarReal == null || level.GetTimeLimit() is not (> 0 and var limit)) return;
        MeasureBar(progressBarReal);
        TweenSliderValue.Begin(progressBarReal.Owner, BarSeconds, FinishKoef * Bent(time / limit)).Method = EaseMethod.EaseOut;
        var (first, second, third) = Thresholds(level);
        SetStarPosition(star1, first / (float)limit);
        SetStarPosition(star2, second / (float)limit);
        SetStarPosition(star3, third / (float)limit);
    }

    public static void SetTimeScore(LabelWidget? label, float time) => label?.Text = ConvertTime(time);

    /// <summary>Minutes and seconds.</summary>
    public static string ConvertTime(float time) => ClockTimer.Text(time);

    public void SetStarsActiveReverse(LevelConfigAbstract level, int reached)
    {
        foreach (var mark in Marks)
        {
            if (mark.Star == null) continue;
            // Here the celebrated set records lost stars: Add is true only the first time, so the
            // loss is animated once per level.
            if (reached >= level.GetNeededScoreFor(mark.Index + 1)) mark.Star.SpriteName = "star-active";
            else if (Celebrated(mark.Index).Add(level))
            {
                UIUtils.AnimateGhost(mark.Star.Owner);
                mark.Star.SpriteName = "star-passive";
            }
        }
    }
}
