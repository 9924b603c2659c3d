namespace Mirelglow;

/// <summary>Why the wallet changed. Stored and sent by name.</summary>
public enum TransactionType
{
    ConvertRubies = 0,
    PurchaseStars = 1,
    PurchaseLives = 2,
    PurchasePremium = 3,
    PurchaseRubies = 4,
    SpendLife = 5,
    ReturnLife = 6,
    LifeIncomeByTimer = 7,
    LifeGift = 8,
    ConvertRubiesWithBonus = 9,
    RollbackRubies = 10,
    BonusIncome = 11,
    RewardedVideo = 12,
    StarterBonus = 13,
    Cheats = 14,
    ConvertRubiesToKeys = 15,
    LevelLostReward = 16,
    AdminRubies = 17,
    QuestSystem = 18,
    PurchaseBuildingConstruction = 19,
}
