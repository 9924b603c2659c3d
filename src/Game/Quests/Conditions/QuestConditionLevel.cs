namespace Mirelglow;

/// <summary>Waits until a level has been won so often.</summary>
/// <param name="campaign">None for the one that the player is in.</param>
/// <param name="level">Its number within the campaign.</param>
public abstract class QuestConditionLevel(Campaign campaign, int level, int timesCompleted, ActionProvider? action = null)
    : QuestCondition(null, null, action, null, null)
{
    protected readonly Campaign campaign = campaign;
    protected readonly int level = level;

    Campaign Place => campaign != Campaign.None ? campaign : ProgressLogic.GetCurrentLevelAndCampaign()?.campaign ?? Campaign.None;

    // Asking must not leave a record in the save.
    protected bool HasItsWins => ProgressLogic.FindLevelProgress(Place, level)?.TimesCompleted == timesCompleted;

    protected override void InitHandlers()
    {
        Free();
        ProgressLogic.OnDifficultyIncrease += OnLevelWon;
        CitybuilderMapLogic.OnCheatFinishLevel += OnCheatFinishLevel;
    }

    public override void Free()
    {
        ProgressLogic.OnDifficultyIncrease -= OnLevelWon;
        CitybuilderMapLogic.OnCheatFinishLevel -= OnCheatFinishLevel;
    }

    void OnLevelWon(Campaign wonCampaign, int wonLevel, int wins)
    {
        if (wonCampaign == Place && wonLevel == level && wins == timesCompleted) ReportMet();
    }

    void OnCheatFinishLevel(Campaign wonCampaign, int wonLevel)
    {
        if (wonCampaign == Place && wonLevel == level && HasItsWins) ReportMet();
    }

    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressLevelDone;

    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressLevelDone(QuestConditionState.Active);

    /// <summary>None when there is no such level.</summary>
    public override string? GetDescription(QuestConditionProgress? progress) => WithNumber("FinishLevel", Place, level);

    /// <summary>Names the level as players count them; none when there is no such level.</summary>
    internal static string? WithNumber([TextKey] string key, Campaign campaign, int level) =>
        The.campaigns.GetLevelByIndex(campaign, level, assert: false)?.levelParameters is { } place
            ? CitybuilderInterface.Format(key, place.indexTotal)
            : null;
}

/// <summary>A level was won exactly so often: once with difficulty 0. Won again, it no longer counts.</summary>
/// <param name="level">0 is never won: then only the story ends the quest.</param>
public class QuestConditionLevelDone(Campaign campaign, int level, int difficulty, ActionProvider? action = null)
    : QuestConditionLevel(campaign, level, difficulty + 1, action)
{
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) => StateOf(HasItsWins);

    public override string? GetDescription(QuestConditionProgress? progress) =>
        progress is QuestConditionProgressLevelDone ? base.GetDescription(progress) : Localization.Get("FinishAnyLevel");

    public override string ToString() => $"LevelDone[{EnumText.Name(campaign)},{level},{difficulty}]";
}

/// <summary>A first win, told as a harvest. Nobody counts the goods.</summary>
public sealed class QuestConditionLevelHarvest(Campaign campaign, int level, GoodsKind goods, int amount)
    : QuestConditionLevelDone(campaign, level, 0)
{
    public override string? GetDescription(QuestConditionProgress? progress)
    {
        string name = EnumText.Name(goods), ownKey = "Collect" + name;
        // Goods with a sentence of their own have the level as "{0}" in it.
        return Localization.Has(ownKey)
            ? CitybuilderInterface.Format(ownKey, level).Replace("%AMOUNT%", Numbers.Write(amount), StringComparison.Ordinal)
            : Localization.Format("Collect", amount, Localization.Get(name), level);
    }

    public override string ToString() => $"LevelDone[{EnumText.Name(goods)},{amount}]";
}

/// <summary>The player has come so far.</summary>
public sealed class QuestConditionLevelUnlocked(Campaign campaign, int level) : QuestConditionLevel(campaign, level, timesCompleted: 0)
{
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        StateOf(ProgressLogic.IsLevelUnlocked(campaign, level));

    public override string ToString() => $"LevelUnlocked[{EnumText.Name(campaign)},{level}]";
}
