/*
 * Numbers the backgrounds from 1, so an unset field means None.
 */
namespace Mirelglow;

public enum BackgroundKind { None = 0, Background1 = 1, Background2 = 2, Background3 = 3, Background4 = 4, Background5 = 5, Background6 = 6 }
