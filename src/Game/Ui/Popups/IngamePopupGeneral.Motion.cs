using System.Numerics;

namespace Mirelglow;

// Coming and going.
public abstract partial class IngamePopupGeneral
{
    /// <summary>After the motion. Nobody stops a hand faster that was on its way to something else.</summary>
    const int MillisecondsOfSurprise = 150;

    /// <summary>It has come by itself, and answers neither presses nor the back key yet.</summary>
    bool isSurprise;

    /// <summary>By a press, or from a popup that was.</summary>
    bool wasAskedFor;

    /// <summary>Slides in from the top.</summary>
    public void StartAnimation() => StartDefaultAnimation(Pivot.Top);
    public void StartCustomAnimation(Pivot ShowPopupPivot) => StartDefaultAnimation(ShowPopupPivot);

    public void StartDefaultAnimation(Pivot ShowPopupPivot)
    {
        if (!Open(ShowPopupPivot)) return;
        if (MaxTickCount == 0) RealStartAnimation(true);
        else (tickPassed, tickEnabled) = (false, true);
    }

    /// <summary>Stands there at once.</summary>
    public virtual void StartInstantAnimation()
    {
        if (Open(Pivot.Top)) RealStartAnimation(false);
    }

    bool Open(Pivot pivot)
    {
        if (popupInHidingProcess)
        {
            WarnNotShown();
            return false;
        }
        Owner.Active = true;
        leavesOnceOnTop = false;
        // A popup that was asked for opens in the very frame of the press.
        isSurprise = !Pointer.WentUp() && !Keys.AnyWentDown;
        wasAskedFor = popups.FindLast(other => other != this && (other.popupShown || other.popupInHidingProcess))?.wasAskedFor ?? !isSurprise;
        try
        {
            AwakeFirst();
            PrepareDepth(true, pivot);
            if (this is IAsksForMoney seller) OfferPacing.NoteAsked(seller);
            return true;
        }
        catch (Exception failure)
        {
            // Half filled it must not cover the game, and whoever waits for its end must go on.
            Log.Exception(failure, this);
            Owner.Active = popupShown = false;
            GuiSettings.RemovePostEffect(postEffect);
            Engine.Post(() =>
            {
                if (!IsDestroyed) EndHiding(close: true, tellClosed: false);
            });
            return false;
        }
    }

    protected void PrepareDepth(bool calculateDepth, Pivot ShowPopupPivot)
    {
        int depth = calculateDepth ? GetLastDepth() + PopupDepthOffset : 0;
        Ui.Selected = null;
        StartAutoFocusButtonAnimation();
        ButtonScaling.ResetDelay();
        if (!pause.IsOn) pause = GlobalLogic.Pause(this);
        if (HidesInterface && !room.IsOn) room = GuiBase.HideUI(this);
        SetCollider();
        BeforeStartAnimation();
        popupShown = true;
        SyncVisibility();
        TweenPanelAlphaAnimationStart();
        ApplyDepth(depth);
        if (usePostEffect) postEffect = GuiSettings.AddPostEffect(postEffect);
        PrepareAnimation(ShowPopupPivot);
    }

    /// <summary>Lists the popup on top and gives it its input blocker.</summary>
    protected virtual void SetCollider()
    {
        PutOnTop(this);
        if (disableCollider != null) return;
        disableCollider = new SceneObject("DisableCollider", Owner) { Layer = Owner.Layer, Active = false };
        disableCollider.Add<BoxCollider>().ActsUnseen = true;
    }

    void PrepareAnimation(Pivot pivot)
    {
        DisableButtons();
        GuiSettings.SetStartPosition(GetAnimationObject(), mainPanelForAnimation, Vector3.Zero, pivot);
        if (sidePanelForAnimation.Alive() is { } side) side.Owner.LocalPosition = side.GetStartPosition();
    }

    protected virtual void RealStartAnimation(bool useAnimation)
    {
        if (IsPopupNotShownOrInHidingProcess())
        {
            WarnNotShown();
            return;
        }
        OpenPopupStat.CollectOpenPopup(GetType().Name);
        Owner.Active = true;
        (tickPassed, tickEnabled) = (true, false);
        var moved = GetAnimationObject();
        if (useAnimation)
            GuiSettings.StartPopupMovement(moved, Vector3.Zero, StartAnimationCompleted, keepFinishActions: false, tileNumber: 0);
        else
        {
            moved.LocalPosition = Vector3.Zero;
            StartAnimationCompleted();
        }
        ResetPopupPositions();
        if (!GuiSettings.HasPopupScaleAnimation()) return;
        var swell = TweenScale.Begin(moved, GuiSettings.ShowHideTime, Vector3.One);
        swell.from = GuiSettings.NarrowScale;
        swell.Method = GuiSettings.OpenMethod;
    }

    void WarnNotShown() =>
        Log.Warning($"Popup {Name} is not shown or already in iding process! Shown: {popupShown} In hiding: {popupInHidingProcess}");

