using System.Globalization;

namespace Mirelglow;

/// <summary>A level was won exactly so often: once with difficulty 0. Won again, it no longer counts.</summary>
/// <param name="level">Its number within the campaign. 0 is never won: then only the story ends the quest.</param>
public sealed class QuestConditionLevelDone(Campaign campaign, int level, int difficulty, ActionProvider? action = null)
    : QuestCondition(null, null, action, null, null)
{
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        ProgressLogic.FindLevelProgress(campaign, level)?.TimesCompleted == difficulty + 1 ? QuestConditionState.Finished : QuestConditionState.Active;

    protected override void InitHandlers()
    {
        Free();
        ProgressLogic.OnDifficultyIncrease += OnLevelWon;
    }

    public override void Free() => ProgressLogic.OnDifficultyIncrease -= OnLevelWon;

    void OnLevelWon(Campaign wonCampaign, int wonLevel, int timesCompleted)
    {
        if (wonCampaign != campaign || wonLevel != level || timesCompleted != difficulty + 1) return;
        Free();
        StateChanged(QuestConditionState.Finished);
    }

    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressLevelDone;
    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressLevelDone(QuestConditionState.Active);

    public override string? GetDescription(QuestConditionProgress? progress) => Describe(campaign, level);
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"LevelDone[{EnumText.Name(campaign)},{level},{difficulty}]");

    /// <summary>Names the level as players count them; none when there is no such level.</summary>
    internal static string? Describe(Campaign campaign, int level) =>
        The.campaigns.GetLevelByIndex(campaign, level, assert: false)?.levelParameters is { } place
            ? string.Create(CultureInfo.InvariantCulture, $"{CitybuilderInterface.GetText("FinishLevel")} {place.indexTotal}") : null;
}

/// <summary>The player has come so far. Asked before a quest starts, never waited for.</summary>
/// <param name="level">Its number within the campaign.</param>
public sealed class QuestConditionLevelUnlocked(Campaign campaign, int level) : QuestCondition
{
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        ProgressLogic.IsLevelUnlocked(campaign, level) ? QuestConditionState.Finished : QuestConditionState.Active;

    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressLevelDone;
    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressLevelDone(QuestConditionState.Active);

    public override string? GetDescription(QuestConditionProgress? progress) => QuestConditionLevelDone.Describe(campaign, level);
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"LevelUnlocked[{EnumText.Name(campaign)},{level}]");
}
