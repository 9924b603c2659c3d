/*
 * Each destroyed candy reaches OnCountChange through a static GameLogic event; it copies the
 * board's total for chargeItem into count, then updates highlight and gauge. A tap casts for free
 * once count reaches the price, and otherwise falls back to the base button's use or purchase. The
 * charge lives both in count and in the board's dictionary, so casting and giving back must write
 * both. CastCharged has to run before RestoreChargedBooster, which returns what spentCount holds.
 */
namespace Mirelglow;

/// <summary>A booster that destroyed candies of one colour charge. Full, it acts once for free.</summary>
public sealed class BoosterButtonCharge : BoosterButton
{
    /// <summary>How many candies a booster takes.</summary>
    public static readonly IReadOnlyDictionary<SpellKind, int> SpellPriceMap = new Dictionary<SpellKind, int>
    {
        [SpellKind.Shuffle] = 70, [SpellKind.Joker] = 50, [SpellKind.Mega] = 80, [SpellKind.Killer] = 60,
    };

    /// <summary>
    /// Words put in place of "colorful" in the description. A colour without an entry leaves that
    /// word standing.
    /// </summary>
    static readonly IReadOnlyDictionary<ColorKind, string> colorWords = new Dictionary<ColorKind, string>
    {
        [ColorKind.Green0] = "green", [ColorKind.Red1] = "red", [ColorKind.Blue5] = "blue",
        [ColorKind.Violet3] = "violet", [ColorKind.Orange4] = "orange", [ColorKind.Yellow2] = "yellow",
    };

    /// <summary>How many candies it takes.</summary>
    public LabelWidget? itemsLabel;
    public ColorKind chargeItem;
    public Color onAvailablePriceColor = Color.White, onUnavailablePriceColor = Color.White;
    /// <summary>Points at the button during its lesson.</summary>
    public SceneObject? finger;

    /// <summary>
    /// Copy of colorStats[chargeItem], overwritten at the next count change; a change made here
    /// alone would be lost.
    /// </summary>
    [NotStored] public int count;
    /// <summary>What the last free cast took, in case it is given back.</summary>
    [NotStored] public int spentCount;
    /// <summary>
    /// While set, only a full charge may light the button. Reading a count sets it, and a tap
    /// outside a lesson clears it until the next reading.
    /// </summary>
    [NotStored] public bool stopHighlight;
    /// <summary>The board's own counts.</summary>
    [NotStored] public Dictionary<ColorKind, int>? colorStats;

    protected override void OnCreated()
    {
        base.OnCreated();
        GameLogic.OnDestroyResource += OnCountChange;
        SetProgress(0);
    }

    /// <summary>
    /// The event is static and would otherwise keep calling the destroyed button.
    /// </summary>
    protected override void OnDestroyed() => GameLogic.OnDestroyResource -= OnCountChange;

    public int GetBoosterPrice(SpellKind kind) => SpellPriceMap.GetValueOrDefault(kind);
    /// <summary>
    /// A booster without an entry has price 0 and can never be cast by charge. For Joker at 50, a
    /// count of 49 fails and 50 passes.
    /// </summary>
    public bool CanBuyBooster(SpellKind kind) => GetBoosterPrice(kind) is >= 1 and var price && count >= price;

    /// <summary>Only English names the colour. A picture of the candy tells it in every language.</summary>
    public override string GetBoosterText() =>
        Localization.Format("SpellDescr2", GetBoosterPrice(spell), CandyPicture)
            .Replace("colorful", colorWords.GetValueOrDefault(chargeItem, "colorful"), StringComparison.Ordinal);

    string CandyPicture => $"[{GameLogic.GetSpriteFont(ItemKind.Normal, Campaign.None, chargeItem)}]";

    /// <summary>
    /// A delta of 0 is passed on without asking for a save.
    /// </summary>
    public void AddBooster(SpellKind kind, int delta) => GlobalLogic.AddBoosterCount(kind, delta, saveProgress: delta != 0);

    public override void SetSpell()
    {
        base.SetSpell();
        if (itemsLabel != null && GetBoosterPrice(spell) is > 0 and var price) itemsLabel.Text = $"{price}";
    }

    public override void Enable()
    {
        base.Enable();
        // Any colour that passes the filter would do: the argument only triggers the refresh, and
        // chargeItem decides what is counted. It comes after base.Enable because SetAvailable
        // lights only an enabled button.
        OnCountChange(ColorKind.Blue5);
    }