    protected void StartAnimationCompleted()
    {
        if (popupInHidingProcess) return;
        if (IsInFocus()) sidePanelForAnimation.Alive()?.Show();
        if (isSurprise) UIUtils.SetTimeout(EndSurprise, MillisecondsOfSurprise, "PopupSurprise", dontDestroy: true);
        else EnableButtons();
        AfterStartAnimation();
    }

    void EndSurprise()
    {
        isSurprise = false;
        if (!IsDestroyed && !IsPopupNotShownOrInHidingProcess()) EnableButtons();
    }

    /// <summary>Slides out and closes. A guided lesson that takes place in the popup ends with it.</summary>
    public virtual void Close() => CustomClose(Pivot.Top);
    public void CustomClose(Pivot ClosePopupPivot) => SlowHide(true, ClosePopupPivot);

    /// <summary>For whoever may come late: a popup that is leaving, or has left, is left alone.</summary>
    public void CloseIfOpen()
    {
        if (!IsPopupNotShownOrInHidingProcess()) Close();
    }

    /// <summary>For whatever closes by itself: what lies over the popup, a shop or the store's question, is the player's first.</summary>
    public void CloseOnceOnTop() => leavesOnceOnTop = true;

    /// <summary>For buttons that act once the popup leaves: false for a second press.</summary>
    protected bool TryClose()
    {
        if (IsPopupNotShownOrInHidingProcess()) return false;
        Close();
        return !popupShown;
    }

    /// <summary>Closes without its <see cref="onClose"/>: for buttons that lead elsewhere.</summary>
    public void Cancel()
    {
        onClose = null;
        Close();
    }

    /// <param name="close">False hides the popup and keeps it.</param>
    public virtual void SlowHide(bool close, Pivot ClosePopupPivot)
    {
        if (!BeginHiding(" - ")) return;
        popupInHidingProcess = true;
        if (!MayBeFollowed) GuiSettings.RemovePostEffect(postEffect);
        DisableButtons();
        TweenPanelAlphaAnimationEnd();
        sidePanelForAnimation.Alive()?.Hide();
        windowBackgroundCloser.Alive()?.EndAnimation(GuiSettings.ShowHideTime);

        var moved = GetAnimationObject();
        var target = moved.LocalPosition + new Vector3(GuiSettings.ShowHidePositionCloseX(ClosePopupPivot),
            GuiSettings.ShowHidePositionCloseY(ClosePopupPivot), 0);
        target.Y = Math.Min(target.Y, GuiBase.GetUIRootHeight());
        var slide = TweenPosition.Begin(moved, GuiSettings.ShowHideTime, target);
        slide.Method = GuiSettings.CloseMethod;
        slide.OnFinished.SetOnce(() => EndHiding(close, close));
        if (GuiSettings.HasPopupScaleAnimation())
            TweenScale.Begin(moved, GuiSettings.ShowHideTime, GuiSettings.NarrowScale).Method = GuiSettings.CloseMethod;
        GuiSettings.PlayClosePopupSound();
    }

    /// <summary>Is gone at once, without a close event.</summary>
    public void InstantHide(bool close)
    {
        if (!BeginHiding("-")) return;
        DisableButtons();
        EndHiding(close, tellClosed: false);
    }

    // A second close is harmless.
    bool BeginHiding(string separator)
    {
        if (IsDestroyed)
        {
            Log.Warning("Popup already terminated! Cannot slowHide");
            return false;
        }
        if (IsPopupNotShownOrInHidingProcess())
        {
            Log.Warning($"Not Hiding popup {popupShown}-{popupInHidingProcess}{separator}{Name}");
            return false;
        }
        ClosePopupStat.CollectClosePopup(GetType().Name, ClosePopupReason.Unknown);
        BeforeClose();
        popupShown = tickEnabled = false;
        NoteLeaving();
        SyncVisibility();
        room.Dispose();
        return true;
    }

    // The popup must go even when whoever waited for its end fails.
    void EndHiding(bool close, bool tellClosed)
    {
        popupInHidingProcess = false;
        GuiSettings.RemovePostEffect(postEffect);
        pause.Dispose();
        if (close) Guarded(() => onClose?.Invoke());
        if (tellClosed) Guarded(() => PopupManager.FirePopupCloseEvent(GetType().Name));
        IngamePopupQueue.RunPopupQueue();
        if (IsDestroyed)
        {
            Log.Error("Game object already is null!");
            return;
        }
        // Somebody may have shown it again meanwhile.
        if (popupShown) return;
        Owner.Active = false;
        if (close && !persistent)
        {
            Destroy(Owner);
            RemovePopupFromList(this);
        }
        ResetPopupPositions();
    }

    void Guarded(Action action)
    {
        try { action(); }
        catch (Exception failure) { Log.Exception(failure, this); }
    }

    public void EnableButtons() => SetBlocked(false);

    /// <summary>Nothing can be pressed while the popup moves.</summary>
    public virtual void DisableButtons() => SetBlocked(true);

    void SetBlocked(bool blocked)
    {
        if (disableCollider != null) disableCollider.Active = blocked;
        else Log.Warning("disable collider not found!");
    }
}
