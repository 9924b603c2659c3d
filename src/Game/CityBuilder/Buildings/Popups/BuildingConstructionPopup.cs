/*
 * Shows the time left and the ruby price for a construction and lets the player end it early.
 * ShowPopup ties the popup to a slot, and from then on Record looks the building up by that slot.
 * ManualUpdate refreshes price and time or closes the popup once the task is gone. OnBuy pays and
 * forces the construction to end, while OnCallFriend sends friends a request that describes the
 * building.
 */
namespace Mirelglow;

/// <summary>A building that isn't ready: rubies or friends finish it at once.</summary>
public sealed class BuildingConstructionPopup : ContainerPopup<BuildingConstructionPopup>
{
    [NotStored] public int slotId;
    public LabelWidget? priceLabel;
    /// <summary>How far the work has come, and the time that is left.</summary>
    public ProgressBarRadial? timeLeft;
    public Button? inviteButton;
    public InviteButtons? inviteButtons;

    /// <summary>Those who can be asked for help.</summary>
    IReadOnlyCollection<FriendInfo> friends = [];
    /// <summary>
    /// The seconds last written to the labels. It starts at -1 so that the first UpdatePrice writes
    /// something even when 0 seconds are left.
    /// </summary>
    int shownSeconds = -1;

    /// <summary>
    /// Looked up afresh at each use, so a change in the building shows at once. It is null when the
    /// slot has no record.
    /// </summary>
    BuildingProgress? Record => The.buildingManager.GetBuildingProgress(slotId);

    public static BuildingConstructionPopup? ShowPopup(int slotId, BuildingKind buildingKind)
    {
        if (ShowPopup(onClose: null) is not { } popup) return null;
        // Must be set before UpdatePrice, which finds the building through it.
        popup.slotId = slotId;
        popup.SetTitle(buildingKind);
        popup.SetImage(buildingKind);
        popup.SetDescriptionByKey(slotId == BuildingSetup.SlotIdFallenTree ? "InstantRemoval" : "InstantConstruction");
        popup.SetActionOnButton1(popup.OnBuy);
        popup.SetActionOnButton2(popup.OnCallFriend);
        popup.friends = Friends.GetFriendsCanRequest(GiftType.ITEM_REQUEST, sort: false).Values;
        // Without friends to ask, the second button is hidden.
        popup.button2?.Owner.Active = popup.friends.Count > 0;
        popup.UpdatePrice();
        return popup;
    }

    /// <summary>Somebody speaks for the building.</summary>
    public static BuildingConstructionPopup? ShowPopup(int slotId, BuildingKind buildingKind, CharacterKind charId,
        [TextKey] string? quoteId)
    {
        // The other overload does the whole setup first; only title, image and description are
        // then replaced, so price and buttons work the same.
        if (ShowPopup(slotId, buildingKind) is not { } popup) return null;
        popup.SetTitle(charId);
        popup.SetImage(charId, Face.None);
        popup.SetDescriptionByKey(quoteId ?? "");
        return popup;
    }

    /// <summary>
    /// Closes only if a time above 0 was shown before. A popup opened for a building without a
    /// running task therefore stays open.
    /// </summary>
    protected override void ManualUpdate()
    {
        // The builders were quicker than the player.
        if (Record?.constructionTask == null && shownSeconds > 0) CloseOnceOnTop();
        else UpdatePrice();
    }

    public void UpdatePrice()
    {
        // A missing task, or one that is not a TaskProcess, counts as 0 seconds.
        var timer = Record?.constructionTask as TaskProcess;
        int seconds = Math.Max(0, timer?.GetSecondsLeft() ?? 0);
        // Skips the work while the second hasn't changed. After a positive time, 0 is not written
        // either: with 1 on show, a step to 0 leaves the last price and time until ManualUpdate
        // closes the popup.
        if (seconds == shownSeconds || seconds == 0 && shownSeconds > 0) return;
        shownSeconds = seconds;
        priceLabel?.Text = Numbers.Write(Record?.GetRubiesForInstantConstruction() ?? 0);
        timeLeft?.ShowProgressInTime(seconds);
    }

    public void OnBuy()
    {
        Logger.d(LogPrefixKind.CityBuilder, "OnBuy");
        if (Record is not { } building) return;
        // Asked anew at the moment of the tap, because the price depends on the time that is left.
        // Below 1 nothing is bought; if the rubies can't be taken, the shop opens and the
        // construction runs on.
        int price = building.GetRubiesForInstantConstruction();
        if (price < 1) Logger.d(LogPrefixKind.CityBuilder, "No ruby price for " + building.buildingKind);
        else if (!CitybuilderInterface.ConsumeRubies(price, TransactionType.PurchaseBuildingConstruction))
            PopupManager.OpenShop(ShopFocusType.Ruby, null);
        else
        {
            // Set before the construction is forced to end, so that the record already says Gold
            // when it does.
            building.constructionScenario = ConstructionScenario.Gold;
            The.buildingManager.ForceInstantConstruction(slotId);
        }
    }

    public void OnCallFriend()
    {
        Logger.d(LogPrefixKind.CityBuilder, "OnCallFriend");
        if (friends.Count == 0 || Record is not { } building) return;
        // The request carries the building's record as text, so that it tells which building needs
        // help.
        string data = MailboxProcessor.WriteRequest(building);
        Logger.d(LogPrefixKind.CityBuilder, "JSON data: " + data);
        Friends.RequestGifts([.. friends], GiftType.ITEM_REQUEST,
            static () => SmallItemPopup.ShowPopup("icon-blueprint", Localization.Get("BuildingCallForHelpSent"), null), data);
    }

    /// <summary>For a template that has a button to invite friends.</summary>
    public void Init()
    {
        // The buttons are generated only once, but synchronised on each call, so Init may be
        // called again.
        inviteButtons ??= InviteButtons.Generate(Owner, inviteButton, Invite);
        inviteButtons.SyncInviteButton(Invite);
        SetAutoFocusButton(inviteButton?.Owner);
    }

    public void Invite() => Friends.InviteFriendsSocialNetwork();

    /// <summary>For a template that would rather refuse than lead to the shop.</summary>
    public static void CheckIfEnoughRubies(int slotId, BuildingConstructionPopup popup)
    {
        // A missing record counts as price 0. That disables the buy button, as does having fewer
        // rubies than the price; the method never enables it again.
        int price = The.buildingManager.GetBuildingProgress(slotId)?.GetRubiesForInstantConstruction() ?? 0;
        if (price == 0 || CitybuilderInterface.GetRubyCount() < price) UIUtils.SetEnabled(popup.button1, false);
    }
}
