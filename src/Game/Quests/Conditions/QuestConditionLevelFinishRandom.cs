namespace Mirelglow;

/// <summary>
/// A level that lies behind the player in the current campaign is won once more. That is only reported: the story ends such a quest.
/// </summary>
public sealed class QuestConditionLevelFinishRandom : QuestCondition
{
    [TextKey] readonly string? descriptionKey;
    readonly Campaign campaign;
    readonly int level;

    /// <param name="minLevel">Also taken when the player has not come so far.</param>
    /// <param name="descriptionKey">Of a sentence with the level as "{0}".</param>
    public QuestConditionLevelFinishRandom([TextKey] string? descriptionKey, int minLevel, int maxLevel)
    {
        this.descriptionKey = descriptionKey;
        var current = ProgressLogic.GetCurrentLevelAndCampaign();
        campaign = current?.campaign ?? Campaign.FirstCampaign;
        int end = Math.Min(maxLevel + 1, current?.levelIndex ?? 0);
        level = minLevel < end ? Rng.Rules.Range(minLevel, end) : minLevel;
    }

    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) => QuestConditionState.Active;

    protected override void InitHandlers()
    {
        Free();
        GameLogic.OnFinishLevel += OnLevelWon;
        CitybuilderMapLogic.OnCheatFinishLevel += OnLevelWon;
    }

    public override void Free()
    {
        GameLogic.OnFinishLevel -= OnLevelWon;
        CitybuilderMapLogic.OnCheatFinishLevel -= OnLevelWon;
    }

    void OnLevelWon(Campaign wonCampaign, int wonLevel)
    {
        if (wonCampaign == campaign && wonLevel == level) ReportMet();
    }

    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressLevelFinish;

    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressLevelFinish(QuestConditionState.Active);

    public override string? GetDescription(QuestConditionProgress? progress)
    {
        string anyLevel = Localization.Get("FinishAnyLevel");
        if (progress is QuestConditionProgressLevelFinish)
            return QuestConditionLevel.WithNumber(descriptionKey ?? "FinishLevel", campaign, level) ?? anyLevel;
        Logger.LogError($"QuestCondition {this} has bad progress {progress}");
        return anyLevel;
    }

    public override string ToString() => "LevelFinishRandom[]";
}
