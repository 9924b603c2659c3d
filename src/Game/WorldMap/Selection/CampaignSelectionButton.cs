/*
 * Shows one campaign with its star count and takes a press on it. StartCampaign sends a locked
 * campaign to CampaignUnlockPopup and an open one to campaignSelectionScreen, which that screen's
 * Init has to set beforehand. With buttonAnimation on, the card grows, turns and fades while the
 * screen stays open, and a timeout closes the screen afterwards.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A campaign's card in the choice of places.</summary>
public sealed class CampaignSelectionButton : CampaignCard
{
    const float ZoomSeconds = 1, ZoomScale = 6, ZoomDegrees = 24;

    public SceneObject? checkMark;
    [NotStored] public CampaignSelectionScreen? campaignSelectionScreen;

    protected override void OnEnabled() => Sync();

    public override void Sync()
    {
        checkMark?.Active = false;
        Show(IsUnlocked, IsUnlocked || The.config.HasFlag(Flag.UnlockableCampaigns));
        stars?.Text =
            $"{ProgressLogic.GetStarsInCampaign(campaign)}/{The.campaigns.GetMaxStarsInCampaign(campaign)}{(listStar ? " [star]" : "")}";
        button?.OnClick.Set(StartCampaign);
    }

    public override void StartCampaign()
    {
        if (!IsUnlocked)
        {
            // StartCampaign is also the callback, so once the popup has opened the campaign the
            // start carries on by itself; if it is still locked then, the popup shows again.
            CampaignUnlockPopup.ShowPopup(campaign, StartCampaign, null, forced: true);
            return;
        }
        if (buttonAnimation) ZoomIn();
        campaignSelectionScreen.Alive()?.StartCampaign(campaign);
        // ZoomSeconds of 1 gives a delay of 1000, so the close waits for the zoom; without the
        // animation the delay is 0.
        UIUtils.SetTimeout(CloseCampaignSelectionScreen, buttonAnimation ? (int)(ZoomSeconds * 1000) : 0,
            nameof(CloseCampaignSelectionScreen));
    }

    public void CloseCampaignSelectionScreen() => campaignSelectionScreen.Alive()?.Cancel();

    void ZoomIn()
    {
        Disable();
        campaignSelectionScreen.Alive()?.DisableAllButtons();
        if (enabledPanel != null) TweenAlpha.Begin(enabledPanel, ZoomSeconds, 0).Method = EaseMethod.EaseIn;
        Whirl(enabledPanel, ZoomDegrees);
        Whirl(enabledSubPanel, -2 * ZoomDegrees);
    }

    static void Whirl(SceneObject? part, float degrees)
    {
        if (part == null) return;
        TweenScale.Begin(part, ZoomSeconds, new Vector3(ZoomScale)).Method = EaseMethod.EaseIn;
        TweenRotation.Begin(part, ZoomSeconds, new Vector3(0, 0, degrees)).Method = EaseMethod.EaseIn;
    }
}
