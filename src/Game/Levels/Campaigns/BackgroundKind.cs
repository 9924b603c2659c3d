namespace Mirelglow;

/// <summary>What stands behind a board. Each place has its own, by its number.</summary>
public enum BackgroundKind
{
    None = 0,
    Background1 = 1,
    Background2 = 2,
    Background3 = 3,
    Background4 = 4,
    Background5 = 5,
    Background6 = 6,
    Background7 = 7,
    Background8 = 8,
    Background9 = 9,
}
