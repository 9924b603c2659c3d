namespace Mirelglow;

/// <summary>The spot of a level that is named by its campaign and its number there.</summary>
public sealed class LevelButtonNewLoaderEngine : LevelButtonLoaderEngineAbstract
{
    public Campaign campaign;
    public int levelIndex;

    public override string GenerateDesiredButtonName() => NameOf($"{(int)campaign}-{levelIndex}");
    public override void SetLevelToInternalLevelButton() => levelButton?.SetCampaignAndLevelIndex(campaign, levelIndex, subLevelIndex);
    public override int GetTotalLevelIndex() => CampaignLevelIndex.ConstructCorrectLevelIndex(campaign, levelIndex)?.GetTotalIndex() ?? 0;
}
