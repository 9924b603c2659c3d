namespace Mirelglow;

/// <summary>Bonuses that the game gives by itself, without the server.</summary>
public enum BonusKind
{
    VipBonusRubies = 0,
    ChainedBonus = 1,
    RegistrationBonus = 2,
    Event10 = 3,
    Event20 = 4,
    Event40 = 5,
    TestEvent1 = 6,
    TestEvent2 = 7,
    TestEvent3 = 8,
    TestEvent4 = 9,
}
