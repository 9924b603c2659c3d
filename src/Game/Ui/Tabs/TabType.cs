namespace Mirelglow;

/// <summary>The numbers are stored in content.</summary>
public enum TabType
{
    None = 0,
    Ruby = 1,
    Lives = 2,
    Spells = 3,
    Gold = 4,
    Stars = 5,
    Custom1 = 100,
    Custom2 = 101,
    Custom3 = 102,
    Custom4 = 103,
    Custom5 = 104,
    Custom6 = 105,
}
