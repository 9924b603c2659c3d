namespace Mirelglow;

/// <summary>Names of the values that go with a statistics event.</summary>
public enum EStatisticParameter
{
    None = 0,
    ScreenName = 1,
    LevelName = 2,
    LevelIndex = 3,
    BoosterName = 4,
    BoosterAmount = 5,
    VirtualCurrencyName = 6,
    VirtualCurrencySource = 7,
    SpendTarget = 8,
    Value = 9,
    Reward = 10,
    Lives = 11,
    Account = 12,
    LevelStartKind = 13,
    PopupName = 14,
    Details = 15,
    QuestName = 16,
}
