/*
 * Sells a pack of extra moves or extra time during play. ShowPopup is the way in: it fills the
 * window through SetSpellKind, stores what shall happen afterwards, decides on the video button
 * and starts the animation. The player then takes one of two paths, Buy for rubies or ShowVideoAd
 * for a video. Both meet in OnBought, which credits the boosters, closes the window and, if asked
 * to, casts one at once. They read spellKind, so SetSpellKind has to come first.
 */
namespace Mirelglow;

/// <summary>
/// Sells more moves or more time, for rubies or, before a loss, for a video. Other boosters are sold where they are used.
/// </summary>
public sealed class BuySpellPopup : IngamePopup
{
    public LabelWidget? spellName, spellDescr, spellDescr2, spellCount;
    public SpriteWidget? spellIcon;
    public bool pixelPerfect = true;
    public PriceButton? priceButton;
    public Button? videoAdButton;
    public Grid? ButtonGrid;
    public LabelWidget? freeVideoLabel;
    public SpellPopupTutorial? Tutorial;
    public LossWarning? lossWarning;
    public VideoAdsPlace adsPlace = VideoAdsPlace.BeforeLose;

    [NotStored] public SpellKind spellKind;
    /// <summary>What was bought acts at once.</summary>
    [NotStored] public bool castDialogAfterBuy;

    public override bool AutofocusSetFromCode() => true;
    public override int GetMinVersion() => 10;
    /// <summary>
    /// A layout with a price button counts as 10, one with only a video button as 5, and one with
    /// neither as 0, so only the first reaches the minimum of 10.
    /// </summary>
    public override int GetVersion() => priceButton != null ? 10 : videoAdButton != null ? 5 : 0;

    /// <summary>Without its grid, the one that holds the buttons is taken.</summary>
    public string? GetIntegrityCheckNotice()
    {
        if (ButtonGrid != null) return null;
        // The video button's parent is tried first, then the price button's. The find is kept in
        // the field, where RepositionButtons looks for it.
        ButtonGrid = videoAdButton?.Owner.Parent?.Get<Grid>() ?? priceButton?.Owner.Parent?.Get<Grid>();
        if (ButtonGrid == null) return "No button grid component found - should be parent of buttons!";
        Log.Info("Autofixing button grid problem!");
        return null;
    }

    public static void ShowPopup(SpellKind spell, bool castDialogAfterBuy, Action? onClose,
        bool onlyUse = false, bool showFinger = false, bool onLose = false)
    {
        // Another booster, or a library without this window, leads to the general SpellPopup
        // instead.
        if (spell is not (SpellKind.AddMoves or SpellKind.AddTime) || PrefabLibrary.GetPopupIfAny<BuySpellPopup>() is not { } popup)
        {
            SpellPopup.ShowPopup(spell, onClose, onlyUse: onlyUse, showFinger: showFinger);
            return;
        }
        popup.SetSpellKind(spell);
        popup.onClose = onClose;
        popup.castDialogAfterBuy = castDialogAfterBuy;
        if (onLose) popup.lossWarning?.Show(spell);
        popup.CheckVideoAdButton(onLose);
        // Comes after the video button was switched on or off, so that the grid is laid out for
        // the buttons that stay.
        popup.RepositionButtons();
        popup.StartAnimation();
    }

    public void SetSpellKind(SpellKind kind)
    {
        spellKind = kind;
        string name = EnumText.Name(kind);
        int amount = The.rubySetup.GetBoosterCount(kind);
        spellIcon?.SpriteName = "Booster" + name;
        if (spellIcon != null && pixelPerfect) spellIcon.TakeNaturalSize();
        spellName?.Text = LanguageUtils.GetUnits(1, name, null);
        bool isOwn = The.config.HasFlag(Flag.Mirelglow);
        // What counts for the player are the moves or seconds that the pack brings.
        int gain = amount * (The.gameLogicAbstract?.GetRewardAmountPerCast(kind) ?? 1);
        // The word agrees with the gain and not with the number of boosters: a pack of 2 at 5
        // moves each is announced as 10 moves. With no level running, each booster counts as 1.
        string unit = LanguageUtils.GetUnits(gain, kind == SpellKind.AddTime ? "Seconds" : "Moves", null);
        spellDescr?.Text = Localization.Format(name + (isOwn ? "BuyDescr" : "Descr"), gain, unit);
        if (spellDescr2 != null && isOwn) spellDescr2.Text = Localization.Get(name + "AdDescr");
        spellCount?.Text = Localization.Format("BuySpellCount", amount, LanguageUtils.GetUnits(amount, name, null));
        freeVideoLabel?.Text = Localization.Format(kind == SpellKind.AddTime ? "FreeTime" : "FreeMoves", "");
        Tutorial?.ShowTutorial(kind);
        // A window without a price button still has its texts by now; only the price is left out.
        if (priceButton == null) return;
        priceButton.SetAction(Buy);
        priceButton.SetPrice(The.rubySetup.GetBoosterPrice(kind), RewardType.RUBIES);
        priceButton.SetText(Localization.Format("BuySpellCountPriceSimple", ""));
        priceButton.SetAutoFocus(this);
    }

