namespace Mirelglow;

/// <summary>A booster's row in the shop: buy it or, in a level, use it.</summary>
public sealed class BuySpellButton : ShopEntry
{
    public LabelWidget? spellName, spellDescr, spellCount, spellCountSmall;
    public required SpriteWidget spellIcon;
    public bool pixelPerfect = true;
    public Button? spellUseButton;
    public required PriceButton priceButton;
    /// <summary>In the price's place as long as the player has not come to the level from which on the booster works.</summary>
    public required LabelWidget opensAt;
    /// <summary>Shows the level's character.</summary>
    public Sprite2DWidget? unitTexture;
    /// <summary>In a level, what was bought is used: at once with <see cref="InstantCast"/>, else after a question.</summary>
    public bool CastDialogAfterBuy, InstantCast = true;
    public bool closeAfterBuy;

    [NotStored] public SpellKind spellKind;
    [NotStored] public LevelConfigAbstract? currentLevel;
    [NotStored] public Action? onClose;

    public void InitButton(SpellKind kind, Action? close)
    {
        onClose = close;
        SetLevel(The.levelAbstract);
        SetSpellKind(kind);
        spellUseButton?.OnClick.Set(CastBooster);
    }

    public void SetLevel(LevelConfigAbstract? level) => VersusImages.ShowRace(unitTexture, currentLevel = level);

    public void SetSpellKind(SpellKind kind)
    {
        spellKind = kind;
        spellIcon.SpriteName = IconsHelper.Convert(RewardType.BOOSTER, kind, ArtifactKind.None);
        if (pixelPerfect) spellIcon.TakeNaturalSize();
        var item = BuyItemObjectSpell.Convert(kind);
        item.GetHeader(spellName);
        item.GetDescr(spellDescr);
        item.ShowCountAndPrice(spellCountSmall, spellCount, priceButton);
        priceButton.SetAction(Buy);
        int firstLevel = The.spellSetup.GetStartLevel(kind);
        bool isUsable = CanUseSpellNow(), isClosed = !isUsable && firstLevel > ProgressLogic.HighestUnlockedLevel,
            offersUse = isUsable && spellUseButton != null && GlobalLogic.GetBoosterCount(kind) > 0;
        spellUseButton?.Owner.Active = offersUse;
        priceButton.Owner.Active = !offersUse && !isClosed;
        opensAt.Owner.Active = isClosed;
        opensAt.Text = Localization.Format("LevelName", firstLevel);
    }

    // A subscription on another tab may have changed the price.
    protected override void OnEnabled()
    {
        if (spellKind != SpellKind.None) SetSpellKind(spellKind);
    }

    public bool CanUseSpellNow() => GameLogicAbstract.GameInProgress() && The.gameLogicAbstract!.IsSpellNeededInLevel(spellKind);
    public bool CanShowCastDialogAfterBuy() => CastDialogAfterBuy && The.gameLogicAbstract != null;
    public bool CanInstantCast() => InstantCast && The.gameLogicAbstract != null;

    public void Buy()
    {
        if (!BuyItemObjectSpell.TryBuy(spellKind, TellOfMissingRubies)) return;
        if (!CanShowCastDialogAfterBuy())
            RewardFlight.Start(new Reward(spellKind, The.rubySetup.GetBoosterCount(spellKind)),
                priceButton.Owner.Position, spellIcon.Owner);
        else if (CanInstantCast()) The.gameLogicAbstract!.CastBooster(spellKind);
        else
        {
            SpellPopup.ShowPopup(spellKind, () => this.Alive()?.Close(), showFinger: true);
            return;
        }
        Close();
    }

    void TellOfMissingRubies() => SmallItemPopup.ShowPopup(IconsHelper.Get(Icons.Ruby, IconSize.Big),
        Localization.Format("NotEnoughRuby", The.rubySetup.GetBoosterPrice(spellKind)), "",
        Localization.Get("ToRubies"), static () => PopupManager.OpenShop(ShopFocusType.Ruby, null), "", null);

    public void CastBooster()
    {
        Log.Info("Casting booster: " + spellKind);
        The.gameLogicAbstract?.CastBooster(spellKind);
        ClosePopup();
    }

    /// <summary>The row is done: its list closes, or it shows the new count.</summary>
    public void Close()
    {
        if (closeAfterBuy && InstantCast) ClosePopup();
        else SetSpellKind(spellKind);
    }

    public void ClosePopup() => onClose?.Invoke();
}
