/*
 * Shows a single booster and lets the player cast it or pay rubies for more. The static ShowPopup
 * takes the template, fills it through the setters and only then starts the animation.
 * SetSpellKind comes first, because it stores the kind that the later steps read and sets up the
 * buttons from the owned count. From there the player either casts through CastBooster or pays
 * through Buy, after which AfterBuy picks the next step from three flags.
 */
namespace Mirelglow;

/// <summary>Shows one booster: what it does, how many the player has, and the way to use it or to buy more.</summary>
public class SpellPopup : IngamePopup
{
    public LabelWidget? spellName, spellDescr, spellDescr2;
    public SpriteWidget? spellIcon;
    public bool pixelPerfect = true;
    /// <summary>How many the player has, in words and as a number.</summary>
    public LabelWidget? spellCount, spellCountSmall;
    public Button? spellUseButton;
    public PriceButton? priceButton;
    /// <summary>Leads to the shop.</summary>
    public Button? resourceAddButton;
    public TutorialButton? tutorialButton;
    public SpellPopupTutorial? Tutorial;
    public LossWarning? lossWarning;
    /// <summary>Once something is bought, shows it instead of leading to its use.</summary>
    public bool updateAndStayAfterBuy;
    public SpriteWidget? useButtonIcon;
    public LabelWidget? useButtonCount;
    public bool dontEnDisableButtons;
    public Grid? ButtonGrid;
    public Sprite2DWidget? unitTexture;

    [NotStored] public SpellKind spellKind;
    [NotStored] public int spellLevel = -1;
    /// <summary>What was bought acts at once.</summary>
    [NotStored] public bool instantCast;
    /// <summary>After buying, it is offered for use.</summary>
    [NotStored] public bool castDialogAfterBuy = true;
    [NotStored] public LevelConfigAbstract? currentLevel;

    /// <summary>
    /// When false, owning the booster no longer hides the price button, and SetOnlyUse does
    /// nothing.
    /// </summary>
    public bool canDisableAndHideButtons => !dontEnDisableButtons;

    /// <summary>
    /// SetButtons picks the focus itself, depending on whether the player owns the booster.
    /// </summary>
    public override bool AutofocusSetFromCode() => true;
    public override int GetMinVersion() => 10;
    /// <summary>
    /// A template reaches the minimum of 10 only if it has both the finger and the price button;
    /// lacking either, it reports 0.
    /// </summary>
    public override int GetVersion() => tutorialButton != null && priceButton != null ? 10 : 0;

    public static void ShowPopup(SpellKind spellKind, Action? onClose, bool showBuyPopup = false, bool instantCast = false,
        bool castDialogAfterBuy = true, bool onlyUse = false, bool showFinger = false, int spellLevel = -1)
    {
        // With none owned there is nothing to use, so the request goes to the buying popup, which
        // takes over onClose. The remaining options are not passed on.
        if (showBuyPopup && GlobalLogic.GetBoosterCount(spellKind) < 1)
        {
            BuySpellPopup.ShowPopup(spellKind, castDialogAfterBuy: true, onClose);
            return;
        }
        if (PrefabLibrary.GetPopupIfAny<SpellPopup>() is not { } popup)
        {
            Log.Error("SpellPopup does not exists? This is on of main Engine popups, must be.");
            // The board waits for the popup's end before it decides a loss.
            onClose?.Invoke();
            return;
        }
        popup.SetSpellKind(spellKind);
        popup.SetSpellLevel(spellLevel);
        popup.SetLevel(The.levelAbstract);
        // Must precede SetOnlyUse, which may switch the finger on; in the reverse order a false
        // showFinger would switch it off again.
        popup.SetTutorial(showFinger);
        popup.SetOnlyUse(onlyUse);
        // The "or" belongs to the pattern, so the check for a started loss applies to both kinds.
        // Outside a loss the warning is not shown.
        if (spellKind is SpellKind.AddMoves or SpellKind.AddTime && The.gameLogic is { checkLoseStarted: true })
            popup.lossWarning?.Show(spellKind);
        popup.instantCast = instantCast;
        popup.castDialogAfterBuy = castDialogAfterBuy;
        popup.onClose = onClose;
        popup.StartAnimation();
    }

    public void SetLevel(LevelConfigAbstract? levelConfig)
    {
        currentLevel = levelConfig;
        VersusImages.ShowRace(unitTexture, levelConfig);
    }

