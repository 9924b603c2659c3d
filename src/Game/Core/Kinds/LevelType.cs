namespace Mirelglow;

public enum LevelType { Normal = 0, Locker = 1, BonusLevel = 2 }

/// <summary>Where a won level leads.</summary>
public enum ActionAfterLevelKind { NextLevel = 0, WorldMap = 1 }
