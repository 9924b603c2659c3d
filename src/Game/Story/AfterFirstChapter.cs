namespace Mirelglow;

/// <summary>Keeps its object out of the first chapter, in which a new player has enough to learn.</summary>
public sealed class AfterFirstChapter : Component
{
    protected override void OnSceneStart()
    {
        if (StoryOrder.IsTold && !ProgressLogic.IsCampaignCompleted(Campaign.FirstCampaign)) Owner.Active = false;
    }
}
