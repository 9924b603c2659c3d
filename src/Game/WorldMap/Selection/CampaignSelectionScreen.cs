/*
 * Lets the player scroll through campaign cards and pick the one in the middle. ShowPopup fills
 * the preloaded popup, Init ties the cards to it, and RealStartAnimation centres the current
 * campaign. From then on the strip's bar is the shared state: NotifyScroll turns its value into
 * card sizes, the one pressable card and the two arrows. A pressed card calls DisableAllButtons if
 * it is animated, then StartCampaign, and finally closes the screen itself.
 */
namespace Mirelglow;

/// <summary>The choice of places: a strip of cards, one for each campaign.</summary>
public sealed class CampaignSelectionScreen : IngamePopup
{
    public List<CampaignSelectionButton> campaignButtonList = [];
    public required CardStrip strip;
    public SceneObject? leftButton, rightButton;

    /// <summary>Gets the picked campaign; without it the campaign's map opens.</summary>
    [NotStored] public Action<Campaign>? setCampaignAction;

    /// <summary>Its card stands in the middle at first.</summary>
    [NotStored] public Campaign currentCampaign;

    // Once a card is picked, the strip must not make its neighbours pressable again.
    bool hasPicked;

    int Count => campaignButtonList.Count;

    public static bool PopupExists()
    {
        if (The.campaigns.GetCampaignCount() > 1) return PopupManager.PopupExists<CampaignSelectionScreen>();
        Log.Info("No campaign selection screen - too less campaigns!");
        return false;
    }

    /// <summary>Without a choice to make, the furthest map opens instead.</summary>
    public static void ShowPopup(Campaign campaign, Action<Campaign>? setCampaignAction, Action? onClose)
    {
        Saves.LoadSaveOrCreateNew();
        if (!PopupExists() || PrefabLibrary.GetPreloadedPopup<CampaignSelectionScreen>() is not { } popup)
        {
            ProgressLogic.StartMaxCampaign();
            return;
        }
        popup.onClose = onClose;
        popup.setCampaignAction = setCampaignAction;
        popup.Init(campaign);
        popup.StartAnimation();
        TarvikHelper.CheckTarvikOffers();
    }

    public void Init(Campaign campaign)
    {
        currentCampaign = campaign;
        // Null entries have to go first, because the loop below and the other methods read the
        // cards without a check.
        if (campaignButtonList.RemoveAll(card => card == null) > 0) Log.Info("NULL campaignSelectionButton in popup!!");
        foreach (var card in campaignButtonList) card.campaignSelectionScreen = this;
        ScaleNextPrevButtonsFloat();
    }

    public override bool AutofocusSetFromCode() => true;
    protected override void ManualStart() => Music.Play(MusicTrackKind.Map, keepPrevious: true);
    protected override void BeforeClose() => Music.RestorePrevious();

    protected override void RealStartAnimation(bool useAnimation)
    {
        base.RealStartAnimation(useAnimation);
        // Centring comes before NotifyScroll, which works from the bar value that is set here.
        CenterCurrentCampaignButton();
        NotifyScroll();
    }

    public void CenterCurrentCampaignButton()
    {
        Log.Info("CenterCurrentCampaignButton: " + currentCampaign);
        int index = campaignButtonList.FindIndex(card => card.campaign == currentCampaign);
        // A campaign without a card leaves the strip where it stands.
        if (index < 0) return;
        strip.SetIndex(index, Count);
        SyncNextPrevButtons(index);
        Log.Info("Centering: " + currentCampaign);
        campaignButtonList[index].CenterCampaignButton();
    }

    public float GetCurrentIndexFloat() => strip.Position(Count);
    public int GetCurrentIndex() => strip.Index(Count);
    public SceneObject? GetCampaignButton(int index) => campaignButtonList.ElementAtOrDefault(index)?.scalePanel;

    public void InitCampaign() => ScaleNextPrevButtonsFloat();

    /// <summary>The handler of the strip's bar.</summary>
    public void NotifyScroll()
    {
        strip.MoveMarker();
        ScaleNextPrevButtonsFloat();
        SyncNextPrevButtons(GetCurrentIndex());
    }

    /// <summary>Only the card in the middle can be picked.</summary>
    public void ScaleNextPrevButtonsFloat()
    {
        // With the size change off the whole loop is skipped, so the cards' pressable state is not
        // touched here either.
        if (!strip.prevNextSizeChange) return;
        for (int i = 0; i < Count; i++)
        {
            var card = campaignButtonList[i];
            strip.Scale(card.scalePanel, i, Count);
            // With 5 cards and the bar at 0.6 the position is 2.4, which rounds to 2, so card 2
            // alone is pressable.
            bool isPressable = i == GetCurrentIndex() && !hasPicked;
            // This runs on every scroll, so a card already in the wanted state is left alone. A
            // card without a button compares null with a bool, which always differs, and gets the
            // call each time.
            if (card.button?.IsEnabled != isPressable) card.SetPressable(isPressable);
        }
    }

    public void SyncNextPrevButtons(int index)
    {
        // The strip remembers the last index, so scrolling about within the same card stops here
        // and the arrows change only when another card reaches the middle.
        if (!strip.Reach(index)) return;
        if (leftButton != null) UIUtils.SetEnabled(leftButton, index != 0);
        // With 5 cards the right arrow goes off at index 4, as the left one does at index 0.
        if (rightButton != null) UIUtils.SetEnabled(rightButton, index < Count - 1);
    }

    public void StartCampaign(Campaign campaign) => (setCampaignAction ?? ProgressLogic.StartCampaign)(campaign);

    /// <summary>
    /// An animated card calls this as its zoom starts, so no second campaign can be picked while
    /// the screen waits to close.
    /// </summary>
    public void DisableAllButtons()
    {
        hasPicked = true;
        foreach (var card in campaignButtonList) card.Disable();
    }
}
