/*
 * Runs the shop window, which is either opened afresh by Show or, when it is already the last
 * active popup, only turned to another tab. Show first fills the ruby buttons from the payment
 * service's packs, then starts the popup's motion, then picks the tab. The buttons are either
 * those laid out in customButtons or copies of ButtonPrefab kept in buyRubyButtonList, not a mix.
 * A click on one leads to BuyRuby, which starts the payment.
 */
namespace Mirelglow;

/// <summary>The shop's window: packs of rubies for money, and on its other tabs what rubies buy.</summary>
public sealed class BuyScreenNew : IngamePopup, IAsksForMoney
{
    const int PopularBaseRubies = 100;

    /// <summary>Copied for each pack, beside itself.</summary>
    public BuyScreenButton? ButtonPrefab;
    [NotStored] public List<BuyScreenButton> buyRubyButtonList = [];
    /// <summary>Buttons that the template has laid out, in place of copies.</summary>
    public List<BuyScreenButton> customButtons = [];
    /// <summary>For whoever tunes the motion: a click plays it again.</summary>
    public Button? animButton;
    public Grid? grid;
    public bool horizontalButtons, makeAnimation;
    public int ButtonMaxCount = 8;
    public BuySpellList? buySpellList, buySpellListAdditional;
    public BuyItemList? buyItemList;
    public TabControl? tabControl;
    /// <summary>The places, from 1 and ascending, of the partner's packs that are shown; all when empty.</summary>
    public List<int> availableIndexes = [];
    /// <summary>The buttons, from 0, that carry these badges.</summary>
    public int popularId = -1, additionalBadgeId = -1, additionalBonus2Id = -1;

    public override bool AutofocusSetFromCode() => true;

    /// <summary>A shop that is open already only turns to the tab.</summary>
    public static void ShowPopup(TabType tab, Action? onClose)
    {
        if (popups.FindLast(static popup => popup.IsActiveForMove()) is BuyScreenNew open)
        {
            open.SetShopType(tab);
            // Joins the callback already held, whereas Show replaces it.
            open.onClose += onClose;
        }
        else PrefabLibrary.GetPreloadedPopup<BuyScreenNew>()?.Show(tab, onClose);
    }

    public void Show(TabType tab, Action? closed)
    {
        onClose = closed;
        PreparePaymentButtons();
        StartAnimation();
        SetShopType(tab);
    }

    public void SetShopType(TabType tab) => tabControl.Alive()?.SetActiveTab(tab);

    public void PreparePaymentButtons()
    {
        buySpellList?.Init(Close);
        buySpellListAdditional?.Init(Close);
        buyItemList?.Init(Close);
        // Copies are made once and kept for later shows. Laid-out buttons do not enter this list,
        // so with them the packs are read and filled in again at each call.
        if (buyRubyButtonList.Count == 0) AddButtons();
        animButton?.OnClick.Set(StartButtonAnimation);
        animButton?.Owner.Active = false;
    }

    void AddButtons()
    {
        var packs = The.paymentService?.ListAvailableForSellRubiesPacks() ?? [];
        int count = Math.Min(ButtonMaxCount, packs.Length), index = 0;
        // With availableIndexes 2 and 5 and six packs, position 2 puts packs[1] on button 0 and
        // position 5 puts packs[4] on button 1. The list is walked once beside the positions, so
        // it must ascend: with 5 before 2, the 2 would be passed over.
        for (int position = 1; position <= packs.Length && index < count; position++)
            if (availableIndexes.Count == 0 || availableIndexes.ElementAtOrDefault(index) == position)
                AddButton(packs[position - 1], index++, count, position);
        foreach (var unused in customButtons.Skip(index)) unused.Owner.Active = false;
        ButtonPrefab?.Owner.Active = false;
    }

    public void AddButton(PurchaseKind kind, int index, int count, int position)
    {
        // A pack beyond the last laid-out button is dropped, as is every pack when there is
        // neither a laid-out button nor a prefab.
        if ((customButtons.Count > 0 ? customButtons.ElementAtOrDefault(index) : CopyButton()) is not { } button) return;
        button.SetPopup(this);
        // Must come before Init, which receives popularId. With a partner's list the preset
        // popularId stands.
        if (availableIndexes.Count == 0 && Payments.GetItemBaseValue(kind) == PopularBaseRubies) popularId = index;
        if (makeAnimation) button.SetTransparent();
        button.Init(kind, position, index, count, popularId, additionalBadgeId, additionalBonus2Id, horizontalButtons);
        button.SetAction(BuyRuby);
        if (button.isPopular) SetAutoFocusButton(button.Owner);
    }

    BuyScreenButton? CopyButton()
    {
        if (ButtonPrefab == null) return null;
        var copy = AddChild(ButtonPrefab.Owner.Parent!, ButtonPrefab);
        buyRubyButtonList.Add(copy);
        // AddButtons switches the prefab off when it ends, so a copy made in a later call could
        // start inactive.
        copy.Owner.Active = true;
        return copy;
    }

    public void BuyRuby(PurchaseKind kind)
    {
        if (IsPopupNotShownOrInHidingProcess()) return;
        // The order shown on the pack's own button is preferred; a kind that has no button gets a
        // plain order.
        var pack = customButtons.Concat(buyRubyButtonList).FirstOrDefault(button => button.currentItemType == kind);
        Payments.Purchase(pack?.order ?? Order.For(kind), whenPaid: CloseOnceOnTop);
    }

    public List<SceneObject?> GetButtonList() =>
        [.. buyRubyButtonList.Where(static button => button != null).Select(static button => button.Owner)];

    protected override void AfterStartAnimation()
    {
        grid?.Reposition();
        AfterReposition();
    }

    public void AfterReposition() => StartButtonAnimation();

    public void StartButtonAnimation()
    {
        if (!makeAnimation) return;
        // A replay finds the buttons visible, so they are hidden again before they fade and slide
        // in.
        foreach (var button in buyRubyButtonList) button.SetTransparent();
        UIUtils.AnimateButtons(GetButtonList(), alsoSlide: true);
    }
}
