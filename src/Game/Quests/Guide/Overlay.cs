using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// The map's guided steps: with replicas, a pointer on the map, and the map cleared for them. It also keeps the map's tip.
/// </summary>
public sealed partial class Overlay : TutorialOverlay
{
    public delegate void OnOverlayReset();

    const int SwipeHintMilliseconds = 1000, SwipeLevel = 2, LevelMarker = 1;

    /// <summary>The press that ended what came before must not end this too.</summary>
    public const float DeafSeconds = 0.35f;

    static readonly Vector3 pointerPlace = new(0, -8.8f, 0);

    sealed class Shared
    {
        public bool TutorialActive;
        public OnOverlayReset? Changed;
    }

    /// <summary>Shows how to drag the map.</summary>
    public SceneObject? customObject1;

    /// <summary>Takes the presses that may fall anywhere, so that they reach nothing below.</summary>
    public SceneObject? shield;
    public SceneObject? worldPointer;
    public Tooltip? tooltipPrefab;

    /// <summary>Any key or press goes on, while <see cref="tutorialAcive"/> is set.</summary>
    [NotStored] public bool clickAnywhere;

    /// <summary>What <see cref="HideEverything"/> has hidden, for the script to show again.</summary>
    [NotStored] public WorldEffects? effects;
    [NotStored] public CampaignMapEngine? campaign;
    [NotStored] public Tooltip? tooltip;

    /// <summary>Its name: it comes once, whether the player follows it to its end or sends it away.</summary>
    string? lesson;

    /// <summary>The first chapter's lesson has taken over.</summary>
    [NotStored] public bool isOverride;

    SceneObject? arrowTemp;
    EQuestType requiredQuestItem;

    static Shared State => Host.Current.State<Shared>();

    public static new Overlay? instance => Current<Overlay>.Value;

    /// <summary>Scripts set it for their steps. It outlives the scene; <see cref="FinishTutorial"/> clears it.</summary>
    public static bool tutorialAcive { get => State.TutorialActive; set => State.TutorialActive = value; }

    public static event OnOverlayReset? onOverlayChange { add => State.Changed += value; remove => State.Changed -= value; }

    public override SceneObject? Focus =>
        base.Focus ?? (IsStepRunning && arrowTemp.Alive() is { ActiveInTree: true } pointer ? pointer.Parent : null);

    /// <summary>A press anywhere would go on now.</summary>
    public bool WaitsForAnyPress => tutorialAcive && clickAnywhere && !IsCovered && (ShowsClickHint || tutorialArrow.ActiveInTree);

    static void RaiseChange() => State.Changed?.Invoke();

    protected override void OnCreated()
    {
        customObject1?.Active = false;
        base.OnCreated();
        Current<Overlay>.Value = this;
        motion.Take(uiPanel, uiImage, uiTitle, uiDescription);
        CitybuilderMapLogic.OnClickEvent += ItemCheck;
        SpawnTooltip(null);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CitybuilderMapLogic.OnClickEvent -= ItemCheck;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        OfferWayOut();
        tooltip.Alive()?.MakeWay(base.Focus is { } target && !target.IsBelow(tooltip!.Owner));
        shield?.Active = WaitsForAnyPress;
        bool sendsAway = IsStepRunning && !IsCovered && Utils.BackButtonWasPressed();
        if (!sendsAway && !(WaitsForAnyPress && Keys.AnyWentDown)) return;
        Keys.Use(Key.Return);
        Keys.UseBack();
        if (Clock.Real < ShownAt + DeafSeconds) return;
        if (PressedCross() is { } popup) popup.OnEscape();
        else if (sendsAway) EndLesson();
        else if (ShowsClickHint) ShowNextReplica();
        else FinishTutorial();
    }

    // The shield lies over the cross of the lesson's popup, too.
    static IngamePopupGeneral? PressedCross() =>
        IngamePopupGeneral.GetLastVisiblePopup() is { CloseCross: { ActiveAndEnabled: true } cross } popup && Pointer.WentDown()
            && cross.Get<SceneCollider>()?.Contains(GuiBase.UIRoot2D!.ScreenToWorld(Pointer.Position)) == true ? popup : null;

    /// <summary>Points at a thing of the map, with the interface out of the way.</summary>
    /// <param name="position">Moves the text from its own place.</param>
    /// <param name="oldArrow">The arrow in the middle of the view, instead of a pointer on the target.</param>
    public void SetWorldTarget(string? requiredElement, string? allowedElement, Action? onCloseAction, [TextKey] string? text,
        Vector2 position = default, bool oldArrow = false, SceneObject? target = null)
    {
        BeginWorldStep(requiredElement, onCloseAction);
        if (oldArrow) SetWorldArrow();
        else if (target != null && worldPointer != null)
        {
            Destroy(arrowTemp);
            arrowTemp = AddChild(target, worldPointer);
            arrowTemp.LocalPosition = pointerPlace;
        }
        allowedUiElement = allowedElement;
        SetText(text, withNextButton: requiredElement == null);
        if (text != null && position != Vector2.Zero) label.Owner.LocalPosition = new Vector3(position, 0);
        RaiseChange();
    }

