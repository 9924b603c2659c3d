using System.Numerics;

namespace Mirelglow;

/// <summary>
/// A window over the scene. Its class fills it in <see cref="ManualAwake"/> and <see cref="ManualStart"/>, which run at
/// every show; its template comes from <see cref="PopupManager"/>.
/// </summary>
[HookOrder(-50)]
public abstract partial class IngamePopupGeneral : Component
{
    /// <summary>Depths begin here; each popup over another stands <see cref="PopupDepthOffset"/> higher.</summary>
    public const int PopupStartDepth = 500, PopupDepthOffset = 290;

    public Button? CloseCross, CloseButton;
    /// <summary>The default button: it pulses after a while, and the automatic player presses it.</summary>
    public SceneObject? AutoFocusButton;
    [NotStored] public AutoFocusButton? autoFocusButtonComponent;

    /// <summary>Made for windows at least as wide as high.</summary>
    public bool wideScreen;
    /// <summary>Blurs the scene behind it.</summary>
    public bool usePostEffect = true;
    /// <summary>The least width of the interface, in units, that this template fits; 0 asks for none.</summary>
    public int minWideScreenWidth;
    /// <summary>The variant's number among the templates of one class.</summary>
    public int popupIndex;

    [NotStored] public MainPanel? mainPanelForAnimation;
    [NotStored] public SidePanel? sidePanelForAnimation;

    /// <summary>Runs once when the popup has closed, but not when it was cancelled.</summary>
    [NotStored] public Action? onClose;

    /// <summary>Closing keeps the object for the next show.</summary>
    public bool persistent;
    [NotStored] public bool popupShown, popupInHidingProcess;

    /// <summary>Takes all presses while the popup moves.</summary>
    [NotStored] public SceneObject? disableCollider;

    [NotStored] public Component? postEffect;
    [NotStored] public WindowBackgroundCloserGeneral? windowBackgroundCloser;

    /// <summary>Frames between the start call and the motion, for popups whose contents take time; 0 moves at once.</summary>
    public int MaxTickCount;
    [NotStored] public bool tickPassed, tickEnabled;
    [NotStored] public int tickCount;

    /// <summary>The back button runs this instead of closing the popup.</summary>
    [NotStored] public Action? onEscAction;

    bool hasReceded, leavesOnceOnTop;
    Hold pause, room;

    /// <summary>It is leaving, and whoever waits for that may open the next popup.</summary>
    public bool MayBeFollowed => popupInHidingProcess && (onClose != null || IngamePopupQueue.PopupQueue.Count > 0);

    /// <summary>What lies over the scene makes room while the popup is open.</summary>
    protected virtual bool HidesInterface => false;

    /// <summary>What the player sees as the popup itself; none for a clip.</summary>
    protected virtual Widget? Frame => InChildren<PopupFrame>()?.Get<Widget>();

    /// <summary>Where copies of this popup's template go.</summary>
    public abstract SceneObject? GetPopupParent();

    /// <summary>What is raised and faded together; the popup's own comes first.</summary>
    protected abstract IReadOnlyList<Region> Layers { get; }

    protected virtual void AwakeFirst()
    {
        if (CloseCross != null) CloseCross.OnClick.Set(Close);
        if (CloseButton != null) CloseButton.OnClick.Set(Close);
        mainPanelForAnimation = InChildren<MainPanel>(inactiveToo: true);
        sidePanelForAnimation = InChildren<SidePanel>(inactiveToo: true);
        windowBackgroundCloser ??= InChildren<WindowBackgroundCloserGeneral>(inactiveToo: true);
        ManualAwake();
        ManualStart();
    }

    /// <summary>The key of its templates.</summary>
    public virtual Type GetPopupType() => GetType();

    /// <summary>Tells templates of one class apart.</summary>
    public virtual string GetSubType() => "";
    public virtual List<string>? GetSubTypes() => null;

    /// <summary>The popup chooses its default button in code, so its template need not name one.</summary>
    public virtual bool AutofocusSetFromCode() => false;
    public virtual int GetMinVersion() => 1;
    public virtual int GetVersion() => 1;

    /// <summary>What is wrong with the template, or none.</summary>
    public virtual string? GetIntegrityCheckError()
    {
        if (GetVersion() < GetMinVersion()) return $"Version {GetVersion()} is smaller than {GetMinVersion()}";
        return !HasPopupAutoFocus() && HasPopupAutoFocusOtherButtons() && !AutofocusSetFromCode() ? "cant detect autofocus" : null;
    }

