/*
 * Puts a copy of the lesson template under the popup parent, slides it in and later slides it out
 * and destroys it. Show closes the former screen first, then records the new one as current and
 * prepares it before its object is switched on. OnFrame starts the slide in after a short wait,
 * and Close starts the way out. Subclasses supply the lessons by overriding the kind and colour
 * methods, since the base ones only call CloseAll or log.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Explains a step of a lesson in words and pictures, beside the board. It is no popup: the game goes on below, and only
/// one exists at a time.
/// </summary>
public class TutorialScreen : Component
{
    const int OpeningFrames = 2;

    sealed class State
    {
        public bool IsShowing;
    }

    static State Shared => Host.Current.State<State>();

    /// <summary>The one shown now.</summary>
    public static TutorialScreen? popup => Current<TutorialScreen>.Value;
    /// <summary>Others then leave the back button alone.</summary>
    public static bool isShowingTutorial => Shared.IsShowing && popup != null;

    [NotStored] public Action? onClose;
    /// <summary>
    /// Close moves these from shown to hiding, and the end of the slide clears hiding. A second
    /// Close during the slide therefore does nothing.
    /// </summary>
    [NotStored] public bool popupShown = true, popupInHidingProcess;
    [NotStored] public bool tickEnabled, tickPassed;
    [NotStored] public int tickCount;

    public virtual void CloseAll() { }
    public virtual bool HasTutorialKind(TutorialKind kind) => true;
    public virtual bool HasTutorialKind(TutorialKind kind, SpellKind spell) => true;

    public virtual void SetTutorialKind(TutorialKind kind)
    {
        CloseAll();
        Log.Error("Not implemented tutorialKind: " + EnumText.Name(kind));
    }

    public virtual void SetTutorialKind(TutorialKind kind, SpellKind spell) => SetTutorialKind(kind);
    public virtual void SetColorKind(ColorKind colorKind) => CloseAll();

    public static bool ShowPopup(TutorialKind tutorialKind, Vector2 offset, Action? onClose, ColorKind colorKind) =>
        Show(template => template.HasTutorialKind(tutorialKind), screen => screen.SetTutorialKind(tutorialKind),
            offset, onClose, colorKind);

    /// <summary>
    /// Returns true only when a new screen was made. The old screen closes before the lesson is
    /// looked up, so a lesson that the template lacks leaves none showing.
    /// </summary>
    protected static bool Show(Predicate<TutorialScreen> hasLesson, Action<TutorialScreen> setLesson, Vector2 offset,
        Action? onClose, ColorKind colorKind)
    {
        if (GamePrefabsAbstract.instanceAbstract?.tutorialScreen.Alive() is not { } template || GuiBase.GetPopupParent() is not { } parent)
        {
            Log.Error("TutorialScreen in gamePrefabs is missing");
            onClose?.Invoke();
            return false;
        }
        CloseTutorialPopup();
        if (!hasLesson(template)) return false;
        Shared.IsShowing = true;
        var screen = AddChild(parent, template);
        Current<TutorialScreen>.Value = screen;
        // The colour comes before the lesson because the base SetColorKind calls CloseAll, which
        // could close a lesson that was already set.
        screen.SetColorKind(colorKind);
        setLesson(screen);
        screen.SetOffset(offset);
        screen.onClose = onClose;
        screen.StartAnimation();
        screen.Owner.Active = true;
        return true;
    }

    /// <summary>Closes the screen, if one is shown.</summary>
    public static void CloseTutorialPopup()
    {
        if (popup is not { } shown) return;
        Log.Info("Closing tutorial popup!");
        shown.Close();
        // Cleared at once, while the old screen is still sliding out and may still be the current
        // one.
        Shared.IsShowing = false;
    }

    /// <summary>Moves the panel of the screen.</summary>
    public void SetOffset(Vector2 offset)
    {
        if (InChildren<PanelBorder>(inactiveToo: true) is { } panel) panel.Owner.LocalPosition = new(offset, panel.Owner.LocalPosition.Z);
    }

    public void SetOffset(Pivot pivot) => SetOffset(pivot.Offset());

    /// <summary>Waits above the screen for a moment, then slides in.</summary>
    public void StartAnimation()
    {
        tickEnabled = true;
        tickPassed = false;
        tickCount = 0;
        GuiSettings.SetStartPosition(Owner, null, new Vector3(Owner.LocalPosition.X, 0, 0), Pivot.Top);
    }

    protected override void OnFrame()
    {
        // With two opening frames, the counts 1 and 2 return here and the third frame starts the
        // slide.
        if (!tickEnabled || tickPassed || ++tickCount <= OpeningFrames) return;
        (tickEnabled, tickPassed) = (false, true);
        GuiSettings.StartPopupMovement(Owner, new Vector3(Owner.LocalPosition.X, 0, 0), null, keepFinishActions: false, tileNumber: 0);
    }

    public void Close()
    {
        if (IsDestroyed)
        {
            Log.Warning("Popup already terminated! Cannot slowHide");
            return;
        }
        if (!popupShown)
        {
            if (!popupInHidingProcess) Destroy(Owner);
            return;
        }
        popupShown = false;
        popupInHidingProcess = true;
        // Stops a slide in that is still waiting for its frames, which would otherwise compete
        // with the slide out.
        tickEnabled = false;
        TweenAlpha.Begin(Owner, GuiSettings.ShowHideTime, 0).from = 1;
        var place = Owner.LocalPosition;
        var slide = TweenPosition.Begin(Owner, GuiSettings.ShowHideTime, place with
        {
            X = Math.Min(place.X + GuiSettings.ShowHidePositionCloseX(Pivot.Top), GuiBase.GetUIRootWidth()),
            Y = Math.Min(place.Y + GuiSettings.ShowHidePositionCloseY(Pivot.Top), GuiBase.GetUIRootHeight()),
        });
        slide.Method = GuiSettings.CloseMethod;
        GuiSettings.PlayClosePopupSound();
        slide.OnFinished.SetOnce(() =>
        {
            // The callback runs only after the slide, while the screen still exists.
            onClose?.Invoke();
            popupInHidingProcess = false;
            Owner.Active = false;
            Destroy(Owner);
        });
    }
}
