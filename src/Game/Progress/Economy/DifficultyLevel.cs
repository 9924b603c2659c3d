namespace Mirelglow;

public enum DifficultyLevel { None = 0, Easy = 1, Normal = 2, Hard = 3, Insane = 4 }