    /// <summary>Clears the map for a lesson.</summary>
    /// <param name="questItem">A tap on this thing ends the step, now and later.</param>
    /// <param name="hideWorldmapUi">The interface goes either way.</param>
    public void HideEverything(Action? onCloseAction, EQuestType questItem, bool hideWorldmapUi, bool hideLevels, bool hideEffects)
    {
        BeginStep(onCloseAction);
        if (questItem != EQuestType.None) WaitForItemClick(questItem);
        HideUi();
        if (hideLevels) campaign = CampaignMapEngine.instance;
        campaign.Alive()?.Levels?.Active = false;
        if (hideEffects) effects = WorldEffects.instance;
        effects.Alive()?.Owner.Active = false;
        RaiseChange();
    }

    public void WaitForItemClick(EQuestType questItem) => requiredQuestItem = questItem;

    public void ItemCheck(EQuestType quest)
    {
        if (quest == EQuestType.None || quest != requiredQuestItem) return;
        Reset();
    }

    /// <summary>The view moves away from the road, and the player learns to drag it, once. It comes back to the road.</summary>
    public void SwipeTutorial()
    {
        if (!BeginLesson(nameof(SwipeTutorial)))
        {
            Tutorial();
            return;
        }
        HideEverything(static () => { }, EQuestType.None, hideWorldmapUi: true, hideLevels: false, hideEffects: true);
        CampaignMapEngine.instance?.Levels?.Active = true;
        if (Gyro.instance is { } camera)
        {
            camera.RotateTowards(CitybuilderMapLogic.GetItemListener(EQuestType.Crops), Gyro.NoHighlight);
            camera.canBreak = true;
            camera.Highlight(camera.GetLevelButtonGo(SwipeLevel), LevelMarker);
        }
        StartRoutine(DetectClickRoutine());
    }

    IEnumerator DetectClickRoutine()
    {
        yield return Wait.ForReal(SwipeHintMilliseconds / 1000.0);
        customObject1?.Active = IsStepRunning;
        while (IsStepRunning && (IsCovered || !Pointer.WentDown())) yield return null;
        while (Pointer.IsDown()) yield return null;
        Tutorial();
    }

    /// <summary>The end of the lesson on dragging. The player may have found the level without it.</summary>
    public void Tutorial()
    {
        EndLesson();
        if (The.questManager.IsActiveQuest(EQuestType.MirelObjective1)) Scenery.FocusLevel();
    }

    /// <returns>False for one that the player has had: the map is as free as after its end.</returns>
    public bool BeginLesson(string name)
    {
        lesson = name;
        if (!Told.Has(name)) return true;
        EndLesson();
        return false;
    }

    /// <summary>At its last step, or wherever the player sends it away. Nothing is held any more, and the tip says what to do.</summary>
    public override void EndLesson()
    {
        if (lesson != null) Told.Note(lesson);
        lesson = null;
        onClose = null;
        FinishTutorial();
        Scenery.AllowDragging(true);
        Gyro.instance?.Highlight(null, Gyro.NoHighlight);
        Scenery.ShowTip();
    }

    /// <summary>All replicas of a step.</summary>
    public void FinishTutorial()
    {
        tutorialAcive = false;
        records = [];
        replicaNextI = 0;
        clickAnywhere = false;
        Reset();
    }

    /// <summary>Clears away more than the reset of a step that ends by a report.</summary>
    public new void Reset()
    {
        Destroy(arrowTemp);
        arrowTemp = null;
        customObject1?.Active = false;
        uiContainer?.Active = false;
        RaiseChange();
        base.Reset();
    }

    public override bool IsUiElementAllowed(string type) =>
        IsAllowedByName(type) && (label.ActiveAndEnabled && !IsNextButtonShown || uiContainer is { ActiveInTree: true } || !clickAnywhere);

    /// <param name="parent">None for the top of the interface.</param>
    public void SpawnTooltip(SceneObject? parent = null)
    {
        Destroy(tooltip.Alive()?.Owner);
        tooltip = tooltipPrefab != null && (parent ?? GuiBase.UIRoot2D?.Owner) is { } holder ? AddChild(holder, tooltipPrefab) : null;
        tooltip?.SetCondition(enable: false, animate: false);
    }

    public void HideTooltip()
    {
        if (tooltip == null) return;
        tooltip.forceHide = true;
        tooltip.AnimateTooltip(reverse: true);
    }
}
