namespace Mirelglow;

/// <summary>The base of decorations that follow the player's level.</summary>
public class CampaignMapLevelListener : Component
{
    public static CampaignMapLevelListener? instance => Current<CampaignMapLevelListener>.Value;

    protected override void OnCreated() => Current<CampaignMapLevelListener>.Value = this;

    public void SetCurrentLevelIndex(CampaignLevelIndex index)
    {
        int number = index.GetTotalIndex();
        Log.Info("Current level index for listener:" + number);
        instance?.SetCurrentLevelIndex(number);
    }

    /// <param name="level">Counted over all campaigns.</param>
    public virtual void SetCurrentLevelIndex(int level) => Log.Info("Current level index for listener:" + level);
}
