namespace Mirelglow;

/// <summary>Something that happens when a streak has scored so much.</summary>
public sealed record ScoreAction(int NeededScores, Action action);

/// <summary>The points of everything on the board.</summary>
public static class ScoresSetup
{
    sealed class Streaks
    {
        public readonly List<ScoreAction> Actions = [];
    }

    /// <summary>Seconds of level time after which the multiplier falls back.</summary>
    public const float ResetComboDelay = 1;

    public const int normalCandyKill = 60;
    public const int wrappedCandyKill = 540;
    public const int jellyKill = 1000;
    public const int movingJellyKill = 1000;
    public const int cageKill = 300;
    public const int chocolateKill = 20;
    public const int bonusCandyKill = 200;
    public const int lineCandyActivate = 120;
    public const int wrappedCandyActivate = 200;
    public const int universalCandyActivate = 200;
    public const int cakeCandyHurt = 1000;
    public const int cakeCandyKill = 10000;
    public const int harvestCandyCollect = 10000;
    public const int harvestWaterCandyCollect = 10000;
    public const int cremeStateKill = 1000;
    public const int bombStateDefused = 1000;
    public const int flowerFlooded = 1000;

    // All of them are multiples of it.
    const int Step = 10;

    /// <summary>The least score of a board that is as high as this one.</summary>
    public static int Reachable(int score) => (score + Step - 1) / Step * Step;

    /// <summary>In rising order; none in this game.</summary>
    public static List<ScoreAction> ScoreActions => Host.Current.State<Streaks>().Actions;
}
