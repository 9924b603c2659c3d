/*
 * Tells whether moves, time or neither limits a level.
 */
namespace Mirelglow;

public enum LoseConditionForLevelArrange { None = 0, Moves = 1, Time = 2 }
