/*
 * Gives three gender values fixed numbers, with None as the default.
 */
namespace Mirelglow;

public enum GenderKind { None = 0, Male = 1, Female = 2 }