    /// <summary>A video is offered only to who is about to lose.</summary>
    public void CheckVideoAdButton(bool onLose)
    {
        if (videoAdButton == null) return;
        // Both must hold: a loss is near and a video is ready. The second description shares the
        // button's visibility.
        bool isReady = onLose && EngineAdManager.IsReady(VideoAdsPlace.BeforeLose) == AdsStatus.ShowReady;
        videoAdButton.Owner.Active = isReady;
        spellDescr2?.Owner.Active = isReady;
        if (isReady) videoAdButton.OnClick.Set(ShowVideoAd);
    }

    public void RepositionButtons() => ButtonGrid?.Reposition();

    public void ShowVideoAd()
    {
        EngineAdManager.ShowAdWhenReady(adsPlace, watched =>
        {
            Log.Info("Is video ad success: " + watched);
            // The answer comes through a callback, when the window may already be gone. A video
            // that was not watched gives nothing.
            if (!watched || IsDestroyed) return;
            if (The.gameLogicAbstract is { } board) board.adShown = true;
            OnBought(0, onSpellBuy: true, forVideoAds: true);
        });
        // Stands outside the callback, so a started video is counted whether or not it is watched
        // to the end.
        if (The.gameLogic is { } running)
            StartedWatchingRewardedAdStat.CollectStat(adsPlace, EStatisticScreenName.GamePlay, EStatisticReward.Moves,
                running.GetRewardAmountPerCast(spellKind, forVideoAds: true));
        else Log.Warning("BuySpellPopup: Cant find reward amount for booster because game logic was null !");
    }

    public void Buy()
    {
        // The button stays under the finger while the popup leaves: it must not sell twice.
        if (IsPopupNotShownOrInHidingProcess()) return;
        int price = The.rubySetup.GetBoosterPrice(spellKind);
        // The cases are tried in order. Paid rubies give the pack; a Dev game gives it even when
        // the payment fails; otherwise a fast purchase or the ruby shop opens, and nothing is
        // given here.
        if (Wealth.Consume(WealthType.RUBIES, price, TransactionType.ConvertRubies)) OnBought(price, onSpellBuy: true, forVideoAds: false);
        else if (The.gameKind == GameKind.Dev) OnBought(price, onSpellBuy: false, forVideoAds: false);
        else if (The.rubySetup.UseFastPurchase(spellKind, out var product)) Payments.Purchase(product);
        else PopupManager.OpenShop(ShopFocusType.Ruby, null);
        BoosterPanel.UpdateBoosterButton(spellKind);
    }

    /// <summary>
    /// The price is 0 for a video. With onSpellBuy false the pack is still given, but the level is
    /// not told of a purchase.
    /// </summary>
    public void OnBought(int price, bool onSpellBuy, bool forVideoAds)
    {
        Log.Info($"OnBought: {price} {onSpellBuy} {forVideoAds}");
        if (onSpellBuy) The.gameLogicAbstract?.OnSpellBuy();
        int amount = forVideoAds ? The.rubySetup.GetBoosterCountForVideoAds(spellKind) : The.rubySetup.GetBoosterCount(spellKind);
        Log.Info($"Giving: {spellKind} {amount}");
        if (forVideoAds) GlobalLogic.OnBoosterGiven(VideoAdsPlace.BeforeLose, spellKind, amount);
        else GlobalLogic.OnBoosterBought(spellKind, amount, price);
        // By now the boosters are credited, and the window closes before the cast acts on the
        // board.
        Close();
        if (castDialogAfterBuy) The.gameLogicAbstract?.CastBooster(spellKind);
    }
}
