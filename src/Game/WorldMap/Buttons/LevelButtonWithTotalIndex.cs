namespace Mirelglow;

/// <summary>The spot of a level that is named by its number over all campaigns: the map stays right when they are cut anew.</summary>
public sealed class LevelButtonWithTotalIndex : LevelButtonLoaderEngineAbstract
{
    public int totalIndex;

    public override string GenerateDesiredButtonName() => NameOf($"{totalIndex}");
    public override int GetTotalLevelIndex() => totalIndex;

    public override void SetLevelToInternalLevelButton()
    {
        if (totalIndex > 0 && CampaignLevelIndex.GetCampaignLevelIndex(totalIndex) is { } level)
            levelButton?.SetCampaignAndLevelIndex(level.campaign, level.levelIndex, subLevelIndex);
        else levelButton?.Owner.Active = false;
    }
}
