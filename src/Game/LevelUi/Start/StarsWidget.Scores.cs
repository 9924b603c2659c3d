/*
 * Fills the labels for the target, the best score, the current score and the price of each star.
 * SetLevelConfig calls these setters after it has stored currentLevel, because the best and
 * current score are left alone without a level. With timeScore a score is seconds used and is
 * turned by GetScore into seconds left; otherwise it is shown as points.
 */
namespace Mirelglow;

// The numbers round the stars.
public sealed partial class StarsWidget
{
    void SetCurrentTarget(LevelConfigAbstract level)
    {
        if (nextTargetLabel == null) return;
        // Inside such a popup, even an inactive one, the label tells the score for all three stars
        // instead of the level's own target text.
        bool isOwnStart = The.config.HasFlag(Flag.Mirelglow) && InParents<DifficultySelectorPopup>(inactiveToo: true) != null;
        nextTargetLabel.Text = isOwnStart
            ? Localization.Format("TargetScore", level.GetNeededScoreFor(MaxStars)).Trim()
            : level.GetTargetText();
    }

    void SetBestScore(int best)
    {
        // The plain label hangs on this one: without scoreBestLabel it is not touched either.
        if (scoreBestLabel == null || currentLevel == null) return;
        string text = best < 1 ? "" : GetScoreText(currentLevel, best, timeScore, formatScore: false);
        scoreBestLabel.Owner.Active = best >= 1;
        scoreBestLabel.Text = best < 1 ? "" : Localization.Format("YourScoreBest", text);
        if (scoreBestLabelRaw == null) return;
        scoreBestLabelRaw.Owner.Active = best >= 1;
        scoreBestLabelRaw.Text = text;
    }

    void SetCurrentScore(int score, bool setAnimation, bool add)
    {
        if (scoreLabel == null || currentLevel == null) return;
        if (!setAnimation)
        {
            scoreLabel.Text = GetScoreText(currentLevel, score, timeScore, formatScore);
            scoreLabelRaw?.Text = GetScoreText(currentLevel, score, timeScore, formatScore: false);
            return;
        }
        // Already converted, so with timeScore the label counts towards the time left: a limit of
        // 90 and a score of 30 give 60.
        int goal = GetScore(currentLevel, score, timeScore);
        var count = TweenLabelText.Begin(scoreLabel.Owner, CountSeconds, goal);
        if (formatScore) count.format = Localization.Get("YourScoreFormat");
        // With add, the count keeps the starting value that Begin gave it.
        if (!add) count.from = 0;
        count.seconds = timeScore;
        if (scoreLabelRaw == null) return;
        var raw = TweenLabelText.Begin(scoreLabelRaw.Owner, CountSeconds, goal);
        (raw.from, raw.seconds) = (0, timeScore);
    }

    public static void SetStarsLabels(LevelConfigAbstract level, LabelWidget? first, LabelWidget? second, LabelWidget? third,
        bool timeScore, bool formatStarScore)
    {
        first?.Text = GetScoreTextByStars(level, 1, timeScore, formatStarScore);
        second?.Text = GetScoreTextByStars(level, 2, timeScore, formatStarScore);
        third?.Text = GetScoreTextByStars(level, 3, timeScore, formatStarScore);
    }

    public static string GetScoreTextByStars(LevelConfigAbstract level, int stars, bool timeScore, bool formatStarScore)
    {
        int needed = level.GetNeededScoreFor(stars);
        // One star costs only finishing in time, so it shows the whole limit: with a limit of 60
        // and 20 needed for two stars, the labels stand for 60 and 40 seconds.
        if (timeScore) return GetScoreText(level, stars == 1 ? 0 : needed, true, formatStarScore);
        needed = ScoresSetup.Reachable(needed);
        // The star number is part of the text key, such as "ScoreStarFormat2", so each star needs
        // its own entry.
        return formatStarScore ? Localization.Format("ScoreStarFormat" + stars, needed) : Numbers.Write(needed);
    }

    public static string GetScoreText(LevelConfigAbstract level, int score, bool timeScore, bool formatScore)
    {
        int shown = GetScore(level, score, timeScore);
        string text = timeScore ? ClockTimer.Text(shown) : Numbers.Write(shown);
        return formatScore ? Localization.Format("YourScoreFormat", text) : text;
    }

    /// <summary>For levels against the clock, the seconds that are left.</summary>
    public static int GetScore(LevelConfigAbstract level, int score, bool timeScore) => timeScore ? level.GetTimeLimit() - score : score;
}
