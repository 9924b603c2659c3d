/*
 * Lets the player leaf through pictures in a popup and closes it after the last one or on the skip
 * button. ShowPopup sets onClose, starts the animation and then hands the pictures to the toggle
 * list.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Pictures to page through; past the last one it closes.</summary>
public class ComicScreen : IngamePopup
{
    const float SwellSeconds = 0.3f;

    public List<SceneObject> spritesScroll = [];
    public required ScrollToggleList toggleList;
    public Button? skipButton;

    public static bool PopupExists() => PopupManager.PopupExists<ComicScreen>();

    public static void ShowPopup(Action? onClose)
    {
        if (PrefabLibrary.GetPopupIfAny<ComicScreen>() is not { } popup) return;
        popup.onClose = onClose;
        popup.StartAnimation();
        popup.InitComics();
    }

    public void InitComics()
    {
        // A single picture needs no paging: with a count of 1 the list is switched off and gets no
        // onFinished, which leaves closing to the skip button and the popup's own means.
        toggleList.Owner.Active = spritesScroll.Count > 1;
        if (!toggleList.Owner.Active) return;
        toggleList.Add(spritesScroll);
        toggleList.onFinished = Close;
    }

    public override bool AutofocusSetFromCode() => true;
    protected override void ManualStart() => skipButton?.OnClick.Set(Close);
    protected override void RealStartAnimation(bool useAnimation) => RealStart(useAnimation);

    /// <summary>It never slides in.</summary>
    protected virtual void RealStart(bool useAnimation)
    {
        if (IsPopupNotShownOrInHidingProcess()) return;
        base.RealStartAnimation(useAnimation: false);
        // The base has shown the popup without motion by now, so this swell is the only one: the
        // width grows from 0.7 to 1 while height and depth start and end at 1.
        if (!GuiSettings.HasPopupScaleAnimation()) return;
        var swell = TweenScale.Begin(GetAnimationObject(), SwellSeconds, Vector3.One);
        swell.from = new Vector3(0.7f, 1, 1);
        swell.Method = EaseMethod.BubblingIn;
    }
}
