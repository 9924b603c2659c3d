/*
 * Brews a quest's potion and books it at the end. Ingredients enter through PutIn, either dropped
 * on the cauldron by the player beforehand or thrown in by BrewRoutine. Consume, called by the
 * button or by the cauldron some time after the last drop, checks the price and starts that
 * routine, which sends the star, throws what is left, shows the ending and calls Substract. The
 * items list is the shared state: each PutIn shortens it, and the routine waits until it is empty.
 * Payment comes only in Substract.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>How the brew of a quest ends.</summary>
[Data]
public sealed class PotionParticlesPerQuest
{
    public EQuestType questType;
    public SceneObject? prefabToEnable;
    public AudioClip? soundToPlay;
    public Color color = Color.White;
}

/// <summary>Brews one potion: a star feeds the fire, the ingredients go in one by one, and it is paid for when it is done.</summary>
public sealed class PotionPanel : RecipePanel
{
    const float ShrinkSeconds = 0.3f, HopHeight = 90;
    /// <summary>
    /// The first is a place beside the table's siblings; the other two are in the cauldron's own
    /// space.
    /// </summary>
    static readonly Vector3 stageCentre = new(0, -65, 0), mouth = new(2, 110, 0), splashPlace = new(2, 124, 0);

    public IngredientController? ingredientController;
    public Button? button;
    /// <summary>Gives way to the ceremony.</summary>
    public SceneObject? resourcesPanel;
    public SceneObject? cauldronTable;
    /// <summary>The star flies from its icon to this label.</summary>
    public LabelWidget? starLabel;
    public SceneObject? starIcon;
    /// <summary>Seconds of an ingredient's flight, of the star's, and of the ending.</summary>
    public float animationSpeed = 1, animationSpeed2 = 1, animationPlayDuration = 4;
    public AnimationCurve? animationCurve, animationCurve2;
    public SceneObject? particlesForIngredients, particlesForStars;
    public List<PotionParticlesPerQuest> onSuccessParticles = [];
    public AudioClip? overflowSound, simmerSound, ingredientAddSound, starsFlySound;
    /// <summary>Plays the cauldron's own noise.</summary>
    public AudioSource? source;

    /// <summary>A brew has begun; a panel brews once.</summary>
    [NotStored] public bool animating;
    /// <summary>It is under way, and not paid for yet.</summary>
    [NotStored] public bool consumed;

    /// <summary>
    /// Also asked by the cauldron before it accepts a drop. Once animating is set it stays false,
    /// so nothing can be dropped into a running brew.
    /// </summary>
    public bool TakesInput => !animating && button != null && InParents<IngamePopupGeneral>()?.IsActiveForMove() == true
        && GuiBase.IsUIInputAllowedForElement(button.Name);

    EQuestType QuestType => quest?.GetQuestType() ?? EQuestType.None;

    public override void Init()
    {
        base.Init();
        button?.OnClick.Set(Consume);
        if (ingredientController is not { } cauldron) return;
        cauldron.recipeAvailable = true;
        // Taken once from the full list; from then on PutIn lowers the list and this count
        // together.
        cauldron.amountToConsume = items.Count;
        bool overflows = cauldron.overflowQuests.Contains(QuestType);
        if (cauldron.overflowParticles != null) cauldron.overflowParticles.Active = overflows;
        // No hint to drag when the price is not met, since the cauldron would refuse the drop.
        if (cauldron.tutorial != null) cauldron.tutorial.Active = cauldron.tutorialQuests.Contains(QuestType) && Fits();
        if (source != null) SoundUtils.PlaySoundLoop(source, overflows ? overflowSound : simmerSound);
    }

    /// <summary>The player asks for the brew.</summary>
    public void Consume()
    {
        if (!TakesInput) return;
        TutorialOverlay.instance?.Remove(button!.Name);
        if (!CheckPrice()) return;
        // Set before the routine starts, so that a second press, or the cauldron's delayed call
        // after a press, finds TakesInput false.
        animating = consumed = true;
        StartRoutine(BrewRoutine());
    }

    public void PutIn(Ingredient item)
    {
        // Done even without a cauldron, because BrewRoutine would otherwise wait for this item for
        // ever.
        items.Remove(item);
        Destroy(item.Owner);
        SoundUtils.PlaySound(ingredientAddSound);
        if (ingredientController is not { } cauldron) return;
        cauldron.Take(item.collectibleKind);
        if (particlesForIngredients != null) AddChild(cauldron.Owner, particlesForIngredients).LocalPosition = splashPlace;
    }

    /// <summary>
    /// With the default times and three ingredients, the star takes the first second, the throws
    /// start at 1, 2 and 3 and land by 4, the ending shows at 5 and the booking follows at 9. If
    /// all were dragged in before, the throws fall away.
    /// </summary>
    IEnumerator BrewRoutine()
    {
        ClearStage();
        SendStar();
        yield return Wait.For(animationSpeed2);
        ingredientController?.Stoke();
        for (int i = 0; i < items.Count; i++) Throw(items[i], delay: i);
        yield return Wait.Until(() => items.Count == 0);
        ingredientController?.Boil();
        yield return Wait.For(1);
        ShowEnding();
        yield return Wait.For(animationPlayDuration);
        // Whoever locks input for this name can hold back the booking, and with it the closing of
        // the window.
        yield return Wait.Until(static () => GuiBase.IsUIInputAllowedForElement(nameof(PotionPanel)));
        Substract();
    }

    void ClearStage()
    {
        // Released items can no longer be grabbed, so they stay where Throw takes the start of
        // their flight.
        foreach (var item in items) item.Release();
        ingredientController?.HideHint();
        resourcesPanel?.Active = false;
        if (cauldronTable != null) ValueTween.MoveTo(cauldronTable, stageCentre, animationSpeed2).Ease(ValueEase.QuadInOut);
        if (InParents<IngamePopupGeneral>()?.CloseCross is { } cross) cross.Owner.Active = false;
    }

    void SendStar()
    {
        // Without a star the brew still goes on: BrewRoutine waits for a fixed time, not for the
        // landing.
        if (starIcon == null || starLabel == null) return;
        var star = Spawn(starIcon, starIcon.Parent);
        // Under the label, the flight's target of zero is the label's own place.
        star.SetParent(starLabel.Owner);
        starIcon.Active = false;
        SoundUtils.PlaySound(starsFlySound);
        ValueTween.RotateBy(star, new Vector3(0, 0, 360), animationSpeed2);
        Fly(star, Vector3.Zero, animationSpeed2, animationCurve2).Then(() =>
        {
            Destroy(star);
            if (particlesForStars != null) AddChild(Owner, particlesForStars).Position = starLabel.Owner.Position;
            if (starsTag != null) starsTag.Owner.Active = false;
            button?.Owner.Active = false;
        });
        if (button == null) return;
        InParents<IngamePopupGeneral>()?.SetAutoFocusButton(null);
        button.Get<ButtonScale>()?.Enabled = false;
        TweenScale.Begin(button.Owner, ShrinkSeconds, Vector3.Zero).Method = EaseMethod.EaseIn;
    }

    void Throw(Ingredient item, float delay)
    {
        // Fly moves an item by its local position, so the mouth is converted from the cauldron's
        // space into the table's.
        var target = table != null && ingredientController != null ? table.Owner.ToLocal(ingredientController.Owner.ToWorld(mouth)) : default;
        ValueTween.RotateBy(item.Owner, new Vector3(0, 0, item.Owner.LocalPosition.X > 0 ? 200 : -200), animationSpeed).After(delay);
        // The item leaves the list only on landing; this is what BrewRoutine waits for.
        Fly(item.Owner, target, animationSpeed, animationCurve).After(delay).Then(() => PutIn(item));
    }

    /// <summary>In an arc, as a thing that is thrown.</summary>
    static ValueTween Fly(SceneObject thing, Vector3 target, float seconds, AnimationCurve? curve)
    {
        // Read when the throw is set up, not when its delay is over.
        var start = thing.LocalPosition;
        // Midway between both ends and 180 above the higher one: from a height of -100 to 110 it
        // lies at 290.
        var top = new Vector3((start.X + target.X) / 2, Math.Max(start.Y, target.Y) + 2 * HopHeight, 0);
        return ValueTween.Number(thing, 0, 1, seconds, time =>
        {
            // The tween itself runs evenly, so the curve alone shapes the speed; without one the
            // flight is even.
            float part = curve?.Evaluate(time) ?? time;
            thing.LocalPosition = Calc.Arc(start, top, target, part);
        }).Ease(ValueEase.Linear);
    }

    void ShowEnding()
    {
        source?.Stop();
        // A quest without an entry still ends, with a white brew and no effect of its own.
        var ending = onSuccessParticles.Find(entry => entry.questType == QuestType);
        ingredientController?.Settle(ending?.color ?? Color.White);
        if (ending?.prefabToEnable != null) ending.prefabToEnable.Active = true;
        SoundUtils.PlaySound(ending?.soundToPlay);
    }

    /// <summary>Books the finished brew and hands over to the story.</summary>
    public void Substract()
    {
        IngamePopupGeneral.CloseAll();
        if (!consumed) return;
        // Cleared before paying, so that another call cannot book the brew twice.
        consumed = false;
        // A save from the server may have taken the device's place meanwhile.
        if (!Fits() || !The.questManager.IsActiveQuest(QuestType)) return;
        // Reached only if the price can still be met and the quest is still active; otherwise the
        // windows are closed, but nothing is paid and the story does not move on.
        Pay();
        The.gameEventManager.Fire(new GameEventPotionCreated());
        onClose(QuestType);
    }
}
