namespace Mirelglow;

/// <summary>What the win popup tells: the player's stars before and now, and the score of this play.</summary>
public sealed record WinLevelModel(LevelConfigAbstract level, int oldStars, int newStars, int scores, bool firstCompletion)
{
    /// <summary>What the stars that are new have brought.</summary>
    public int Rubies => GoldSetup.GetRubyRewardForCompletion(newStars) - GoldSetup.GetRubyRewardForCompletion(oldStars);
}
