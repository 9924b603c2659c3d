/*
 * Fills and opens a popup with a picture, a text and up to two buttons. The static methods all end
 * in the longest ShowPopup, which takes a popup from PrefabLibrary, swaps its buttons for a
 * warning, fills it through SetItem, sets onClose and starts the animation. The swap has to come
 * before SetItem, which writes to whichever button and label hold each role by then.
 */
namespace Mirelglow;

/// <summary>A picture with a few words and up to two buttons.</summary>
public sealed class SmallItemPopup : IngamePopup
{
    public LabelWidget? PopupName, PopupDescr;
    public SpriteWidget? PopupItem;
    public Button? ConfirmButton;
    public LabelWidget? ConfirmLabel, CancelLabel;
    public Button? CancelButton;
    /// <summary>Closes the gap when a button is missing.</summary>
    public Grid? ButtonGrid;
    /// <summary>The header's frame.</summary>
    public SceneObject? HeaderPanel;

    /// <summary>Asks before something that can't be undone. Green is the way back.</summary>
    public static void Warn(string question, Action yes) => ShowPopup(IconsHelper.Get(Icons.Warning, IconSize.Normal),
        Localization.Get("PopupTitleWarning"), question, Localization.Get("ConfirmButtonYes"),
        yes, Localization.Get("ConfirmButtonNo"), null, isWarning: true);

    /// <summary>Only tells something: it asks for nothing, and nobody waits for it.</summary>
    public static void Tell(Icons icon, string headerText, string words) => Tell(IconsHelper.Get(icon, IconSize.Normal), headerText, words);

    /// <inheritdoc cref="Tell(Icons, string, string)"/>
    public static void Tell(string spriteName, string headerText, string words) =>
        ShowPopup(spriteName, headerText, words, confirmLabel: "", confirmAction: null, closeLabel: "", onClose: null);

    public static void ShowPopup(Icons icon, string headerText, Action? onClose) =>
        ShowPopup(IconsHelper.Get(icon, IconSize.Normal), headerText, onClose);

    /// <summary>
    /// The header goes in without a description, so SetItem shows it in the description's label.
    /// The empty label and null action leave the confirm button hidden.
    /// </summary>
    public static void ShowPopup(string spriteName, string headerText, Action? onClose) =>
        ShowPopup(spriteName, headerText, "", "", null, Localization.Get("Close"), onClose);

    public static void ShowPopup(string spriteName, string headerText, string popupDescr, string confirmLabel,
        Action? confirmAction, string closeLabel, Action? onClose, bool isWarning = false)
    {
        if (!PopupManager.PopupExists<SmallItemPopup>())
        {
            Log.Error("SmallItemPopup not found! Showing simple popup!");
            // The plain popup has a single text, so the description wins and the header serves
            // only when that is empty. Picture, close label and warning style are dropped.
            ConfirmPopup.ShowPopup(popupDescr == "" ? headerText : popupDescr, confirmLabel, confirmAction, onClose);
            return;
        }
        if (PrefabLibrary.GetPreloadedPopup<SmallItemPopup>() is not { } popup) return;
        if (isWarning) popup.SwapButtons();
        popup.SetItem(spriteName, headerText, popupDescr, closeLabel, confirmLabel, confirmAction);
        popup.onClose = onClose;
        popup.StartAnimation();
    }

    void SwapButtons()
    {
        (ConfirmButton, CancelButton, ConfirmLabel, CancelLabel) = (CancelButton, ConfirmButton, CancelLabel, ConfirmLabel);
        // The base class's close button has to follow the swap, or it would still point at the
        // button that now confirms.
        CloseButton = CancelButton;
    }

    public void SetItem(string spriteName, string popupHeader, string popupDescr, string closeLabel,
        string confirmLabel, Action? confirmAction)
    {
        if (PopupItem is { } picture)
        {
            // An icon's large form, where it has one.
            picture.SpriteName = Assets.Load<Sprite>(spriteName + "-big")?.Name ?? spriteName;
            picture.TakeNaturalSize();
        }
        // A lone header moves into the description: ("Gift", "") becomes ("", "Gift"), and the
        // header's label is then hidden below.
        if (popupDescr == "") (popupHeader, popupDescr) = ("", popupHeader);
        if (popupHeader == "")
        {
            if (HeaderPanel != null && !The.config.HasFlag(Flag.Mirelglow)) HeaderPanel.Active = false;
            PopupName?.Owner.Active = false;
        }
        PopupName?.Text = popupHeader;
        PopupDescr?.Text = popupDescr;
        // An empty close label doesn't hide this button; it gets the general "Close" text, as
        // happens for Tell.
        CancelLabel?.Text = closeLabel == "" ? Localization.Get("Close") : closeLabel;
        if (ConfirmButton is { } confirm)
        {
            // Needs both a label and an action; with either one missing the button is hidden.
            confirm.Owner.Active = confirmLabel != "" && confirmAction != null;
            ConfirmLabel?.Text = confirmLabel;
            confirm.OnClick.Set(() =>
            {
                // Cancel comes first, so the action runs after it.
                Cancel();
                confirmAction?.Invoke();
            });
        }
        // Comes last, because the grid can close the gap only once the confirm button's visibility
        // is settled.
        ButtonGrid.Alive()?.Reposition();
    }
}
