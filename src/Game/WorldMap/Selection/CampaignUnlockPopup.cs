/*
 * Tells the player what a locked campaign asks for and wires the ways to open it: paying rubies or
 * gold, buying premium, earning stars or inviting friends. ShowPopup fills the preloaded popup in
 * a fixed order, SetCampaign, then InitBuyForStarsWidget, then InitButtons, and currentCampaign
 * drives all that follows. BuyCampaign pays, unlocks and saves by itself, then reports through its
 * callback with the popup still open. A premium purchase and an invitation close the popup first
 * and leave it to onCheckBuy to see whether the campaign is open now.
 */
namespace Mirelglow;

/// <summary>What keeps a campaign closed, and whichever ways to open it its template offers.</summary>
public sealed class CampaignUnlockPopup : IngamePopup
{
    /// <summary>The closed place: its name, its picture, and the words that say which one to finish first.</summary>
    public LabelWidget? campaignName, finishFirstLabel;
    public SpriteWidget? picture;

    public Button? BuyCampaignButton, VipButton, StarsButton, InviteFriendsButton;
    public LabelWidget? vipButtonLabel, rubyPanelName, rubyPanelDescr, starPanelName, starPanelDescr;

    /// <summary>Shows a price in gold; its buttons take the place of those for buying and for earning stars.</summary>
    public BuyCampaignForStarsWidget? buyForStarsWidget;

    public InviteButtons? inviteButtons;
    [NotStored] public Campaign currentCampaign;

    /// <summary>The caller looks again whether the campaign is open.</summary>
    [NotStored] public Action? onCheckBuy;

    Order vipOrder = new();

    /// <summary>
    /// A campaign without requirements yields a blank set, so the callers need no null check.
    /// </summary>
    LevelRequirements Requirements => The.campaignSetup.GetRequirements(currentCampaign) ?? new LevelRequirements();

    public static bool PopupExists() => PopupManager.PopupExists<CampaignUnlockPopup>();

    /// <param name="forced">Also when the player has all that the campaign asks for.</param>
    public static void ShowPopup(Campaign campaign, Action? onCheckBuy, Action? onClose, bool forced)
    {
        // Where the popup does not exist a small notice takes its place; it gets onClose, while
        // onCheckBuy is not used.
        if (!PopupExists())
        {
            string note = ProgressLogic.GetCampaignProgress(campaign) is { } progress
                ? "Max level index: " + progress.maxUnlockedLevelIndex : "No progress for campaign";
            SmallItemPopup.ShowPopup(Icons.Warning, $"Campaign {EnumText.Name(campaign)} is locked: {note}", onClose);
            return;
        }
        bool fits = Fits(campaign);
        // Neither callback runs on this path.
        if (fits && !forced)
        {
            Log.Info("Campaign already fits level requirements! How did i get there?");
            return;
        }
        Log.Info($"{(fits ? "Forced: " : "")}Show campaitn locked Popup for campaign:{campaign}");
        if (PrefabLibrary.GetPreloadedPopup<CampaignUnlockPopup>() is not { } popup) return;
        popup.SetCampaign(campaign);
        popup.onCheckBuy = onCheckBuy;
        popup.onClose = onClose;
        // The order matters: the widget needs the campaign that SetCampaign stored, and it
        // replaces StarsButton and BuyCampaignButton, which InitButtons then wires.
        popup.InitBuyForStarsWidget();
        popup.InitButtons();
        popup.StartAnimation();
    }

    public static bool Fits(Campaign campaign)
    {
        // A known campaign without requirements fits everyone; an unknown one never fits.
        if (The.campaigns.HasCampaign(campaign)) return The.campaignSetup.GetRequirements(campaign)?.Fits(campaign) ?? true;
        Log.Error("CampaignSetup not contains:" + campaign);
        return false;
    }

    public void SetCampaign(Campaign campaign)
    {
        currentCampaign = campaign;
        campaignName?.Text = CampaignTexts.Name(campaign);
        picture?.SpriteName = $"place-card-{(int)campaign}-ruined";
        finishFirstLabel?.Text =
            Localization.Format("CampaignFinishFirst", CampaignTexts.Name(The.campaignSetup.GetPrevCampaign(campaign)));
        // Kept in a field so that VipButton buys the very order whose price the label shows.
        vipOrder = Order.For(PurchaseKind.premium_account);
        vipButtonLabel?.Text = Localization.Format("BuyVipForRuby", vipOrder.Price);
        ShowRequirements();
    }

    void ShowRequirements()
    {
        var asked = Requirements;
        if (asked.IsRuby)
        {
            rubyPanelName?.Text = Localization.Format("rubyPanelName", Wealth.Get(WealthType.RUBIES), asked.ruby);
            rubyPanelDescr?.Text = Localization.Format("rubyPanelDescr", asked.ruby);
        }
        if (!asked.IsStars) return;
        starPanelName?.Text = Localization.Format("starsPanelName", ProgressLogic.GetTotalStars(), asked.GetStars());
        starPanelDescr?.Text = Localization.Format("starsPanelDescr", asked.GetStars());
    }

