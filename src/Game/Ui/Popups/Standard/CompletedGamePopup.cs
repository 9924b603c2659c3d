/*
 * Shows the end-of-game popup, or the same news as a plain ConfirmPopup with header and
 * description two line breaks apart.
 */
namespace Mirelglow;

/// <summary>Every level is won.</summary>
public sealed class CompletedGamePopup : IngamePopup
{
    public MoreGamesButton? moreGames;

    public static bool PopupExists() => PopupManager.PopupExists<CompletedGamePopup>();

    public static void ShowPopup()
    {
        if (!PopupExists())
        {
            ConfirmPopup.ShowPopup(Localization.Get("GameCompletedHeader") + "\n\n" + Localization.Get("GameCompletedDescr"), null);
            return;
        }
        if (PrefabLibrary.GetPreloadedPopup<CompletedGamePopup>() is not { } popup) return;
        popup.StartAnimation();
        // Focus goes to the button only if it exists and its object is active.
        if (popup.moreGames is { Owner.Active: true }) Mirelglow.AutoFocusButton.Set(popup.moreGames.Owner);
    }
}
