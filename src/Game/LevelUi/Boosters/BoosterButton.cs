namespace Mirelglow;

/// <summary>One booster of the panel: its picture, how many the player has, and what a tap does with it.</summary>
public partial class BoosterButton : Component
{
    public Button? button;
    public SpriteWidget? icon;
    /// <summary>The background of the count.</summary>
    public SpriteWidget? countPanel;
    public LabelWidget? countLabel;
    public SpellKind spell;
    /// <summary>The looks of a booster that waits for its square, and of one that a lesson asks for.</summary>
    public SceneObject? activeState, highlightedState;
    /// <summary>What is shown, hidden and scaled for this button; the button itself when unset.</summary>
    public SceneObject? parentTransform;
    /// <summary>Says <see cref="zeroText"/> instead of nothing when the player has none.</summary>
    public bool showZeroText;
    public string zeroText = "0";
    public bool makePixelPerfect = true;
    /// <summary>Keeps the picture of the scene.</summary>
    public bool useCustomSprites;
    public ParticleEffect? particles;
    /// <summary>Lies over a disabled button.</summary>
    public SceneObject? disabledIcon;
    /// <summary>How far it is charged.</summary>
    public ProgressBar? progress;
    public SpriteWidget? progressSprite;
    /// <summary>Shown while the player has one.</summary>
    public SceneObject? chargedObject;
    /// <summary>Flashes when the player comes to have one.</summary>
    public Widget? chargedObjectOnce;
    /// <summary>Acts on a tap, without the popup.</summary>
    public bool instantCast;
    /// <summary>No lesson introduces it: the button is only there for who has one.</summary>
    public bool isRare;
    /// <summary>The price when the player has none.</summary>
    public PriceButton? priceButton;
    /// <summary>Shown when the booster leaves for its squares, and again when it has arrived.</summary>
    public SceneObject? animatedHideShowObject;
    /// <summary>Flies from the button to the square; without one the booster acts at once.</summary>
    public AnimatedBoosterPlacer? animatedBoosterPlacer;

    /// <summary>For each flying placer whether the board still waits for it.</summary>
    [NotStored] public List<bool> animating = [];
    [NotStored] public bool isActive, isHighlighted, isCharged;
    bool? neededInLevel;

    public SceneObject ButtonContainer => parentTransform.Alive() ?? Owner;

    protected override void OnCreated()
    {
        button ??= Get<Button>();
        SetActiveState(false, forced: true);
        SetHighlightedState(false, forced: true);
    }

    protected override void OnSceneStart()
    {
        button?.OnClick.Set(OnClick);
        SetSpell();
        animatedHideShowObject?.Active = false;
        if (animatedBoosterPlacer is { Owner.IsTemplate: false }) animatedBoosterPlacer.Owner.Active = false;
    }

    /// <summary>How many the player can use here.</summary>
    public int GetSpellCount() => The.gameLogicAbstract != null && IsSpellNeededInLevel(spell) ? GlobalLogic.GetBoosterCount(spell) : 0;

    /// <summary>Remembered until the button is enabled anew.</summary>
    public bool IsSpellNeededInLevel(SpellKind kind)
    {
        if (neededInLevel is { } known) return known;
        if (kind == SpellKind.None) return false;
        if (The.progress == null)
        {
            Log.Info("Progress is null for booster check!");
            return false;
        }
        if (The.gameLogicAbstract is not { } board) return false;
        neededInLevel = board.IsSpellNeededInLevel(kind) && (!isRare || GlobalLogic.GetBoosterCount(kind) > 0);
        return neededInLevel.Value;
    }

    public bool IsSpellNeededNow(SpellKind kind) => kind != SpellKind.None && The.gameLogicAbstract?.IsSpellNeededNow(kind) == true;

    public void SetActiveState(bool newIsActive, bool forced)
    {
        if (activeState == null || (newIsActive == isActive && !forced)) return;
        activeState.Active = isActive = newIsActive;
    }

    public virtual void SetHighlightedState(bool newIsHighlighted, bool forced)
    {
        if (highlightedState == null || (newIsHighlighted == isHighlighted && !forced)) return;
        highlightedState.Active = isHighlighted = newIsHighlighted;
    }

    public void ShowBoosterButton()
    {
        if (ButtonContainer.Active) return;
        ButtonContainer.Active = true;
        BoosterPanel.Reposition();
    }

    public void HideBoosterButton()
    {
        if (isHighlighted)
        {
            Log.Warning("Trying to hide Highlighted button!. NOT hiding" + Name);
            return;
        }
        if (!ButtonContainer.Active) return;
        ButtonContainer.Active = false;
        BoosterPanel.Reposition();
    }

    public virtual void Enable()
    {
        if (IsSpellNeededInLevel(spell) || IsSpellNeededNow(spell))
        {
            disabledIcon?.Active = false;
            UIUtils.SetEnabled(button, true);
        }
        neededInLevel = null;
    }

    public void Disable()
    {
        if (disabledIcon is { Active: false })
        {
            TweenAlpha.Begin(disabledIcon, 0.5f, 1).from = 0;
            disabledIcon.Active = !IsSpellNeededInLevel(spell);
        }
        SetHighlightedState(false, forced: true);
        UIUtils.SetEnabled(button, false);
    }

    /// <summary>What a popup says about this button's booster.</summary>
    public virtual string GetBoosterText() => "";

    /// <summary>A charged booster was not used after all.</summary>
    public virtual void RestoreChargedBooster() { }

    /// <summary>The board asks for a booster: an owned one is used, a missing one is offered.</summary>
    public virtual void OnClick()
    {
        var lesson = The.gameLogic?.tutorial.Alive();
        if (lesson?.AllowsBooster(spell) == false)
        {
            Refusal.Show(ButtonContainer);
            return;
        }
        bool isLesson = GameLogic.IsBoosterTutorialActive();
        if (isLesson) BoosterPanel.ClearHighlightForAllButtons();
        AnimateButton();
        The.gameLogicAbstract?.UnCastBooster(spell);
        UseOrOffer(isLesson, canDisarm: true);
    }

    protected void UseOrOffer(bool isLesson, bool canDisarm)
    {
        Action? onClose = isLesson ? static () => The.gameLogic?.tutorial.Alive()?.OnBoosterPopupClosed() : null;
        if (GetSpellCount() < 1) BuySpellPopup.ShowPopup(spell, castDialogAfterBuy: true, onClose, onlyUse: isLesson, showFinger: isLesson);
        else if (instantCast) The.gameLogicAbstract?.CastBooster(spell);
        else if (isActive)
        {
            if (canDisarm) BoosterPanel.ClearAllBoosters();
        }
        else SpellPopup.ShowPopup(spell, onClose, onlyUse: isLesson, showFinger: isLesson);
    }
}