    public void InitBuyForStarsWidget()
    {
        if (buyForStarsWidget is not { } widget) return;
        widget.currentCampaign = currentCampaign;
        widget.Sync();
        StarsButton = widget.earnStarsButton;
        // The widget's buy button counts only while its object is active; if it is missing or
        // inactive, the unlock button is wired as the buying one.
        BuyCampaignButton = widget.buyCampaignButton is { Owner.Active: true } ? widget.buyCampaignButton : widget.unlockCampaignButton;
    }

    public void InitButtons()
    {
        // Generated once and kept, so a later opening of the same popup only syncs them.
        if (InviteFriendsButton != null) inviteButtons ??= InviteButtons.Generate(Owner, InviteFriendsButton, Invite);
        inviteButtons?.SyncInviteButton(Invite);
        BuyCampaignButton?.OnClick.Set(() => BuyCampaign(onCheckBuy));
        // The payment can end after the popup is gone, hence the Alive check before closing it.
        VipButton?.OnClick.Set(() => Payments.Purchase(vipOrder, whenPaid: () => this.Alive()?.ClosePopupAndRecheck()));
        StarsButton?.OnClick.Set(LevelRequirementsButtonStars.EarnStars);
    }

    /// <summary>For rubies where it asks for any, else for gold. The popup stays open, so a second press must cost nothing.</summary>
    public void BuyCampaign(Action? onCompleted)
    {
        var asked = Requirements;
        // After a first purchase the campaign counts as unlocked, so another press ends here
        // before anything is taken. A campaign that asks for neither rubies nor gold cannot be
        // bought.
        if (ProgressLogic.IsCampaignUnlocked(currentCampaign) || !asked.IsRuby && !asked.IsGold) return;
        if (!(asked.IsRuby ? Wealth.Consume(WealthType.RUBIES, asked.ruby, TransactionType.ConvertRubies) : PayGold(asked.gold)))
        {
            // Nothing is unlocked when the payment fails. The shop opens instead, and its callback
            // redraws the texts with what the player holds by then.
            PopupManager.OpenShop(ShopFocusType.Ruby, () => this.Alive()?.ShowRequirements());
            return;
        }
        // The save follows the unlock so that it includes it, and the callback comes last so that
        // it finds the campaign open.
        ProgressLogic.UnlockLevel(currentCampaign, 1);
        Saves.SaveProgressToServer();
        if (BuyCampaignButton != null) UIUtils.SetEnabled(BuyCampaignButton, false);
        onCompleted?.Invoke();
    }

    // Rubies make up for the gold that is missing.
    static bool PayGold(int price)
    {
        if (The.progress is not { } progress) return false;
        // For a price of 100 with 30 held, RubiesFor gets the missing 70. If it asks for rubies,
        // those are taken first and then all 30 gold; with 150 held and no rubies due, just 100
        // gold goes.
        int held = progress.GetCurrentGold(), rubies = BuyCampaignForStarsWidget.RubiesFor(price - held);
        if (rubies > 0)
        {
            // Rubies are taken before gold because this step can fail, and then the gold is still
            // untouched.
            if (!Wealth.Consume(WealthType.RUBIES, rubies, TransactionType.PurchaseStars)) return false;
            Log.Info($"=== purchase campaign -> consumed stars:{held}; consumed ruby:{rubies}");
        }
        progress.ConsumeGold(Math.Min(held, price));
        return true;
    }

    public void Invite()
    {
        // Where a login is possible it comes first and leads on to InviteFriends as its callback.
        if (Auth.CanLogin()) LoginPopup.ShowPopup(InviteFriends, forced: false);
        else if (Friends.IsFriendsSupported()) InviteFriends();
        else
        {
            Log.Error("Leaderboards disabled/Friends disabled/Login disabled");
            ConfirmPopup.ShowPopup(Localization.Get("FriendsNotSupported"), null);
        }
        ClosePopupAndRecheck();
    }

    public void InviteFriends() => InviteFriendsPopup.ShowPopup(null, random: false);

    public void ClosePopupAndRecheck()
    {
        // Closing comes first because the callback may show this same popup again, as a campaign
        // card does while its campaign is still locked.
        Cancel();
        onCheckBuy?.Invoke();
    }

    /// <summary>What the player holds has changed.</summary>
    public void UpdateRubiesAndFriends()
    {
        // In this state something is still missing, so only the texts are refreshed; any other
        // state closes the popup and lets the caller look again.
        if (ProgressLogic.GetCampaignUnlockState(currentCampaign) == UnlockState.LockedAutomaticNotMet) ShowRequirements();
        else ClosePopupAndRecheck();
    }

    public void SetUnitTexture(Sprite2DWidget holder, MonsterKind kind) => VersusImages.ShowUnit(holder, kind);
}