    /// <summary>
    /// Unlike the base button, owning one does not fill the gauge; it shows candies only.
    /// </summary>
    public override void SetProgress(float fraction) => ShowProgress(fraction);

    /// <summary>Candies of a colour were destroyed. Any of them refreshes every charged button.</summary>
    public void OnCountChange(ColorKind kind)
    {
        if (The.gameLogic is not { gameEnded: false } board) return;
        if (kind is not (ColorKind.Green0 or ColorKind.Red1 or ColorKind.Blue5 or ColorKind.Violet3 or ColorKind.Yellow2)) return;
        bool isLesson = GameLogic.IsBoosterTutorialActive();
        if (finger != null) TweenAlpha.Begin(finger, 0, isLesson ? 1 : 0);
        if (!isLesson && progress != null) progress.Owner.Active = true;
        // Taken before the check for an inactive button, so that even a hidden one holds the
        // board's dictionary.
        colorStats = board.collectedColorStats;
        int price = GetBoosterPrice(spell);
        if (!ActiveAndEnabled) return;
        if (colorStats.TryGetValue(chargeItem, out int collected))
        {
            (count, stopHighlight) = (collected, true);
            SetAvailable(price, count);
        }
        // The cast avoids whole-number division, which would give 0 until full: 35 of 70 is 0.5.
        if (price != 0) SetProgress(count / (float)price);
        else Log.Error($"Booster [{EnumText.Name(spell)}] price is zero !");
    }

    public void SetAvailable(int boosterPrice, int coinsCount)
    {
        if (!GameLogic.IsBoosterTutorialActive())
        {
            // The sound needs a highlight that is still off, so it plays on becoming available and
            // not at each further candy. Lessons control the highlight themselves and skip this.
            bool available = coinsCount >= boosterPrice && button is { IsEnabled: true };
            if (available && highlightedState is { Active: false }) SoundUtils.PlaySound(SoundFxManager.instance?.boosterCharged);
            SetHighlightedState(available, forced: true);
        }
        itemsLabel?.Color = coinsCount < boosterPrice ? onUnavailablePriceColor : onAvailablePriceColor;
    }

    public override void SetHighlightedState(bool newIsHighlighted, bool forced)
    {
        // The second branch only darkens the object and leaves isHighlighted as it was.
        if (!stopHighlight || CanBuyBooster(spell)) base.SetHighlightedState(newIsHighlighted, forced);
        else if (highlightedState != null) highlightedState.Active = false;
    }

    public override void OnClick()
    {
        if (The.gameLogic is not { } board) return;
        bool isPending = board.chargedBooster != SpellKind.None, isLesson = GameLogic.IsBoosterTutorialActive();
        // A charged booster already at work blocks further taps.
        if (isPending && board.AnyBoostersActivated()) return;
        if (isLesson)
        {
            if (board.AnyBoostersActivated() || !isHighlighted) return;
            // Set before the clearing, so an unaffordable button goes dark through the override's
            // second branch. It is lifted again below if the charge is full.
            stopHighlight = true;
            BoosterPanel.ClearHighlightForAllButtons();
            if (CanBuyBooster(spell)) stopHighlight = false;
        }
        else
        {
            stopHighlight = false;
            if (GameLogic.IsTutorialActive()) return;
        }
        AnimateButton();
        if (CanBuyBooster(spell)) CastCharged(board);
        else UseOrOffer(isLesson, canDisarm: !isPending);
    }

    void CastCharged(GameLogic board)
    {
        // The whole charge goes, not just the price: Mega at 95 of 80 stores 95 and keeps no
        // surplus of 15.
        spentCount = count;
        // Without this the next candy would copy the old total back into count.
        if (colorStats != null) colorStats[chargeItem] = 0;
        count = 0;
        SoundUtils.PlaySound(isActive ? SoundFxManager.instance?.boosterDeselect : SoundFxManager.instance?.boosterSelect);
        board.CastBooster(spell, charged: true);
        SetProgress(0);
    }

    public override void RestoreChargedBooster()
    {
        if (colorStats?.ContainsKey(chargeItem) != true || spentCount <= 0) return;
        colorStats[chargeItem] = count = spentCount;
        // A second call then finds nothing to return, so one cast is refunded once at most.
        spentCount = 0;
        SetProgress(count / (float)GetBoosterPrice(spell));
        // Reaches OnCountChange through SetSpell and Enable, which lights the refilled button
        // again; SetProgress moves only the gauge.
        BoosterPanel.UpdateBoosterButtons();
    }
}
