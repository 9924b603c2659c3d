using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Leads the player through one step at a time: an arrow, a text, and input for one element only. The step ends when
/// an element of the awaited name reports, and its close action sets the next one.
/// </summary>
public partial class TutorialOverlay : Component
{
    const float SecondsBeforeDrag = 0.5f, DragPixels = 3;

    /// <summary>Holds all that is seen of a step.</summary>
    public required SceneObject view;
    public required SceneObject tutorialArrow;
    public required LabelWidget label;

    /// <summary>Ends a step in which there is nothing else to press.</summary>
    public Button? nextButton;

    /// <summary>For replicas.</summary>
    public SceneObject? uiPanel;

    /// <summary>The one element that takes input, and the one whose report ends the step.</summary>
    [NotStored] public string? allowedUiElement, requiredUiElement;

    /// <summary>Runs at every reset, until another step replaces it or a script clears it.</summary>
    [NotStored] public Action? onClose;

    /// <summary>The interface is away during a step on the map.</summary>
    Hold room;

    /// <summary>A drag brings back what <see cref="HideUiOnFocus"/> has hidden.</summary>
    [NotStored] public bool canBreak = true;

    /// <summary>
    /// Set after a step has begun that speaks of more than its target: the words keep out of the way, and nothing is darkened.
    /// </summary>
    [NotStored] public bool showsAll;

    /// <summary>Where its words stand then, if the popup has a place for them.</summary>
    [NotStored] public SceneObject? wordsPlace;

    // Those that were open when the step began: it takes place in them, and ends with the first that closes.
    readonly List<IngamePopupGeneral> ownPopups = [];
    Vector2 lastMouseClick;

    public static TutorialOverlay? instance => Current<TutorialOverlay>.Value;

    public bool IsStepRunning { get; private set; }

    /// <summary>Another popup has come between. The step waits unseen behind it, for it would take that one's input.</summary>
    public bool IsCovered => !view.Active;

    /// <summary>The step takes place in a popup, and not on the map.</summary>
    public bool IsInPopup => ownPopups.Count > 0;

    /// <summary>Real seconds: when the step came into sight.</summary>
    protected double ShownAt { get; private set; }

    protected bool IsNextButtonShown => nextButton is { ActiveAndEnabled: true };

    protected override void OnCreated()
    {
        Current<TutorialOverlay>.Value = this;
        tutorialArrow.Active = label.Owner.Active = false;
        HidePanelAndButton();
        nextButton?.OnClick.Set(() => Remove(""));
        PopupManager.OnPopupEvent += Hear;
        IngamePopupGeneral.onPopupCountChange += GiveWay;
    }

    protected override void OnDestroyed()
    {
        PopupManager.OnPopupEvent -= Hear;
        IngamePopupGeneral.onPopupCountChange -= GiveWay;
    }

    protected override void OnFrame()
    {
        if (GuiBase.uiHidden && Pointer.WentDown()) lastMouseClick = Pointer.Position;
    }

    // Late, when the target has moved.
    protected override void OnLateFrame() => UpdateArrow();

    /// <summary>Points at a part of the interface.</summary>
    /// <param name="text">A key.</param>
    public void SetUiTarget(SceneObject? go, string? allowedElement, string? requiredElement, Action? onCloseAction,
        TutorialArrowDirection arrowDir, [TextKey] string? text)
    {
        BeginStep(onCloseAction);
        HidePanelAndButton();
        PointAt(go, arrowDir);
        allowedUiElement = allowedElement;
        requiredUiElement = requiredElement;
        SetText(text, withNextButton: allowedElement == null);
    }

    /// <summary>Points at the middle of the view, with the interface out of the way.</summary>
    public void SetWorldTarget(string? requiredElement, Action? onCloseAction, [TextKey] string? text)
    {
        BeginWorldStep(requiredElement, onCloseAction);
        SetWorldArrow();
        SetText(text, withNextButton: requiredElement == null);
    }

    protected void BeginStep(Action? onCloseAction)
    {
        room.Dispose();
        IsStepRunning = true;
        onClose = onCloseAction;
        ShownAt = Clock.Real;
        (showsAll, wordsPlace) = (false, null);
        ownPopups.Clear();
        ownPopups.AddRange(IngamePopupGeneral.popups.Where(static popup => popup.popupShown && popup is not IStoryPopup));
        GiveWay();
    }

    protected void BeginWorldStep(string? requiredElement, Action? onCloseAction)
    {
        BeginStep(onCloseAction);
        HidePanelAndButton();
        HideUi();
        requiredUiElement = requiredElement ?? requiredUiElement;
    }

    protected void SetText([TextKey] string? text, bool withNextButton)
    {
        label.Owner.Active = text != null;
        if (text == null) return;
        label.Text = Localization.Get(text);
        if (withNextButton) nextButton?.Owner.Active = true;
    }

    void HidePanelAndButton()
    {
        uiPanel?.Active = false;
        nextButton?.Owner.Active = false;
    }

    /// <summary>The player has had enough of the lesson.</summary>
    public virtual void EndLesson()
    {
        onClose = null;
        Reset();
    }

    void GiveWay()
    {
        if (IsStepRunning && ownPopups.Exists(static popup => !popup.popupShown)) EndLesson();
        bool isClear = !IngamePopupGeneral.popups.Exists(popup => popup.popupShown && !ownPopups.Contains(popup));
        if (isClear && IsCovered) ShownAt = Clock.Real;
        view.Active = isClear;
    }

    void Hear(string type)
    {
        if (requiredUiElement != null) Remove(type);
    }

    /// <summary>Ends the step that waits for this element; an empty name ends any.</summary>
    public void Remove(string? type)
    {
        if (!string.IsNullOrEmpty(type) && type != requiredUiElement) return;
        Reset();
    }

    /// <summary>Until the step ends, or another one points at the interface.</summary>
    protected void HideUi()
    {
        room.Dispose();
        room = GuiBase.HideUI(this);
    }

    public void ShowInterface() => room.Dispose();

    public void Reset()
    {
        IsStepRunning = false;
        setUpdate = false;
        arrowTarget = null;
        allowedUiElement = null;
        requiredUiElement = null;
        room.Dispose();
        tutorialArrow.Active = label.Owner.Active = false;
        HidePanelAndButton();
        onClose?.Invoke();
    }

    /// <summary>While the next button shows, nothing else takes input.</summary>
    public virtual bool IsUiElementAllowed(string type) => IsAllowedByName(type) && !IsNextButtonShown;

    protected bool IsAllowedByName(string type) => allowedUiElement == null || allowedUiElement == type;

    /// <summary>Hides the interface until the player drags the view.</summary>
    public void HideUiOnFocus()
    {
        HideUi();
        StartRoutine(DetectDragRoutine());
    }

    IEnumerator DetectDragRoutine()
    {
        yield return Wait.For(SecondsBeforeDrag);
        while (!Pointer.IsDown() || Vector2.Distance(Pointer.Position, lastMouseClick) <= DragPixels) yield return null;
        if (canBreak) room.Dispose();
    }
}
