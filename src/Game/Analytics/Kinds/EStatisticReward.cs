namespace Mirelglow;

public enum EStatisticReward { Rubies = 0, Moves = 1, Time = 2, Lives = 3 }
