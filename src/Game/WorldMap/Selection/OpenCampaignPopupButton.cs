namespace Mirelglow;

/// <summary>Tells the map's name and its stars, and opens the choice of places.</summary>
public sealed class OpenCampaignPopupButton : ResourcesListener
{
    public LabelWidget? campaignName;

    /// <summary>With the stars' place as {0}; empty shows them alone.</summary>
    public string Format = "";

    /// <summary>Off: no number for a campaign without stars to earn.</summary>
    public bool showZeroText = true;

    NumberLabel? number;

    NumberLabel? Number => number ??= labelSmall == null ? null : new NumberLabel(labelSmall) { Format = Format };

    public override ResourceType GetResourceType() => ResourceType.Campaigns;

    public override void UpdateResources(bool instant)
    {
        var campaign = The.scenesLogic.GetCurrentWorldMapCampaign();
        if (campaignName != null) UIUtils.Localize(campaignName, CampaignTexts.NameKey(campaign));
        int got = ProgressLogic.GetStarsInCampaign(campaign), total = ProgressLogic.GetTotalStarsInCampaign(campaign);
        if (got == total) SetText(total, instant);
        else SetText($"{got}/{total}", instant);
    }

    public void SetText(int value, bool instant)
    {
        if (instant) Number?.Set(Number.TextOf(value));
        else Number?.RunTo(value);
        if (!showZeroText) labelSmall?.Owner.Active = value != 0;
    }

    public void SetText(string text, bool instant) => Number?.Set(Number.TextOf(text));

    protected override void OpenSource() => OpenCampaignPopup();

    public void OpenCampaignPopup()
    {
        if (CampaignSelectionScreen.PopupExists())
            CampaignSelectionScreen.ShowPopup(The.scenesLogic.GetCurrentWorldMapCampaign(), null, null);
        else The.scenesLogic.LoadIncompletedLevel();
    }
}