    /// <summary>
    /// For lessons: the player uses the booster or leaves, and buys nothing. Without one to use, the shop stays open.
    /// </summary>
    public virtual void SetOnlyUse(bool onlyUse)
    {
        // The count is read for the stored spellKind, so SetSpellKind must have run. With none
        // owned the price button keeps working, or the player would be left with nothing to press.
        if (!onlyUse || dontEnDisableButtons || GlobalLogic.GetBoosterCount(spellKind) < 1) return;
        priceButton?.Disable();
        if (resourceAddButton != null) UIUtils.SetEnabled(resourceAddButton, false);
        SetTutorial(true);
    }

    public virtual void SetTutorial(bool showFinger)
    {
        if (showFinger) tutorialButton?.Activate();
        else tutorialButton?.Deactivate();
    }

    public virtual void SetSpellLevel(int newSpellLevel) => spellLevel = newSpellLevel;
    public SpellKind GetSpellKind() => spellKind;

    public virtual void SetSpellKind(SpellKind newSpellKind)
    {
        // Stored before anything else, since SetButtons and the price lookup read the field and
        // not the parameter.
        spellKind = newSpellKind;
        string name = EnumText.Name(spellKind), sprite = "Booster" + name;
        int owned = GlobalLogic.GetBoosterCount(spellKind);
        spellIcon?.SpriteName = sprite;
        // Done after the sprite is assigned, because the natural size is that of the new picture.
        if (spellIcon != null && pixelPerfect) spellIcon.TakeNaturalSize();
        spellName?.Text = LanguageUtils.GetUnits(1, name, null);
        // The amount one cast gives is put into the text; with no level logic running it is 0.
        spellDescr?.Text = Localization.Format(name + "Descr", The.gameLogicAbstract?.GetRewardAmountPerCast(spellKind) ?? 0);
        spellDescr2?.Text = BoosterPanel.GetBoosterButton(spellKind)?.GetBoosterText() ?? "";
        spellCountSmall?.Text = $"{owned}";
        spellCount?.Text = Localization.Format("YouHaveCount", owned);
        useButtonIcon?.SpriteName = sprite;
        useButtonCount?.Text = $"{owned}";
        SetButtons(owned);
        Tutorial?.ShowTutorial(spellKind);
    }

    void SetButtons(int owned)
    {
        // Set anew on each call, so SetSpellKind can be repeated on an open popup, as AfterBuy
        // does.
        spellUseButton?.OnClick.Set(CastBooster);
        priceButton?.SetAction(Buy);
        if (priceButton != null)
        {
            priceButton.SetText(Localization.Get("BuySpellCountPriceSimple"));
            priceButton.SetPrice(The.rubySetup.GetBoosterPrice(spellKind), RewardType.RUBIES);
        }
        // With 0 owned, using is disabled and the focus goes to the price; from 1 upward the focus
        // goes to using, and the price is hidden if that is allowed.
        if (owned < 1)
        {
            if (spellUseButton != null) UIUtils.SetEnabled(spellUseButton, false);
            priceButton?.SetAutoFocus(this);
        }
        else
        {
            SetAutoFocusButton(spellUseButton?.Owner);
            if (spellUseButton != null) UIUtils.SetEnabled(spellUseButton, true);
            if (canDisableAndHideButtons) priceButton?.Hide();
        }
        // Comes last, so that the grid is laid out after the price button may have been hidden.
        RepositionButtons();
    }

    public void RepositionButtons() => ButtonGrid?.Reposition();

    public virtual void CastBooster()
    {
        // A second press while the popup is already hiding must not cast again.
        if (IsPopupNotShownOrInHidingProcess()) return;
        Close();
        The.gameLogicAbstract?.CastBooster(spellKind, spellLevel);
    }

    public virtual void Buy()
    {
        // A purchase that fails ends here, with the popup open and unchanged. The callback passed
        // along leads to the ruby shop.
        if (IsPopupNotShownOrInHidingProcess()
            || !BuyItemObjectSpell.TryBuy(spellKind, static () => PopupManager.OpenShop(ShopFocusType.Ruby, null)))
            return;
        AfterBuy();
        BoosterPanel.UpdateBoosterButton(spellKind);
    }

    void AfterBuy()
    {
        // The first match wins: stay and refresh the counts, close, close and cast, or open a
        // popup for use. With the defaults (stay false, dialog true, instant false) the last one
        // is reached.
        if (updateAndStayAfterBuy) SetSpellKind(spellKind);
        else if (!castDialogAfterBuy) Close();
        else if (instantCast)
        {
            Close();
            The.gameLogicAbstract?.CastBooster(spellKind);
        }
        else ShowPopup(spellKind, () => this.Alive()?.Close(), showFinger: true);
    }
}
