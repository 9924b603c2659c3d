namespace Mirelglow;

/// <summary>Keeps its object out of the first chapter, in which a new player has enough to learn.</summary>
public sealed class AfterFirstChapter : Component
{
    public static bool HasCome => !StoryOrder.IsTold || ProgressLogic.IsCampaignCompleted(Campaign.FirstCampaign);

    protected override void OnSceneStart()
    {
        if (!HasCome) Owner.Active = false;
    }
}
