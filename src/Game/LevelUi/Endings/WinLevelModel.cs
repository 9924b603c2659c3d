namespace Mirelglow;

/// <summary>What the win popup tells.</summary>
public sealed record WinLevelModel(LevelConfigAbstract level, int oldStars, int newStars, int scores, bool firstCompletion);