    /// <summary>Every frame while the popup is shown.</summary>
    protected virtual void ManualUpdate() { }
    protected virtual void ManualOnDestroy() { }
    protected virtual void ManualAwake() { }
    protected virtual void ManualStart() { }

    protected virtual void TweenPanelAlphaAnimationStart()
    {
        if (!GuiSettings.AlphaAnimationsPopups()) return;
        foreach (var layer in Layers)
        {
            layer.Alpha = 0;
            Fade(layer, 1, EaseMethod.EaseOut).from = 0;
        }
    }

    protected virtual void TweenPanelAlphaAnimationEnd()
    {
        if (!GuiSettings.AlphaAnimationsPopups()) return;
        foreach (var layer in Layers)
            if (layer != null) Fade(layer, 0, EaseMethod.EaseIn);
    }

    // Half transparent its parts show through each other, so that is soon over.
    static TweenAlpha Fade(Region layer, float alpha, EaseMethod method)
    {
        var fade = TweenAlpha.Begin(layer.Owner, GuiSettings.ShowHideTime, alpha);
        (fade.Method, fade.SteeperCurves) = (method, true);
        return fade;
    }

    public virtual SceneObject? GetAutoFocusButton() =>
        AutoFocusButton.Alive() is { ActiveInTree: true } button ? button : CloseButton.Alive()?.Owner ?? CloseCross.Alive()?.Owner;

    /// <summary>Raises the popup above the ones below it.</summary>
    protected abstract void ApplyDepth(int depthIndex);

    /// <summary>Takes in layers that were added below this object after the popup was raised.</summary>
    public abstract void ApplyDepth(SceneObject trans1);

    /// <summary>The opening motion has ended.</summary>
    protected virtual void AfterStartAnimation() { }

    /// <summary>The popup is listed but does not count as shown yet.</summary>
    protected virtual void BeforeStartAnimation() { }
    protected virtual void BeforeClose() { }

    public abstract int GetCurrentDepth();
    public bool CloseButtonsExists() => CloseCross != null || CloseButton != null;

    /// <summary>Whether there are buttons besides those that close.</summary>
    public bool HasPopupAutoFocusOtherButtons() =>
        !HasPopupAutoFocus() && Owner.AllInChildren<Button>(inactiveToo: true)
            .Exists(button => button.Owner != CloseCross.Alive()?.Owner && button.Owner != CloseButton.Alive()?.Owner);

    public void SetOnEscapeAction(Action? toMapButton) => onEscAction = toMapButton;

    public void SetAutoFocusButton(SceneObject? newAutoFocusButton)
    {
        autoFocusButtonComponent.Alive()?.RemoveAutofocus();
        AutoFocusButton = newAutoFocusButton;
        StartAutoFocusButtonAnimation();
    }

    public void StartAutoFocusButtonAnimation() => autoFocusButtonComponent = Mirelglow.AutoFocusButton.Set(GetAutoFocusButton());

    public bool HasPopupAutoFocus() => AutoFocusButton != null;

    public bool IsActive() => !IsDestroyed && Owner.Active && popupShown;
    public bool IsActiveForMove() => IsActive() && !popupInHidingProcess;
    public bool IsPopupNotShownOrInHidingProcess() => !popupShown || popupInHidingProcess;

    public SceneObject? GetSceneObject()
    {
        if (!IsDestroyed) return Owner;
        Log.Warning($"Popup {GetType().Name} is destroyed already.");
        return null;
    }

    /// <summary>What moves: the main panel when there is one, else the whole popup.</summary>
    public SceneObject GetAnimationObject() => mainPanelForAnimation.Alive()?.Owner ?? Owner;

    /// <summary>Called when the registry hands out an object that it had kept.</summary>
    public void Reset() => Log.Info("Resetting popup:" + Name);

    public void SetAsPreloaded()
    {
        Log.Info("SetAsPreloaded popup:" + Name);
        Owner.LocalPosition = new Vector3(100000);             // out of every camera's sight
    }

    protected override void OnFrame()
    {
        // One press is one action, however many popups are open.
        if (Utils.BackButtonWasPressed())
        {
            Keys.UseBack();
            CloseLast();
        }
        if (popupShown) ManualUpdate();
        if (leavesOnceOnTop && IsOnTop) Close();
        if (!tickEnabled || tickPassed || ++tickCount < MaxTickCount) return;
        tickPassed = true;
        RealStartAnimation(true);
    }

    protected override void OnDestroyed()
    {
        RemovePopupFromList(this);
        popupShown = false;
        GuiSettings.RemovePostEffect(postEffect);
        ManualOnDestroy();
    }
}
