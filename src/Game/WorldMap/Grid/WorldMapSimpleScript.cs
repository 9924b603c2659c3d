/*
 * Shows a campaign's levels as a page of buttons that are made once and then reused for each page
 * and campaign. Init binds the controls and empties the list, so it has to run before SetCampaign
 * fills that list. Paging and the campaign selection lead back to SetCampaign, which keeps the
 * shown campaign and page in two fields and assigns the buttons their new levels.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A campaign's levels in rows, page by page. Past its last page comes the next campaign.</summary>
public sealed class WorldMapSimpleScript : Component
{
    public required LevelButtonNewKit levelButtonPrefab;

    /// <summary>The first button stands at its origin.</summary>
    public required SceneObject levelButtonParent;
    public LabelWidget? campaignName;
    public Button? nextPage, prevPage, campaignSelectionButton;
    /// <summary>
    /// perRow and perPage are divisors and must not be 0. The width and height are the steps
    /// between neighbouring buttons, in the parent's local units.
    /// </summary>
    public int perRow = 4, perPage = 20, buttonWidth = 156, buttonHeight = 156;

    /// <summary>From 0.</summary>
    [NotStored] public int currentPage;
    [NotStored] public Campaign currentCampaign;
    [NotStored] public List<LevelButtonNewKit> levelButtons = [];

    public void Init()
    {
        nextPage?.OnClick.Set(NextPage);
        prevPage?.OnClick.Set(PrevPage);
        campaignSelectionButton?.OnClick.Set(SelectCampaign);
        levelButtons = [];
        // The prefab is hidden as the pattern for the copies; SetCampaign switches each copy on
        // itself.
        levelButtonPrefab.Owner.Active = false;
    }

    /// <summary>The number of the last page.</summary>
    public int MaxPages(Campaign campaign) => (The.campaigns.GetLevelCount(campaign) - 1) / perPage;

    public void SetCampaign(Campaign campaign) => SetCampaign(campaign, 0);

    public void SetCampaign(Campaign campaign, int page)
    {
        if (campaign == currentCampaign && page == currentPage) return;
        CampaignColor.SyncAllColorsCampaigns(campaign);
        (currentCampaign, currentPage) = (campaign, page);
        campaignName?.Text = CampaignTexts.Name(campaign) + (MaxPages(campaign) is > 0 and var last ? $" {page}/{last}" : "");
        for (int i = 0; i < perPage; i++)
        {
            // Rows fill from left to right and grow downwards: with 4 per row, i = 5 is column 1
            // of row 1, at (156, -156).
            var place = new Vector3(buttonWidth * (i % perRow), -buttonHeight * (i / perRow), 0);
            // True only while the list is still growing, so a later page finds its buttons by
            // index and adds none.
            bool isNew = i == levelButtons.Count;
            if (isNew) levelButtons.Add(AddChild(levelButtonParent, levelButtonPrefab));
            var button = levelButtons[i];
            button.Owner.Active = true;
            // Level numbers start at 1 while pages start at 0: with 20 per page, page 1 begins at
            // level 21.
            button.PreSetCampaignAndLevelIndex(campaign, page * perPage + i + 1, 0);
            if (isNew) button.FlyIn(place);
            else button.FlyAway(place);
        }
    }

    public void NextPage()
    {
        if (currentPage < MaxPages(currentCampaign)) SetCampaign(currentCampaign, currentPage + 1);
        else if (The.campaignSetup.GetNextCampaign(currentCampaign) is not Campaign.None and var next) SetCampaign(next);
    }

    public void PrevPage()
    {
        // Going back over a campaign's start opens the last page of the one before, so paging back
        // mirrors paging forward.
        if (currentPage > 0) SetCampaign(currentCampaign, currentPage - 1);
        else if (The.campaignSetup.GetPrevCampaign(currentCampaign) is not Campaign.None and var before)
            SetCampaign(before, MaxPages(before));
    }

    public void SelectCampaign() => CampaignSelectionScreen.ShowPopup(currentCampaign, SetCampaign, null);
}
