namespace Mirelglow;

/// <summary>What the player pressed to start a level.</summary>
public enum EStatisticLevelStartKind { None = 0, PlayButton = 1, LevelButton = 2, RetryButton = 3 }
