namespace Mirelglow;

/// <summary>Noted by whoever balances the levels; no rule asks for it.</summary>
public enum LevelDifficultyCategory { None = 0, Tutorial = 1, VeryEasy = 2, Easy = 3, Medium = 4, Hard = 5, VeryHard = 6, Extreme = 7 }
