using System.Numerics;

namespace Mirelglow;

/// <summary>A card of the screen of all places: of one campaign, or of a world of several.</summary>
public sealed class CampaignGroupsButton : CampaignCard
{
    /// <summary>The last campaign of a world; none for a single one.</summary>
    public Campaign toCampaign;

    /// <summary>A world's place in the strip, from 0.</summary>
    public int group;

    /// <summary>The card stays closed until this quest is done.</summary>
    public EQuestType unlockAfterQuest;

    [NotStored] public CampaignScreen? campaignScreen;
    [NotStored] public Vector3 defaultPosition;

    bool IsQuestDone => unlockAfterQuest == EQuestType.None || The.questManager.IsFinishedQuest(unlockAfterQuest);

    protected override void OnCreated()
    {
        if (toCampaign == Campaign.None) Sync();
        else ShowStars([.. The.campaigns.GetCampaigns().Where(each => each != Campaign.None && each >= campaign && each <= toCampaign)]);
    }

    public override void Sync()
    {
        Show(IsUnlocked && IsQuestDone, IsUnlocked || The.config.HasFlag(Flag.UnlockableCampaigns));
        ShowStars([campaign]);
    }

    void ShowStars(Campaign[] campaigns) => stars?.Text =
        $"{(listStar ? "[star] " : "")}{campaigns.Sum(ProgressLogic.GetStarsInCampaign)} / {campaigns.Sum(The.campaigns.GetMaxStarsInCampaign)}";

    public override void StartCampaign()
    {
        if (!IsUnlocked || buttonAnimation && !IsQuestDone)
        {
            Refusal.Show(Owner);
            return;
        }
        CampaignScreen.activeCampaign = campaign;
        ProgressLogic.StartCampaign(campaign);
        if (buttonAnimation) campaignScreen.Alive()?.DisableAllButtons();
    }
}
